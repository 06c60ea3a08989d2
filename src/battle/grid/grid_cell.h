#pragma once
#include "base/record.h"

// A cell of a grid, or a step between two: columns to the right, rows down.
struct GridCell {
    int x = 0;
    int y = 0;

    bool operator==(const GridCell&) const = default;
    GridCell operator+(GridCell other) const { return {x + other.x, y + other.y}; }
    GridCell operator-(GridCell other) const { return {x - other.x, y - other.y}; }

    FIELDS(x, y)
};
