#pragma once
#include "ui/cut_out_mask.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "words/tutorial_types.h"

#define BOARD_POSITIONS(X) X(middle, 0) X(top, 1) X(bottom, 2) X(left, 3)
DEFINE_ENUM(BoardPosition, BOARD_POSITIONS)

// What the player shall press, and how he is told.
struct HardTutorial {
    Handle<UiRect> target;
    std::function<void()> clickAction;  // instead of what the target would do
    std::string content;                // none: no board
    TutorialHandDirection handDirection = TutorialHandDirection::left_down;
    BoardPosition boardPosition = BoardPosition::middle;
    float scale = 1.2f;  // of the hole, in sizes of the target
};

// Darkens the screen but for one widget, to which a hand points, and takes the tap on it. It stays until
// TutorialHelper hides it, or until the widget is gone.
class ActivityTutorial : public ActivityView {
public:
    Part<CutOutMask> mask;
    Part<UiRect> focus;
    Part<BaseButtonUI> buttonFocus;
    Part<Object> tutorialHand;
    Part<UiRect> dialogContainer;
    Part<Label> contentTxt;

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;
    bool GoBack() override { return true; }

    FIELDS(mask, focus, buttonFocus, tutorialHand, dialogContainer, contentTxt)

private:
    void ShowHand(TutorialHandDirection direction);
    void PlaceBoard(BoardPosition position);
    void Follow();

    HardTutorial _tutorial;
};

class TutorialHelper {
public:
    static Task<> ShowHardTutorial(HardTutorial tutorial);
    static void HideTutorialDialog();
};
