#pragma once
#include "engine/engine.h"
#include "engine/input.h"
#include "tests/engine/engine_fixture.h"
#include "ui/components.h"
#include "ui/touch.h"

// Shows widgets without a window. Tests write them as the layouts do.
class UiTest : public EngineTest {
public:
    UiTest() {
        RegisterEngineComponents();
        RegisterUiComponents();
        Single<FrameLoop>().Join(FrameLoop::Stage::Input, [] { Single<Input>().Deliver(); });
        Single<Templates>().Load(R"({"screen": {"Rect": {"anchor": "StretchAll"}, "UiRoot": {}}})", "test");
        screen = &Instantiate(*Single<Templates>().Find("screen"));
    }

    // Shows these children in an object that covers the screen.
    Object& Show(const std::string& children) {
        std::string key = fmt::format("shown_{}", _shownCount++);
        Single<Templates>().Load(
            fmt::format(R"({{"{}": {{"Rect": {{"anchor": "StretchAll"}}, "children": [{}]}}}})", key,
                        children),
            key);
        Object& shown = Instantiate(*Single<Templates>().Find(key), screen);
        PassFrame();
        return shown;
    }
    Object& Find(std::string_view id) const {
        Object* found = screen->FindObject(id);
        if (!found) throw std::logic_error(fmt::format("nothing is called {}", id));
        return *found;
    }
    template <class T>
    T& Find(std::string_view id) const {
        return *Find(id).Find<T>();
    }
    // Returns "left bottom width height" in whole units.
    std::string Place(std::string_view id) const {
        Rect box = Find<UiRect>(id).WorldBox();
        return fmt::format("{:.0f} {:.0f} {:.0f} {:.0f}", box.x + 0.0f, box.y + 0.0f, box.width, box.height);
    }

    void Touch(InputEvent::Kind kind, Vector2 position, int pointer = 0) {
        Single<Input>().Add({.kind = kind, .position = position, .pointer = pointer});
        PassFrame();
    }
    void Down(Vector2 position) { Touch(InputEvent::Kind::PointerDown, position); }
    void Move(Vector2 position) { Touch(InputEvent::Kind::PointerMove, position); }
    void Up(Vector2 position) { Touch(InputEvent::Kind::PointerUp, position); }
    void Tap(Vector2 position) {
        Down(position);
        Up(position);
    }
    void Tap(std::string_view id) { Tap(Find<UiRect>(id).WorldBox().Center()); }

    Object* screen;

private:
    int _shownCount = 0;
};
