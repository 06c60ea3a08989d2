#pragma once
#include "base/ordered_map.h"

// Makes objects of classes that an enum value chooses: effects by effect type, quests by quest type.
//
//   ClassRegistry<QuestType, Quest> quests;
//   quests.Register<LoginQuest>(QuestType::daily_login);
//   std::unique_ptr<Quest> quest = quests.Create(QuestType::daily_login);
template <class Key, class Base>
class ClassRegistry {
public:
    // The first class of a value stays.
    template <class Class>
    void Register(Key key) {
        _factories.Add(key, []() -> std::unique_ptr<Base> { return std::make_unique<Class>(); });
    }
    // Null for a value without a class.
    std::unique_ptr<Base> Create(Key key) const {
        const Factory* factory = _factories.Find(key);
        return factory ? (*factory)() : nullptr;
    }
    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        for (const auto& [key, factory] : _factories) keys.push_back(key);
        return keys;
    }

private:
    using Factory = std::function<std::unique_ptr<Base>()>;
    OrderedMap<Key, Factory> _factories;
};
