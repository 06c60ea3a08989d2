#pragma once
#include "ui/label.h"
#include "ui/ui_rect.h"

#define BOARD_POSITIONS(X) X(middle, 0) X(top, 1) X(bottom, 2) X(left, 3)
DEFINE_ENUM(BoardPosition, BOARD_POSITIONS)

// What a lesson says. Layouts take it from the shared piece "tutorial_board".
class TutorialBoard : public Component {
public:
    Part<Label> contentTxt;

    void Show(const std::string& content, BoardPosition position);  // hides without a text
    // Stands where it should, or as near as it can without covering this part of the screen.
    void Place(const Rect& taken = {}) const;

    void Bind() override { _rect = GetObject().Find<UiRect>(); }
    FIELDS(contentTxt)

private:
    UiRect* _rect = nullptr;
    BoardPosition _position = BoardPosition::middle;
};
