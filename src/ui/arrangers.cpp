#include "ui/arrangers.h"

namespace {

Rect Inside(const Rect& box, const std::array<float, 4>& padding) {
    auto [left, top, right, bottom] = padding;
    return {box.x + left, box.y + bottom, box.width - left - right, box.height - top - bottom};
}

Vector2 InnerSpace(Vector2 space, const std::array<float, 4>& padding) {
    Rect inner = Inside({0, 0, space.x, space.y}, padding);
    return {std::max(inner.width, 0.0f), std::max(inner.height, 0.0f)};
}

float Share(Alignment alignment) {
    return alignment == Alignment::start ? 0 : alignment == Alignment::end ? 1 : 0.5f;
}

}

Vector2 LineArranger::SizeOf(const UiRect& child, Vector2 space) const {
    Vector2 size = child.WantedSize(space);
    if (_isRow) {
        if (across == Alignment::stretch && space.y > 0) size.y = space.y;
        return size;
    }
    // A text that is too wide for the column gets more lines.
    bool fills = across == Alignment::stretch || (child.GivesWay() && size.x > space.x);
    return fills && space.x > 0 ? child.WantedSize(space, space.x) : size;
}

Vector2 LineArranger::ContentSize(Vector2 space) const {
    Vector2 inner = InnerSpace(space, padding);
    float length = -gap, thickness = 0;
    ForEachChild([&](const UiRect& child) {
        Vector2 size = SizeOf(child, inner);
        length += (_isRow ? size.x : size.y) + gap;
        thickness = std::max(thickness, _isRow ? size.y : size.x);
    });
    length = std::max(length, 0.0f);
    auto [left, top, right, bottom] = padding;
    return Vector2{left + right, top + bottom} +
           (_isRow ? Vector2{length, thickness} : Vector2{thickness, length});
}

void LineArranger::Arrange(const Rect& box) const {
    Rect inner = Inside(box, padding);
    Vector2 space{inner.width, inner.height};
    float left = (_isRow ? space.x : space.y) + gap, grows = 0, givesWay = 0;
    ForEachChild([&](const UiRect& child) {
        Vector2 size = SizeOf(child, space);
        left -= (_isRow ? size.x : size.y) + gap;
        grows += child.grow;
        if (_isRow && child.GivesWay()) givesWay += size.x;
    });
    float narrowing = left < 0 && givesWay > 0 ? std::max(1 + left / givesWay, 0.1f) : 1;
    if (narrowing < 1) left = 0;
    // Distance from the left, or from the top.
    float at = grows > 0 ? 0 : left * Share(along);
    if (isReversed) at = (_isRow ? space.x : space.y) - at;
    ForEachChild([&](UiRect& child) {
        Vector2 size = SizeOf(child, space);
        float& length = _isRow ? size.x : size.y;
        if (grows > 0 && left > 0) length += left * child.grow / grows;
        if (child.GivesWay()) length *= _isRow ? narrowing : 1;
        if (isReversed) at -= length;
        float beside = ((_isRow ? space.y : space.x) - (_isRow ? size.y : size.x)) * Share(across);
        Vector2 corner =
            _isRow ? Vector2{at, space.y - beside - size.y} : Vector2{beside, space.y - at - size.y};
        child.PlaceAt(Vector2{inner.x, inner.y} + corner, size);
        at += isReversed ? -gap : length + gap;
    });
}

int Grid::CountChildren() const {
    int count = 0;
    ForEachChild([&](const UiRect&) { ++count; });
    return count;
}

int Grid::ColumnsIn(float width) const {
    if (columns > 0) return columns;
    return std::max(static_cast<int>((width + gap.x) / (cell.x + gap.x)), 1);
}

Vector2 Grid::ContentSize(Vector2 space) const {
    int count = CountChildren();
    int inRow = space.x > 0 || columns > 0 ? ColumnsIn(InnerSpace(space, padding).x) : std::max(count, 1);
    auto rows = static_cast<float>((count + inRow - 1) / inRow);
    auto filled = static_cast<float>(std::min(count, inRow));
    auto [left, top, right, bottom] = padding;
    return {left + right + std::max(filled * (cell.x + gap.x) - gap.x, 0.0f),
            top + bottom + std::max(rows * (cell.y + gap.y) - gap.y, 0.0f)};
}

void Grid::Arrange(const Rect& box) const {
    Rect inner = Inside(box, padding);
    int count = CountChildren(), inRow = ColumnsIn(inner.width), index = 0;
    Vector2 step = cell + gap;
    ForEachChild([&](UiRect& child) {
        int row = index / inRow, column = index % inRow;
        float width = static_cast<float>(std::min(inRow, count - row * inRow)) * step.x - gap.x;
        float x = (inner.width - width) * Share(along) + static_cast<float>(column) * step.x;
        float y = inner.height - static_cast<float>(row) * step.y - cell.y;
        child.PlaceAt({inner.x + x, inner.y + y}, cell);
        ++index;
    });
}

Vector2 ScaleToFit::ContentSize(Vector2) const {
    Vector2 largest;
    ForEachChild([&](const UiRect& child) {
        Vector2 size = child.WantedSize({});
        largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
    });
    return largest;
}

void ScaleToFit::Arrange(const Rect& box) const {
    Vector2 own = ContentSize({});
    if (own.x <= 0 || own.y <= 0) return;
    float scale = std::min(box.width / own.x, box.height / own.y);
    ForEachChild([&](UiRect& child) {
        Vector2 size = child.WantedSize({});
        child.GetObject().SetScale(scale);
        // The child scales around its pivot.
        child.PlaceAt(box.Center() + size * (child.pivot - Vector2{0.5f, 0.5f}) * scale - size * child.pivot,
                      size);
    });
}
