#pragma once
#include "base/handle.h"
#include "base/log.h"

// Something that happens to one object, like a button's click, and who wants to know. Each listener is known
// by his owner and ends with him; an owner who listens again replaces what he gave before, so that a window
// that is set up twice hears a click once. The components of one object are different owners.
template <class... Args>
class Event {
public:
    using Call = std::function<void(Args...)>;

    // Owner is a component or another Mortal.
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

    // A listener may add others, which are not called yet, and end itself and its object.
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
    // The same for each of its base classes.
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
