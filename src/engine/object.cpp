#include "engine/object.h"

#include "base/log.h"
#include "engine/draw.h"
#include "engine/scene.h"

Object::~Object() {
    // Freed first: destructors of components may still use the object.
    _children.clear();
    _components.clear();
}

void Object::TakeIn(std::unique_ptr<Component> component) {
    component->_object = this;
    if (auto* drawable = dynamic_cast<Drawable*>(component.get())) _drawable = drawable;
    if (auto* group = dynamic_cast<DrawGroup*>(component.get())) _drawGroup = group;
    _components.push_back(std::move(component));
}

void Object::Attach(std::unique_ptr<Component> attached) {
    Component& component = *attached;
    TakeIn(std::move(attached));
    component.CallOnce(&Component::Bind);
    component.Run();
}

std::unique_ptr<Object> Object::LeaveParent() {
    auto place = _parent->_children.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    std::unique_ptr<Object> self = std::move(*place);
    _parent->_children.erase(place);
    ++_parent->_childMoves;
    return self;
}

void Object::SetParent(Object& parent, Keep keep) {
    if (_isDestroyed || &parent == _parent || parent.IsInside(*this)) return;
    Placement world = World();
    parent._children.push_back(LeaveParent());
    _parent = &parent;
    if (keep == Keep::World) {
        Placement local = parent.World().Inverse() * world;
        _position = {local.x, local.y};
        _rotation = local.Degrees();
        _scale = local.Scale();
    }
    MarkMoved();
    RefreshActive();
}

size_t Object::SiblingIndex() const {
    const auto& siblings = _parent->_children;
    return std::ranges::find(siblings, this, [](const auto& child) { return child.get(); }) -
           siblings.begin();
}

void Object::SetSiblingIndex(size_t index) {
    auto& siblings = _parent->_children;
    size_t from = SiblingIndex();
    index = std::min(index, siblings.size() - 1);
    ++_parent->_childMoves;
    if (from < index) {
        std::rotate(siblings.begin() + from, siblings.begin() + from + 1, siblings.begin() + index + 1);
    } else {
        std::rotate(siblings.begin() + index, siblings.begin() + from, siblings.begin() + from + 1);
    }
}

bool Object::IsInside(const Object& ancestor) const {
    for (const Object* object = this; object; object = object->_parent) {
        if (object == &ancestor) return true;
    }
    return false;
}

Object* Object::FindObject(std::string_view name) const {
    for (const auto& child : _children) {
        if (child->_isDestroyed) continue;
        if (child->_name == name) return child.get();
        if (Object* found = child->FindObject(name)) return found;
    }
    return nullptr;
}

void Object::SetActive(bool active) {
    if (_isDestroyed || _isActiveSelf == active) return;
    _isActiveSelf = active;
    RefreshActive();
}

void Object::RefreshActive() {
    bool active = _isActiveSelf && !_isDestroyed && (!_parent || _parent->_isActive);
    if (active == _isActive) return;
    if (active) {
        CreateBranch();
        EnableBranch();
    } else {
        DisableBranch();
    }
}

// Calls `call` for each child. If a hook moves children meanwhile, the loop starts again, so that it misses
// none. `call` must do nothing for children that it has dealt with.
template <class Call>
void Object::ForEachChild(Call call) {
    for (size_t index = 0; index < _children.size();) {
        uint32_t moves = _childMoves;
        call(*_children[index]);
        index = moves == _childMoves ? index + 1 : 0;
    }
}

// Calls Created in the whole branch, parents first, before anything in it is enabled. If a hook switches the
// branch off again, CreateBranch and EnableBranch find nothing left to do.
void Object::CreateBranch() {
    _isActive = true;
    ++_activation;
    for (size_t index = 0; index < _components.size(); ++index) {
        Component& component = *_components[index];
        if (!std::exchange(component._wasCreated, true)) component.CallOnce(&Component::Created);
    }
    ForEachChild([this](Object& child) {
        if (_isActive && child._isActiveSelf && !child._isActive && !child._isDestroyed) child.CreateBranch();
    });
}

