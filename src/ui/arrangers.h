#pragma once
#include "ui/ui_rect.h"

#define ALIGNMENTS(X) X(start, 0) X(center, 1) X(end, 2) X(stretch, 3)
DEFINE_ENUM(Alignment, ALIGNMENTS)

// What Row and Column have in common. `along` is the direction of the line, `across` the other one.
class LineArranger : public Arranger {
public:
    float gap = 0;
    std::array<float, 4> padding{};        // left, top, right, bottom
    Alignment along = Alignment::center;   // of the whole line, if there is space left
    Alignment across = Alignment::center;  // of each widget; stretch: all are as wide as the line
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
    Alignment along = Alignment::center;  // of the last row, if it is not full

    Vector2 ContentSize(Vector2 space) const override;
    void Arrange(const Rect& box) const override;

    FIELDS(cell, gap, padding, columns, along)

private:
    int CountChildren() const;
    int ColumnsIn(float width) const;
};

// Lays its children out at their own size and scales them to fit, for pieces shown both small and large.
class ScaleToFit : public Arranger {
public:
    Vector2 ContentSize(Vector2 space) const override;
    void Arrange(const Rect& box) const override;
};
