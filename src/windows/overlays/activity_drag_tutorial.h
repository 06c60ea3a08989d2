#pragma once
#include "ui/cut_out_mask.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/behaviours/anim_hand_drag_tutorial.h"
#include "windows/overlays/tutorial_board.h"

// What the player shall drag, and where.
struct DragTutorial {
    Handle<const UiRect> target;
    Handle<Object> from;
    std::string content;
    BoardPosition boardPosition = BoardPosition::middle;
    std::function<void()> onBack = {};  // the player would rather go back
    LifeHandle owner = {};              // it goes with him
};

// Darkens the screen but for something to drag and for the widget where it belongs, and shows the way with a
// hand. The widget itself takes the drop, or a tap.
class ActivityDragTutorial : public ActivityView {
public:
    Part<CutOutMask> mask;
    Part<UiRect> focus;
    Part<UiRect> dot;  // hidden; the way is made of its copies
    Part<AnimHandDragTutorial> tutorialHand;
    Part<TutorialBoard> board;

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    void Cleanup() override { Lift(false); }
    bool GoBack() override {
        if (_tutorial.onBack) _tutorial.onBack();
        return true;
    }

    const UiRect* Target() const { return _tutorial.target.Get(); }

    FIELDS(mask, focus, dot, tutorialHand, board)

private:
    void Follow();
    void ShowWay(const Rect& hole);
    void Lift(bool isAbove) const;

    DragTutorial _tutorial;
    WidgetList<UiRect> _way;
};
