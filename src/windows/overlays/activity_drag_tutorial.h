#pragma once
#include "ui/cut_out_mask.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/behaviours/anim_hand_drag_tutorial.h"
#include "windows/overlays/tutorial_board.h"

// What the player should drag, and where to.
struct DragTutorial {
    Handle<const UiRect> target;
    Handle<Object> from;
    std::string content;
    BoardPosition boardPosition = BoardPosition::middle;
    std::function<void()> onBack = {};  // called for the back key
    LifeHandle owner = {};              // the tutorial ends with it
};

// Darkens the screen, except for the object to drag and its target, and shows the movement with a hand. The
// target itself handles the drop, or a tap.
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
