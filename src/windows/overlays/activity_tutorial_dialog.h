#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/overlays/tutorial_board.h"

// Something that a new player should know. It goes with the next tap.
class ActivityTutorialDialog : public ActivityView {
public:
    Part<TutorialBoard> board;
    Part<Button> closeBtn;  // all around, too
    Part<SpriteView> backdrop;

    // What it says, what to call when it closes, how dark everything else is, and a BoardPosition.
    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override { board->Place(); }
    bool GoBack() override;

    FIELDS(board, closeBtn, backdrop)

private:
    std::function<void()> _closeAction;
};
