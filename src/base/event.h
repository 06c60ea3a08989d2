#pragma once
#include "base/handle.h"
#include "base/log.h"

// Something that happens to one object, like a button's click, and who wants to know. Each listener is known
// by his owner and ends with him; an owner who listens again replaces what he gave before, so that a window
// that is set up twice hears a click once.
template <class... Args>
class Event {
public:
    using Call = std::function<void(Args...)>;

    // Owner is a component or another Mortal.
    template <class Owner>
    void Listen(const Owner& owner, Call call) {
        LifeHandle life = LifeOf(owner);
        std::erase_if(_listeners,
                      [&](const Listener& known) { return known.owner == life || known.owner.Ended(); });
        _listeners.push_back({life, std::make_shared<Call>(std::move(call))});
    }
    template <class Owner>
    void Forget(const Owner& owner) {
        std::erase_if(_listeners,
                      [life = LifeOf(owner)](const Listener& known) { return known.owner == life; });
    }

    // A listener may add others, which are not called yet, and end itself and its object.
    void Raise(Args... args) const {
        std::vector<Listener> listeners = _listeners;
        for (const Listener& listener : listeners) {
            if (!listener.owner.Ended()) Guarded([&] { (*listener.call)(args...); });
        }
    }

private:
    struct Listener {
        LifeHandle owner;
        std::shared_ptr<Call> call;
    };
    template <class Owner>
    static LifeHandle LifeOf(const Owner& owner) {
        if constexpr (requires { owner.HandleOwner(); }) {
            return LifeHandle(owner.HandleOwner());
        } else {
            return LifeHandle(&owner);
        }
    }

    std::vector<Listener> _listeners;
};
