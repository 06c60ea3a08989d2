#pragma once
#include "engine/object.h"

// The living objects: one tree, the lists of their frame hooks, and the end of those that were destroyed.
class Scene {
public:
    Scene();

    Object& Root() { return *_root; }
    // An empty, active object at the end of its parent's children, the root's without one.
    Object& Create(std::string name, Object* parent = nullptr);

    // The parts of a frame that belong to the objects; the frame loop calls them.
    void RunStarted();
    void RunUpdate(float seconds) { Walk(Component::UPDATE, &Component::Update, seconds); }
    void RunFixedUpdate(float seconds) { Walk(Component::FIXED_UPDATE, &Component::FixedUpdate, seconds); }
    void RunAnimate(float seconds) { Walk(Component::ANIMATE, &Component::Animate, seconds); }
    void FreeDestroyed();

    // The first living component of a kind, in tree order; only active ones unless asked otherwise.
    template <class T>
    T* FindAny(bool inactiveToo = false);

private:
    friend class Object;
    friend class Component;
    friend class TemplateBuilder;

    // Built, but not active yet: whoever builds a branch fills it before it awakes.
    Object& CreateAsleep(std::string name, Object& parent);

    struct HookList {
        std::vector<Component*> components;  // gaps are null until the next walk
        bool hasGaps = false;
    };
    void Walk(Component::FrameHook hook, void (Component::*call)(float), float seconds);

    void Add(Component& component);
    void Remove(Component& component);

    int _nextInstanceId = 1;
    std::array<HookList, Component::FRAME_HOOKS> _hooks;
    std::vector<Component*> _toStart;  // null for one that stopped before its turn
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
