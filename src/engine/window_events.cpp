#include "engine/window_events.h"

#include "engine/draw.h"

namespace {

// From a position in the window, 0 to 1, to units.
Vector2 ToUnits(float x, float y) {
    const Screen& screen = Single<Screen>();
    return screen.ToPixels().Inverse().Apply(
        {x * static_cast<float>(screen.PixelWidth()), y * static_cast<float>(screen.PixelHeight())});
}

Vector2 MouseToUnits(SDL_Window* window, int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return ToUnits(static_cast<float>(x) / static_cast<float>(width),
                   static_cast<float>(y) / static_cast<float>(height));
}

void ReadMouse(SDL_Window* window, const SDL_Event& event) {
    if (event.type == SDL_MOUSEMOTION) {
        Vector2 place = MouseToUnits(window, event.motion.x, event.motion.y);
        Single<Input>().Add({.kind = InputEvent::Kind::PointerMove, .position = place});
    } else {
        auto kind =
            event.type == SDL_MOUSEBUTTONDOWN ? InputEvent::Kind::PointerDown : InputEvent::Kind::PointerUp;
        Vector2 place = MouseToUnits(window, event.button.x, event.button.y);
        int pointer = event.button.button == SDL_BUTTON_LEFT ? 0 : 1;  // like a second finger
        Single<Input>().Add({.kind = kind, .position = place, .pointer = pointer});
    }
}

InputEvent::KeyCode KeyOf(const SDL_Keysym& key) {
    using enum InputEvent::KeyCode;
    if (key.mod & KMOD_CTRL) return key.sym == SDLK_c ? Copy : key.sym == SDLK_v ? Paste : None;
    switch (key.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK: return Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return Enter;
        case SDLK_BACKSPACE: return Backspace;
        case SDLK_DELETE: return Delete;
        case SDLK_LEFT: return Left;
        case SDLK_RIGHT: return Right;
        case SDLK_HOME: return Home;
        case SDLK_END: return End;
        default: return None;
    }
}

void ReadKey(const SDL_KeyboardEvent& event) {
    InputEvent::KeyCode key = KeyOf(event.keysym);
    bool repeats = key != InputEvent::KeyCode::Back && key != InputEvent::KeyCode::Enter;
    if (key == InputEvent::KeyCode::None || (event.repeat && !repeats)) return;
    InputEvent pressed{.kind = InputEvent::Kind::Key, .key = key};
    if (key == InputEvent::KeyCode::Paste) {
        if (char* text = SDL_GetClipboardText()) {
            pressed.text = text;
            SDL_free(text);
        }
    }
    Single<Input>().Add(pressed);
}

void ReadWindow(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_MINIMIZED) Single<Input>().Add({.kind = InputEvent::Kind::Paused});
    if (event.event == SDL_WINDOWEVENT_RESTORED) Single<Input>().Add({.kind = InputEvent::Kind::Resumed});
    if (event.event == SDL_WINDOWEVENT_CLOSE) Single<Input>().Add({.kind = InputEvent::Kind::Quit});
}

}

void WindowEvents::ReadFinger(const SDL_TouchFingerEvent& finger, InputEvent::Kind kind) {
    auto known = std::ranges::find(_fingers, finger.fingerId);
    if (known == _fingers.end()) {
        known = std::ranges::find(_fingers, -1);  // a number that is free again
        if (known == _fingers.end()) known = _fingers.insert(known, -1);
        *known = finger.fingerId;
    }
    int pointer = static_cast<int>(known - _fingers.begin());
    if (kind == InputEvent::Kind::PointerUp) *known = -1;
    Single<Input>().Add({.kind = kind, .position = ToUnits(finger.x, finger.y), .pointer = pointer});
}

void WindowEvents::Read(const SDL_Event& event, SDL_Window* window) {
    switch (event.type) {
        case SDL_QUIT: Single<Input>().Add({.kind = InputEvent::Kind::Quit, .isFinal = true}); break;
        case SDL_WINDOWEVENT: ReadWindow(event.window); break;
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: ReadMouse(window, event); break;
        case SDL_FINGERDOWN: ReadFinger(event.tfinger, InputEvent::Kind::PointerDown); break;
        case SDL_FINGERMOTION: ReadFinger(event.tfinger, InputEvent::Kind::PointerMove); break;
        case SDL_FINGERUP: ReadFinger(event.tfinger, InputEvent::Kind::PointerUp); break;
        case SDL_MOUSEWHEEL:
            Single<Input>().Add({.kind = InputEvent::Kind::Wheel,
                                 .position = Single<Input>().PointerPosition(),
                                 .amount = event.wheel.preciseY});
            break;
        case SDL_TEXTINPUT:
            Single<Input>().Add({.kind = InputEvent::Kind::Text, .text = event.text.text});
            break;
        case SDL_KEYDOWN: ReadKey(event.key); break;
        default: break;
    }
}
