#pragma once
#include "ui/ui_rect.h"

#define ALIGNMENTS(X) X(start, 0) X(center, 1) X(end, 2) X(stretch, 3)
DEFINE_ENUM(Alignment, ALIGNMENTS)

// What rows and columns have in common. `along` is the way in which they run.
class LineArranger : public Arranger {
public:
    float gap = 0;
    std::array<float, 4> padding{};        // left, top, right, bottom
    Alignment along = Alignment::center;   // where the line stands when there is space left
    Alignment across = Alignment::center;  // stretch: everything is as wide as the line
    bool isReversed = false;

    Vector2 ContentSize(Vector2 space) const override;
    void Arrange(const Rect& box) const override;

    FIELDS(gap, padding, along, across, isReversed)

protected:
    explicit LineArranger(bool isRow) : _isRow(isRow) {}

private:
    Vector2 SizeOf(const UiRect& child, Vector2 space) const;

    bool _isRow;
};

class Row : public LineArranger {
public:
    Row() : LineArranger(true) {}
};

class Column : public LineArranger {  // from top to bottom
public:
    Column() : LineArranger(false) {}
};

// Equal cells, row after row.
class Grid : public Arranger {
public:
    Vector2 cell{100, 100};
    Vector2 gap;
    std::array<float, 4> padding{};
    int columns = 0;                      // 0: as many as fit
    Alignment along = Alignment::center;  // of a row that is not full

    Vector2 ContentSize(Vector2 space) const override;
    void Arrange(const Rect& box) const override;

    FIELDS(cell, gap, padding, columns, along)

private:
    int CountChildren() const;
    int ColumnsIn(float width) const;
};

// What lies in it is drawn up at one size and scaled to fit: pieces that are needed small and large.
class ScaleToFit : public Arranger {
public:
    Vector2 ContentSize(Vector2 space) const override;
    void Arrange(const Rect& box) const override;
};
