#pragma once
#include "engine/object.h"

// Owns the tree of objects, runs their frame hooks and frees destroyed objects.
class Scene {
public:
    Scene();

    Object& Root() { return *_root; }
    // Creates an empty, active object as the last child of `parent`, or of the root.
    Object& Create(std::string name, Object* parent = nullptr);

    // The frame loop calls these in every frame.
    void RunStarted();
    void RunUpdate(float seconds) { Walk(Component::UPDATE, &Component::Update, seconds); }
    void RunFixedUpdate(float seconds) { Walk(Component::FIXED_UPDATE, &Component::FixedUpdate, seconds); }
    void RunAnimate(float seconds) { Walk(Component::ANIMATE, &Component::Animate, seconds); }
    void FreeDestroyed();

    // The first component of type T in tree order, or null. Finds inactive ones only with `inactiveToo`.
    template <class T>
    T* FindAny(bool inactiveToo = false);

private:
    friend class Object;
    friend class Component;
    friend class TemplateBuilder;

    // Creates an inactive object, so that it can be filled before it becomes active.
    Object& CreateAsleep(std::string name, Object& parent);

    struct HookList {
        std::vector<Component*> components;  // removed ones are null until the next walk
        bool hasGaps = false;
    };
    void Walk(Component::FrameHook hook, void (Component::*call)(float), float seconds);

    void Add(Component& component);
    void Remove(Component& component);

    int _nextInstanceId = 1;
    std::array<HookList, Component::FRAME_HOOKS> _hooks;
    std::vector<Component*> _toStart;  // null for components that stopped before their Started
    std::vector<Object*> _destroyed;
    std::unique_ptr<Object> _root;
};

template <class T>
T* Scene::FindAny(bool inactiveToo) {
    auto findBelow = [&](auto& self, const Object& object) -> T* {
        if (object.IsDestroyed() || !(inactiveToo || object.IsActive())) return nullptr;
        T* found = object.Find<T>();
        for (size_t index = 0; !found && index < object.Children().size(); ++index) {
            found = self(self, *object.Children()[index]);
        }
        return found;
    };
    return findBelow(findBelow, *_root);
}
