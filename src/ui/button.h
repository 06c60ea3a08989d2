#pragma once
#include "base/event.h"
#include "ui/touch.h"

// The bare button: tells about its click. Buttons with the game's look and sound build on it.
class Button : public TouchTarget {
public:
    Event<> onClick;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    void Click(const PointerEvent&) override {
        if (_isInteractable) Press();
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
};
