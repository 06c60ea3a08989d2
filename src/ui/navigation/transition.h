#pragma once
#include "ui/navigation/window_view.h"

// Animates a window that opens or closes. Layouts put it on a child of the window's root. A window without
// one appears at once.
class TransitionAnimation : public Component {
public:
    bool isEnterAnimation = true;
    OptionalPart<UiRect> target;  // what moves, like the panel in front of a backdrop; else the window

    virtual float Duration() const { return duration; }
    // Runs before each transition, when the partner is known.
    virtual void Setup() {}
    virtual void SetTime(float time) = 0;

    void SetPartner(UiRect* partner) { _partner = partner; }

    FIELDS(isEnterAnimation, target, duration)

protected:
    // Own() is what moves. Partner() is the window that leaves or returns at the same time, or null.
    UiRect& Own() const { return target ? *target : *GetObject().FindInParents<UiRect>(); }
    UiRect* Partner() const { return _partner.Get(); }
    float Progress(float time) const { return duration <= 0 ? 1 : std::clamp(time / duration, 0.0f, 1.0f); }

    float duration = 0.2f;

private:
    Handle<UiRect> _partner;
};

// Grows a little beyond its size and settles, or shrinks away.
class PopTransition : public TransitionAnimation {
public:
    void SetTime(float time) override;
};

class FadeTransition : public TransitionAnimation {
public:
    void SetTime(float time) override;
};

// Runs all transitions of a window, in real time, because the battle behind it may be paused. Without `play`
// the window jumps to its final state. Returns early if the window begins another transition or is destroyed.
Task<> PlayTransition(WindowView& window, bool isEnter, WindowView* partner, bool play);
