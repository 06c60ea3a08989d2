#pragma once
#include "base/fields.h"
#include "base/handle.h"
#include "engine/geometry.h"

class Component;
class DrawGroup;
class Drawable;
class Scene;
struct TemplateNode;

// A node of the object tree: a position, children, and components that give it behaviour. An object belongs
// to its parent, and is active only while all its ancestors are.
class Object final : public Mortal {
public:
    Object(Scene& scene, int instanceId) : _scene(scene), _instanceId(instanceId) {}
    ~Object();

    // Stays the same when a pooled object is used again.
    int InstanceId() const { return _instanceId; }
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    Scene& InScene() const { return _scene; }
    // The part of a template file from which this object was built, or null. Copies are built from it, too.
    const TemplateNode* Source() const { return _source; }

    Object* Parent() const { return _parent; }
    const std::vector<std::unique_ptr<Object>>& Children() const { return _children; }
    // What stays the same when the parent changes: the position in the world, or relative to the parent.
    enum class Keep { World, Local };
    void SetParent(Object& parent, Keep keep = Keep::World);
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);  // later siblings are drawn over earlier ones
    bool IsInside(const Object& ancestor) const;

    bool IsActive() const { return _isActive; }  // itself and all its ancestors
    bool IsActiveSelf() const { return _isActiveSelf; }
    void SetActive(bool active);
    // Changes at each activation, so that delayed work can notice that its activation is over.
    int Activation() const { return _activation; }

    // All handles read as null at once; the memory is freed at the end of the frame.
    void Destroy();
    bool IsDestroyed() const { return _isDestroyed; }
    // Prepares an object from a pool for its next use. Tweens, delayed calls and handles of other objects
    // end, for this object and for the children from its template. What stays: the subscriptions and handles
    // that its own components took in `Bind`, `Created` or `Started`, and children that were added later.
    void BeginNewLife();
    // The life that a handle to this object depends on, if it is taken now. See BeginNewLife().
    const Mortal* HandleOwner() const;

    Vector2 Position() const { return _position; }
    void SetPosition(Vector2 position);
    float Rotation() const { return _rotation; }  // degrees, counter-clockwise
    void SetRotation(float degrees);
    Vector2 Scale() const { return _scale; }
    void SetScale(Vector2 scale);
    void SetScale(float scale) { SetScale({scale, scale}); }

    const Placement& World() const;
    Vector2 WorldPosition() const { return {World().x, World().y}; }
    void SetWorldPosition(Vector2 position);
    // Increases whenever the position in the world may have changed.
    uint32_t WorldVersion() const { return World(), _worldVersion; }

    // When this returns, Bind has run, and if the object is active also Created and Enabled.
    template <class T>
    T& Add();
    void Attach(std::unique_ptr<Component> component);
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }
    const Drawable* GetDrawable() const { return _drawable; }
    const DrawGroup* GetDrawGroup() const { return _drawGroup; }

    // These functions search the tree: call them in Bind and keep the result. They return the first match in
    // tree order, or null. T may be an interface.
    template <class T>
    T* Find() const;
    template <class T>
    T* FindInChildren() const;  // itself included, inactive ones too
    template <class T>
    T* FindInParents() const;  // itself included
    // Searches the ancestors from the root down, then the object itself, then its descendants; no siblings.
    template <class T>
    T* FindInBranch() const;
    // All of them in tree order, itself included, inactive ones too.
    template <class T>
    std::vector<T*> FindAll() const;
    // A descendant by its name, or null.
    Object* FindObject(std::string_view name) const;

private:
    friend class Scene;
    friend class Component;
    friend class TemplateBuilder;

    const Object& TemplateRoot() const;
    template <class T>
    void CollectAll(std::vector<T*>& found) const;
    void TakeIn(std::unique_ptr<Component> component);
    std::unique_ptr<Object> LeaveParent();
    template <class Call>
    void ForEachChild(Call call);
    void MarkMoved();
    void UpdateWorld() const;
    void RefreshActive();
    void CreateBranch();
    void EnableBranch();
    void DisableBranch();
    void EndBranch();

    // Drawing reads these members of every object in every frame, so they stand together at the front.
    bool _isActive = false;
    bool _isActiveSelf = true;
    bool _isDestroyed = false;
    bool _isTemplatePart = false;  // built from the same template as its parent
    uint32_t _childMoves = 0;      // increases when children change their places in the list
    const Drawable* _drawable = nullptr;
    const DrawGroup* _drawGroup = nullptr;
    std::vector<std::unique_ptr<Object>> _children;

    std::vector<std::unique_ptr<Component>> _components;
    Scene& _scene;
    int _instanceId;
    int _activation = 0;
    Span _existence;  // from creation to Destroy(), over all uses of a pooled object
    std::string _name;
    const TemplateNode* _source = nullptr;
    Object* _parent = nullptr;

    Vector2 _position;
    float _rotation = 0;
    Vector2 _scale{1, 1};
    mutable Placement _world;
    mutable uint32_t _worldVersion = 0;
    mutable bool _isWorldOld = true;
};

