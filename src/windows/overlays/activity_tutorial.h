#pragma once
#include "ui/cut_out_mask.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/overlays/tutorial_board.h"
#include "words/tutorial_types.h"

// What the player shall press, and how he is told.
struct HardTutorial {
    Handle<const UiRect> target;
    std::function<void()> clickAction;    // instead of what the target would do
    std::function<void()> clickActionBg;  // for a tap beside it; without one nothing happens
    std::string content;                  // none: no board
    TutorialHandDirection handDirection = TutorialHandDirection::left_down;
    BoardPosition boardPosition = BoardPosition::middle;
    Handle<const UiRect> posOtherHand = {};  // the hand points at this instead
    bool isShowBg = true;  // else the hand only points: nothing is dark, and everything can be touched
    std::function<void()> onBack = {};  // the player would rather go back
    LifeHandle owner = {};              // it goes with him
};

// Darkens the screen but for one widget, to which a hand points, and takes the tap on it. It stays until
// TutorialHelper hides it, or until the widget is gone.
class ActivityTutorial : public ActivityView {
public:
    Part<CutOutMask> mask;
    Part<UiRect> focus;
    Part<BaseButtonUI> buttonFocus;
    Part<Object> tutorialHand;
    Part<TutorialBoard> board;

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    bool GoBack() override;

    const UiRect* Target() const { return _tutorial.target.Get(); }

    FIELDS(mask, focus, buttonFocus, tutorialHand, board)

private:
    void Follow();
    Rect PlaceHand(const Rect& target);

    HardTutorial _tutorial;
};

struct DragTutorial;

class TutorialHelper {
public:
    static Task<> ShowHardTutorial(HardTutorial tutorial);
    static Task<> ShowDragHandTutorial(DragTutorial tutorial);
    static void HideTutorialDialog();  // both of these
    // Goes with the next tap.
    static Task<> ShowTutorialDialog(std::string content, std::function<void()> closeAction,
                                     float backgroundAlpha = 0,
                                     BoardPosition boardPosition = BoardPosition::middle);
    // What the hand leads to; null without one.
    static const UiRect* ShownTarget();
};
