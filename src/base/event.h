#pragma once
#include "base/handle.h"
#include "base/log.h"

// Something that can happen to one object, like a click on a button, and the functions to call then. Each
// owner has at most one: Listen() again replaces it, so a window that is set up twice hears a click once. It
// ends with its owner. Two components of one object are two owners.
template <class... Args>
class Event {
public:
    using Call = std::function<void(Args...)>;

    // `owner` is a component or another Mortal.
    template <class Owner>
    void Listen(const Owner& owner, Call call) {
        Forget(owner);
        _listeners.push_back(
            {ListeningLifeOf(owner), AddressOf(owner), std::make_shared<Call>(std::move(call))});
    }
    template <class Owner>
    void Forget(const Owner& owner) {
        std::erase_if(_listeners, [who = AddressOf(owner)](const Listener& known) {
            return known.owner == who || known.life.Ended();
        });
    }

    // Listeners that are added meanwhile are not called yet. A listener may destroy itself and its object.
    void Raise(Args... args) const {
        std::vector<Listener> listeners = _listeners;
        for (const Listener& listener : listeners) {
            if (!listener.life.Ended()) Guarded([&] { (*listener.call)(args...); });
        }
    }

private:
    struct Listener {
        LifeHandle life;
        const void* owner;
        std::shared_ptr<Call> call;
    };
    // The address of the whole object, so that a reference to a base class means the same owner.
    template <class Owner>
    static const void* AddressOf(const Owner& owner) {
        if constexpr (std::is_polymorphic_v<Owner>) {
            return dynamic_cast<const void*>(&owner);
        } else {
            return &owner;
        }
    }

    std::vector<Listener> _listeners;
};
