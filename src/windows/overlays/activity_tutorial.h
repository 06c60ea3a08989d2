#pragma once
#include "ui/cut_out_mask.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/overlays/tutorial_board.h"
#include "words/tutorial_types.h"

// What the player should press, and how to explain it.
struct HardTutorial {
    Handle<const UiRect> target;
    std::function<void()> clickAction;    // replaces the action of the target
    std::function<void()> clickActionBg;  // for a tap beside it; without it nothing happens
    std::string content;                  // if empty, there is no board
    TutorialHandDirection handDirection = TutorialHandDirection::left_down;
    BoardPosition boardPosition = BoardPosition::middle;
    Handle<const UiRect> posOtherHand = {};  // the hand points to this instead
    bool isShowBg = true;                    // false: only shows the hand, and everything can be touched
    std::function<void()> onBack = {};       // called for the back key
    LifeHandle owner = {};                   // the tutorial ends with it
};

// Darkens the screen, except for one widget that a hand points to, and handles the tap on it. It stays until
// TutorialHelper hides it, or until the widget disappears.
class ActivityTutorial : public ActivityView {
public:
    Part<CutOutMask> mask;
    Part<UiRect> focus, ring;
    Part<BaseButtonUI> buttonFocus;
    Part<Object> tutorialHand;
    Part<TutorialBoard> board;

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    bool GoBack() override;

    const UiRect* Target() const { return _tutorial.target.Get(); }

    FIELDS(mask, focus, ring, buttonFocus, tutorialHand, board)

private:
    const Rect& Screen() const { return mask->GetObject().Find<UiRect>()->Box(); }
    void Follow();
    void PlaceRing(const Rect& hole);
    Rect PlaceHand(const Rect& target);

    HardTutorial _tutorial;
};

struct DragTutorial;

class TutorialHelper {
public:
    static Task<> ShowHardTutorial(HardTutorial tutorial);
    static Task<> ShowDragHandTutorial(DragTutorial tutorial);
    static void HideTutorialDialog();  // hides both of these
    // The next tap closes it.
    static Task<> ShowTutorialDialog(std::string content, std::function<void()> closeAction,
                                     float backgroundAlpha = 0,
                                     BoardPosition boardPosition = BoardPosition::middle);
    // The widget that the tutorial points to, or null.
    static const UiRect* ShownTarget();
};
