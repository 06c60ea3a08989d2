#include "windows/overlays/tutorial_board.h"

void TutorialBoard::Show(const std::string& content, BoardPosition position) {
    _position = position;
    GetObject().SetActive(!content.empty());
    contentTxt->SetText(content);
    Place();
}

void TutorialBoard::Place(const Rect& taken) const {
    constexpr float fromEdge = 500, gap = 24;
    const Rect& screen = GetObject().Parent()->Find<UiRect>()->Box();
    float half = _rect->Height() / 2, place = 0;
    if (_position == BoardPosition::top) place = screen.Top() - fromEdge;
    if (_position == BoardPosition::bottom) place = screen.y + fromEdge;
    float above = taken.Top() + gap + half, below = taken.y - gap - half;
    if (taken.height > 0 && place < above && place > below) {
        bool fitsAbove = above + half + gap < screen.Top();
        bool staysBelow = _position == BoardPosition::bottom && below - half - gap > screen.y;
        place = fitsAbove && !staysBelow ? above : below;
    }
    _rect->position = {0, place};
}
