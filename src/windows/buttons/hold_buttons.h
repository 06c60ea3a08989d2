#pragma once
#include "engine/delay.h"
#include "windows/buttons/spend_button_ui.h"

// Clicks at once, and again while the finger stays on it. The first repetition comes after `clickClip`, the
// next ones after half of it.
class ButtonHold : public TouchTarget {
public:
    float clickClip = 0.3f;  // duration of the movement, in seconds of game time

    Event<> OnClick;

    bool TakesDrag() const override { return true; }  // a list around it does not scroll
    void Bind() override;
    void PointerDown(const PointerEvent&) override;
    void PointerUp(const PointerEvent&) override { LetGo(); }
    void PointerExit(const PointerEvent&) override { LetGo(); }
    void Disabled() override { _clip.Kill(); }

    FIELDS(clickClip)

protected:
    ButtonFace* _face = nullptr;

private:
    void Press(float speed);
    void Repeat();
    void LetGo();

    Delays::Ticket _next;
    Tween _clip;
};

// A button to hold, with a price.
class SpendButtonHoldUI : public ButtonHold, public PriceTag {
public:
    void SetData(int quantity, bool canInteractable, bool changeColor) {
        SetData(std::to_string(quantity), canInteractable, changeColor);
    }
    void SetData(std::string quantity, bool canInteractable, bool changeColor) {
        SetQuantityText(std::move(quantity), changeColor);
        _face->ShowEnabled(canInteractable);
    }

    template <class F>
    void Fields(F& f) {
        ButtonHold::Fields(f);
        PriceTag::Fields(f);
    }
};

// Raises `OnClick` and `OnPress` when the finger comes down, `OnPress` again while it stays, and `OnExit`
// when it is lifted, wherever that is.
class PressButtonUI : public TouchTarget {
public:
    float holdTime = 0.25f;  // seconds between two calls, in game time
    float waitTime = 0.5f;   // seconds before the second call

    Event<> OnClick;
    Event<> OnPress;
    Event<> OnExit;

    bool TakesDrag() const override { return true; }
    void Bind() override;
    void PointerDown(const PointerEvent&) override;
    void PointerUp(const PointerEvent&) override;

    FIELDS(holdTime, waitTime)

private:
    void PressAndWait(float seconds);

    ButtonFace* _face = nullptr;
    Delays::Ticket _next;
};