// Behaviour of an object. Its hooks, in the order in which they run:
//
//   Bind       when the object is built, even an inactive one: look up other components here and keep them
//   Created    once, at the first activation, parents first
//   Enabled    at each activation
//   Started    once, before the first Update
//   Update     every frame; Animate after all Updates (skeletons, particles);
//              FixedUpdate before all Updates and the contacts of triggers, unless the game is paused
//   Disabled   at the end of each activation
//   Destroyed  with the object, but only if Created has run
//
// An exception in a hook is logged and ends only that call.
//
// Subscriptions made in Bind, Created and Started last until the object is destroyed, those made in Enabled
// until Disabled, all others until a pool uses the object again.
//
// A component that templates use lists its fields like a record, in `template <class F> void Fields(F&)`.
class Component {
public:
    virtual ~Component() = default;

    virtual void Bind() {}
    virtual void Created() {}
    virtual void Enabled() {}
    virtual void Started() {}
    virtual void Update(float seconds) {}
    virtual void FixedUpdate(float seconds) {}
    virtual void Animate(float seconds) {}
    virtual void Disabled() {}
    virtual void Destroyed() {}

    Object& GetObject() const { return *_object; }
    const Mortal* HandleOwner() const { return _object->HandleOwner(); }
    LifeHandle Life() const { return LifeHandle(_object); }
    LifeHandle ListeningLife() const;

    // Switches this component on or off, whatever the state of its object.
    void SetEnabled(bool enabled);
    bool IsRunning() const { return _isRunning; }

private:
    friend class Object;
    friend class Scene;
    friend class TemplateBuilder;
    template <class T>
    friend std::unique_ptr<T> MakeComponent();

    // The hook that is running now; the innermost one if hooks call each other.
    struct RunningHook {
        const Component* component;
        bool runsOnce;
    };
    static inline RunningHook _runningHook{};

    void CallOnce(void (Component::*hook)()) { Call({this, true}, hook); }
    void Call(RunningHook running, void (Component::*hook)());
    void Run();
    void Stop();

    enum FrameHook { UPDATE, FIXED_UPDATE, ANIMATE, FRAME_HOOKS };

    Object* _object = nullptr;
    mutable std::unique_ptr<Span> _enabledSpan;  // from Enabled to Disabled; created when needed
    bool _isEnabled = true;
    bool _isRunning = false;
    bool _wasCreated = false;
    bool _wasStarted = false;
    std::array<bool, FRAME_HOOKS> _hasHook{};
    std::array<int, FRAME_HOOKS> _hookPlace{-1, -1, -1};  // in the scene's lists
};

// Creates a component and notes which frame hooks it has, so that a frame calls no empty ones.
template <class T>
std::unique_ptr<T> MakeComponent() {
    auto component = std::make_unique<T>();
    using Empty = void (Component::*)(float);
    component->_hasHook = {!std::same_as<decltype(&T::Update), Empty>,
                           !std::same_as<decltype(&T::FixedUpdate), Empty>,
                           !std::same_as<decltype(&T::Animate), Empty>};
    return component;
}

template <class T>
T& Object::Add() {
    std::unique_ptr<T> made = MakeComponent<T>();
    T& component = *made;
    Attach(std::move(made));
    return component;
}

template <class T>
T* Object::Find() const {
    for (const auto& component : _components) {
        if (T* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
}

template <class T>
T* Object::FindInChildren() const {
    if (T* found = Find<T>()) return found;
    for (const auto& child : _children) {
        if (child->_isDestroyed) continue;
        if (T* found = child->FindInChildren<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Object::FindAll() const {
    std::vector<T*> found;
    CollectAll(found);
    return found;
}

template <class T>
void Object::CollectAll(std::vector<T*>& found) const {
    for (const auto& component : _components) {
        if (T* wanted = dynamic_cast<T*>(component.get())) found.push_back(wanted);
    }
    for (const auto& child : _children) {
        if (!child->_isDestroyed) child->CollectAll(found);
    }
}

template <class T>
T* Object::FindInParents() const {
    for (const Object* object = this; object; object = object->_parent) {
        if (T* found = object->Find<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* Object::FindInBranch() const {
    if (_parent) {
        std::vector<const Object*> ancestors;
        for (const Object* object = _parent; object; object = object->_parent) ancestors.push_back(object);
        for (auto object = ancestors.rbegin(); object != ancestors.rend(); ++object) {
            if (T* found = (*object)->template Find<T>()) return found;
        }
    }
    return FindInChildren<T>();
}
