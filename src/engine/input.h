#pragma once
#include "base/handle.h"
#include "engine/geometry.h"

// One thing that the player did with finger, mouse or keyboard.
struct InputEvent {
    enum class Kind {
        PointerDown,
        PointerMove,
        PointerUp,
        Wheel,
        Text,    // typed letters
        Key,     // a key for editing or going back, see `key`
        Paused,  // the window was minimized
        Resumed,
        Quit,  // the window was closed, or the game ends itself
    };
    enum class KeyCode { None, Back, Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste };

    Kind kind;
    Vector2 position;  // units of Screen, y up
    int pointer = 0;   // 0: first finger or left mouse button; only this one presses buttons
    float amount = 0;  // of the wheel, up is positive
    std::string text;
    KeyCode key = KeyCode::None;
    bool isFinal = false;  // for Quit: the system ends the game, and waits for no answer of the player
};

// Collects the events of a frame and hands them to listeners. The window adds events; tests add their own.
class Input {
public:
    // Successive movements of the same pointer become one event.
    void Add(InputEvent event);
    // Listeners get the events of a frame one after the other, before anything else happens in it. With an
    // owner, a component or another Mortal, the listener ends with it.
    using Listener = std::function<void(const InputEvent&)>;
    void Listen(Listener listener) { _listeners.emplace_back(LifeHandle(), std::move(listener)); }
    template <class Owner>
    void Listen(const Owner& owner, Listener listener) {
        _listeners.emplace_back(ListeningLifeOf(owner), std::move(listener));
    }
    void Deliver();
    bool IsEmpty() const { return _events.empty(); }

    Vector2 PointerPosition() const { return _position; }
    bool WentDownThisFrame() const { return _wentDown; }

private:
    std::vector<InputEvent> _events;
    std::deque<std::pair<LifeHandle, Listener>> _listeners;  // a deque: a listener may add others
    Vector2 _position;
    bool _wentDown = false;
};
