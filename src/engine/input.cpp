#include "engine/input.h"

#include "base/log.h"

void Input::Add(InputEvent event) {
    auto isMove = [&](const InputEvent& one) {
        return one.kind == InputEvent::Kind::PointerMove && one.pointer == event.pointer;
    };
    if (!_events.empty() && isMove(event) && isMove(_events.back())) {
        _events.back().position = event.position;
    } else {
        _events.push_back(std::move(event));
    }
}

void Input::Deliver() {
    _wentDown = false;
    std::erase_if(_listeners, [](const auto& listener) { return listener.first.Ended(); });
    std::vector<InputEvent> events = std::move(_events);
    _events.clear();
    for (const InputEvent& event : events) {
        using enum InputEvent::Kind;
        bool isPointer = event.kind == PointerDown || event.kind == PointerMove || event.kind == PointerUp;
        if (isPointer && event.pointer == 0) {
            _position = event.position;
            if (event.kind == PointerDown) _wentDown = true;
        }
        for (size_t index = 0; index < _listeners.size(); ++index) {
            auto& [owner, listener] = _listeners[index];
            if (!owner.Ended()) Guarded([&] { listener(event); });
        }
    }
}
