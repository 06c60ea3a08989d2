#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/overlays/tutorial_board.h"

// A text that explains something to a new player. The next tap closes it.
class ActivityTutorialDialog : public ActivityView {
public:
    Part<TutorialBoard> board;
    Part<Button> closeBtn;  // covers the whole screen
    Part<SpriteView> backdrop;

    // Arguments: the text, a function to call when it closes, the darkness of the screen, and a
    // BoardPosition.
    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override { board->Place(); }
    bool GoBack() override;

    FIELDS(board, closeBtn, backdrop)

private:
    std::function<void()> _closeAction;
};