void Object::EnableBranch() {
    if (!_isActive) return;
    for (size_t index = 0; index < _components.size(); ++index) _components[index]->Run();
    ForEachChild([](Object& child) { child.EnableBranch(); });
}

void Object::DisableBranch() {
    if (!_isActive) return;
    _isActive = false;
    for (size_t index = 0; !_isActive && index < _components.size(); ++index) _components[index]->Stop();
    ForEachChild([this](Object& child) {
        if (!_isActive) child.DisableBranch();
    });
}

void Object::Destroy() {
    if (_isDestroyed) return;
    _isDestroyed = true;
    if (_parent) _scene._destroyed.push_back(this);
    DisableBranch();
    EndBranch();
}

// Calls Destroyed in the whole branch and makes all handles to it read as null. Does nothing for objects that
// have ended already.
void Object::EndBranch() {
    _isDestroyed = true;
    for (size_t index = 0; index < _components.size(); ++index) {
        Component& component = *_components[index];
        if (std::exchange(component._wasCreated, false)) Guarded([&] { component.Destroyed(); });
    }
    ForEachChild([](Object& child) { child.EndBranch(); });
    EndLife();
    _existence.End();
}

const Object& Object::TemplateRoot() const {
    const Object* root = this;
    while (root->_isTemplatePart) root = root->_parent;
    return *root;
}

const Mortal* Object::HandleOwner() const {
    auto [component, runsOnce] = Component::_runningHook;
    bool isOwnPart = runsOnce && &component->GetObject().TemplateRoot() == &TemplateRoot();
    return isOwnPart ? static_cast<const Mortal*>(&_existence) : this;
}

void Object::BeginNewLife() {
    EndLife();
    for (const auto& child : _children) {
        if (child->_isTemplatePart) child->BeginNewLife();
    }
}

void Object::SetPosition(Vector2 position) {
    if (position == _position) return;
    _position = position;
    MarkMoved();
}

void Object::SetRotation(float degrees) {
    if (degrees == _rotation) return;
    _rotation = degrees;
    MarkMoved();
}

void Object::SetScale(Vector2 scale) {
    if (scale == _scale) return;
    _scale = scale;
    MarkMoved();
}

void Object::SetWorldPosition(Vector2 position) {
    SetPosition(_parent ? _parent->World().Inverse().Apply(position) : position);
}

void Object::MarkMoved() {
    if (_isWorldOld) return;  // then everything below is marked already
    _isWorldOld = true;
    for (const auto& child : _children) child->MarkMoved();
}

const Placement& Object::World() const {
    if (_isWorldOld) UpdateWorld();
    return _world;
}

void Object::UpdateWorld() const {
    Placement local = Placement::From(_position, _rotation, _scale);
    _world = _parent ? _parent->World() * local : local;
    _isWorldOld = false;
    ++_worldVersion;
}

void Component::SetEnabled(bool enabled) {
    if (_isEnabled == enabled) return;
    _isEnabled = enabled;
    if (enabled) {
        Run();
    } else {
        Stop();
    }
}

void Component::Call(RunningHook running, void (Component::*hook)()) {
    RunningHook outer = std::exchange(_runningHook, running);
    Guarded([&] { (this->*hook)(); });
    _runningHook = outer;
}

LifeHandle Component::ListeningLife() const {
    bool isBeingEnabled = _runningHook.component == this && !_runningHook.runsOnce;
    if (!isBeingEnabled) return LifeHandle(HandleOwner());
    if (!_enabledSpan) _enabledSpan = std::make_unique<Span>();
    return LifeHandle(_enabledSpan.get());
}

void Component::Run() {
    if (!_object || !_object->IsActive()) return;
    if (!std::exchange(_wasCreated, true)) CallOnce(&Component::Created);
    // Created may have switched the object or the component off, or off and on again.
    if (_isRunning || !_isEnabled || !_object->IsActive()) return;
    _isRunning = true;
    _object->InScene().Add(*this);
    Call({this, false}, &Component::Enabled);
}

void Component::Stop() {
    if (!_isRunning) return;
    _isRunning = false;
    _object->InScene().Remove(*this);
    Call({}, &Component::Disabled);
    _enabledSpan.reset();
}
