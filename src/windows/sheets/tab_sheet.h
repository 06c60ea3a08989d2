#pragma once
#include "engine/tween.h"
#include "ui/navigation/transition.h"

// A sheet that knows its position among the tabs, so that it can slide in from that side.
class TabSheet : public SheetView {
public:
    int tabIndex = 0;

    FIELDS(tabIndex)
};

// A tab that shows the player's currencies. They do not slide with the sheet: they appear when it has
// arrived, and disappear as soon as it leaves.
class CurrencySheet : public TabSheet {
public:
    Part<DrawGroup> currencyBar;

    void Bind() override { currencyBar->alpha = 0; }
    void DidEnter(const Args& args) override { Fade(1); }
    void WillExit(const Args& args) override { Fade(0); }

    FIELDS_BEYOND(TabSheet, currencyBar)

private:
    void Fade(float alpha);

    Tween _fade;
};

#define SHEET_ALIGNMENTS(X) X(Left, 0) X(Top, 1) X(Right, 2) X(Bottom, 3) X(Center, 4)
DEFINE_ENUM(SheetAlignment, SHEET_ALIGNMENTS)

struct SheetAlignmentExtensions {
    // Returns the position of a sheet that is out of sight on this side. Throws std::out_of_range for an
    // unknown value.
    static Vector2 ToPosition(SheetAlignment self, const UiRect& rect);
};

// Slides the main sheets. A tab further right comes in from the right, and the old one leaves to the left.
class SheetTransitionAnimationBehaviour : public TransitionAnimation {
public:
    void Setup() override;
    void SetTime(float time) override;

    template <class F>
    void Fields(F& f) {
        TransitionAnimation::Fields(f);
        f(_easeType, "easeType");
    }

private:
    Ease _easeType = Ease::out_quart;
    Vector2 _beforePosition;
    Vector2 _afterPosition;
};
