#pragma once
#include "base/ordered_map.h"

// Creates an object of the class that is registered for an enum value, for example a quest for its type:
//
//   ClassRegistry<QuestType, Quest> quests;
//   quests.Register<LoginQuest>(QuestType::daily_login);
//   std::unique_ptr<Quest> quest = quests.Create(QuestType::daily_login);
template <class Key, class Base>
class ClassRegistry {
public:
    // Does nothing if the key has a class already.
    template <class Class>
    void Register(Key key) {
        _factories.Add(key, []() -> std::unique_ptr<Base> { return std::make_unique<Class>(); });
    }
    // Returns null if the key has no class.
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
