#include "engine/scene.h"

#include "base/game.h"
#include "base/log.h"
#include "base/task.h"

Scene::Scene() : _root(std::make_unique<Object>(*this, 0)) {
    _root->SetName("root");
    _root->RefreshActive();
    // The objects end before the services that they use.
    Game::Current().BeforeEnd([this] { _root->Destroy(); });
}

Object& Scene::Create(std::string name, Object* parent) {
    Object& object = CreateAsleep(std::move(name), parent ? *parent : *_root);
    object.SetActive(true);
    return object;
}

Object& Scene::CreateAsleep(std::string name, Object& parent) {
    auto made = std::make_unique<Object>(*this, _nextInstanceId++);
    Object& object = *made;
    object._name = std::move(name);
    object._parent = &parent;
    object._isActiveSelf = false;
    parent._children.push_back(std::move(made));
    return object;
}

void Scene::Add(Component& component) {
    for (size_t hook = 0; hook < _hooks.size(); ++hook) {
        if (!component._hasHook[hook]) continue;
        component._hookPlace[hook] = static_cast<int>(_hooks[hook].components.size());
        _hooks[hook].components.push_back(&component);
    }
    if (!component._wasStarted) _toStart.push_back(&component);
}

void Scene::Remove(Component& component) {
    for (size_t hook = 0; hook < _hooks.size(); ++hook) {
        if (!component._hasHook[hook]) continue;
        _hooks[hook].components[component._hookPlace[hook]] = nullptr;
        _hooks[hook].hasGaps = true;
    }
    if (!component._wasStarted) std::ranges::replace(_toStart, &component, nullptr);
}

void Scene::Walk(Component::FrameHook hook, void (Component::*call)(float), float seconds) {
    HookList& list = _hooks[hook];
    if (list.hasGaps) {
        std::erase(list.components, nullptr);
        for (size_t place = 0; place < list.components.size(); ++place) {
            list.components[place]->_hookPlace[hook] = static_cast<int>(place);
        }
        list.hasGaps = false;
    }
    // Hooks may remove components, and add others, which wait for the next walk.
    size_t count = list.components.size();
    for (size_t place = 0; place < count; ++place) {
        Component* component = list.components[place];
        if (component && component->_wasStarted) Guarded([&] { (component->*call)(seconds); });
    }
}

void Scene::RunStarted() {
    // Started may create more objects, which are started in the same pass.
    for (size_t index = 0; index < _toStart.size(); ++index) {
        Component* component = _toStart[index];
        if (!component) continue;
        component->_wasStarted = true;
        component->CallOnce(&Component::Started);
    }
    _toStart.clear();
}

void Scene::FreeDestroyed() {
    if (_destroyed.empty()) return;
    // Tasks of destroyed objects end while the objects are still in memory.
    Single<TaskLoop>().CancelOrphans();
    // Ends children that were added to a destroyed object since. Their hooks may destroy more objects.
    for (size_t index = 0; index < _destroyed.size(); ++index) _destroyed[index]->EndBranch();
    std::vector<Object*> destroyed = std::move(_destroyed);
    _destroyed.clear();
    // An object below another destroyed one is freed with it.
    std::erase_if(destroyed, [](const Object* object) { return object->_parent->_isDestroyed; });
    for (Object* object : destroyed) object->LeaveParent().reset();
}
