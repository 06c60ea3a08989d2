#pragma once
#include "ui/label.h"
#include "ui/ui_rect.h"

#define BOARD_POSITIONS(X) X(middle, 0) X(top, 1) X(bottom, 2) X(left, 3)
DEFINE_ENUM(BoardPosition, BOARD_POSITIONS)

// The text of a lesson. Layouts use it as the shared piece "tutorial_board".
class TutorialBoard : public Component {
public:
    Part<Label> contentTxt;

    void Show(const std::string& content, BoardPosition position);  // hidden if the text is empty
    // Moves the board to its position, or as near as possible without covering `taken`.
    void Place(const Rect& taken = {}) const;

    void Bind() override { _rect = GetObject().Find<UiRect>(); }
    FIELDS(contentTxt)

private:
    UiRect* _rect = nullptr;
    BoardPosition _position = BoardPosition::middle;
};
