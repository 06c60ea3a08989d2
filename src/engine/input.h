#pragma once
#include "base/handle.h"
#include "engine/geometry.h"

// What the player did with finger, mouse or keys since the last frame, in the order in which it happened.
struct InputEvent {
    enum class Kind {
        PointerDown,
        PointerMove,
        PointerUp,
        Wheel,
        Text,    // typed letters
        Key,     // an editing or leaving key, see `key`
        Paused,  // the window went to the back
        Resumed,
        Quit,  // the window was closed; the game adds it, too, to end itself
    };
    enum class KeyCode { None, Back, Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste };

    Kind kind;
    Vector2 position;  // units of the screen, y up
    int pointer = 0;   // 0 is the mouse or the first finger; only this one presses buttons
    float amount = 0;  // of the wheel, up is positive
    std::string text;
    KeyCode key = KeyCode::None;
};

// The events of this frame. The window adds them; a played script does the same.
class Input {
public:
    // Movements of one pointer that follow each other become one.
    void Add(InputEvent event);
    // Handed out once a frame to everybody who listens, before anything else happens. Who gives his life
    // hears nothing more when it has ended.
    using Listener = std::function<void(const InputEvent&)>;
    void Listen(Listener listener, LifeHandle owner = {}) {
        _listeners.emplace_back(owner, std::move(listener));
    }
    void Deliver();
    bool IsEmpty() const { return _events.empty(); }

    Vector2 PointerPosition() const { return _position; }
    bool WentDownThisFrame() const { return _wentDown; }

private:
    std::vector<InputEvent> _events;
    std::deque<std::pair<LifeHandle, Listener>> _listeners;  // stay where they are when others join in a call
    Vector2 _position;
    bool _wentDown = false;
};
