#pragma once
#include "ui/navigation/window_view.h"

// Moves a window in or out. Layouts hang it below the window's root; one without any appears at once.
class TransitionAnimation : public Component {
public:
    bool isEnterAnimation = true;
    OptionalPart<UiRect> target;  // moves instead of the whole window, like the panel before a backdrop

    virtual float Duration() const { return duration; }
    // Before each run, when the partner is known.
    virtual void Setup() {}
    virtual void SetTime(float time) = 0;

    void SetPartner(UiRect* partner) { _partner = partner; }

    FIELDS(isEnterAnimation, target, duration)

protected:
    // Of the window, and of the one that leaves while it enters or comes back while it leaves; may be null.
    UiRect& Own() const { return target ? *target : *GetObject().FindInParents<UiRect>(); }
    UiRect* Partner() const { return _partner.Get(); }
    float Progress(float time) const { return duration <= 0 ? 1 : std::clamp(time / duration, 0.0f, 1.0f); }

    float duration = 0.2f;

private:
    Handle<UiRect> _partner;
};

// Pops up a little beyond its size, or shrinks away.
class PopTransition : public TransitionAnimation {
public:
    void SetTime(float time) override;
};

class FadeTransition : public TransitionAnimation {
public:
    void SetTime(float time) override;
};

// Runs all movements of a window, in real time: the battle behind it may be held. Without `play` the window
// only takes its last place. Ends early when the window begins another transition or is taken away.
Task<> PlayTransition(WindowView& window, bool isEnter, WindowView* partner, bool play);
