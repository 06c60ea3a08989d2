#pragma once
#include "base/event.h"
#include "ui/touch.h"

// Shows that a button is pressed. It is a component on the button's object.
class PressAnswer {
public:
    virtual ~PressAnswer() = default;
    virtual void Press() = 0;
    virtual void Release() = 0;  // does nothing when it is not pressed
    virtual void Refuse() = 0;   // for a tap on a button that is not interactable
};

// A button without look and sound, which only reports clicks. The game's own buttons build on it.
class Button : public TouchTarget {
public:
    Event<> onClick;
    Event<> onRefused;  // a tap while the button is not interactable

    void Bind() override {
        TouchTarget::Bind();
        _answer = GetObject().Find<PressAnswer>();
    }
    void PointerDown(const PointerEvent&) override {
        if (_answer && _isInteractable) _answer->Press();
    }
    void PointerUp(const PointerEvent&) override {
        if (_answer) _answer->Release();
    }

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    void Click(const PointerEvent&) override {
        if (_isInteractable) {
            Press();
        } else {
            if (_answer) _answer->Refuse();
            onRefused.Raise();
        }
    }
    bool IsWidened() const override { return true; }

    template <class F>
    void Fields(F& f) {
        f(_isInteractable, "isInteractable");
    }

protected:
    virtual void Press() { onClick.Raise(); }

private:
    bool _isInteractable = true;
    PressAnswer* _answer = nullptr;
};
