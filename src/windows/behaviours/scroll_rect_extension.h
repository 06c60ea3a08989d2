#pragma once
#include "ui/list_view.h"

// Brings the interesting part of a list into view. Positions are those of a scroll view: 1 is its top.
class ScrollRectExtension {
public:
    // From now on, only code can scroll the view.
    static void ScrollSetUp(ScrollView& scrollRect, float verticalNormalizedPosition);
    static void ScrollToTop(ScrollView& scrollRect, float duration);  // 0 jumps at once

    // The first `anchorItemCount` items scroll to the very start, the last ones to the very end.
    static void ScrollTo(ScrollView& scrollRect, int scrollItemIndex, int itemCount, int anchorItemCount,
                         bool isImmediate, float scrollDuration);
    // Puts a row at the start of the view. A negative index counts as the first row.
    static std::optional<Tween> ScrollTo(ListView& listView, int dataIndex, bool isAnimate);
    // Scrolls to the item's row in a grid with this many columns, or to the top if the item is missing.
    template <class T>
    static void ScrollTo(ScrollView& scrollRect, const T& item, const std::vector<T>& allItems, int column,
                         bool skipAnim) {
        auto found = std::ranges::find(allItems, item);
        int count = static_cast<int>(allItems.size());
        int place = found == allItems.end() ? 0 : static_cast<int>(found - allItems.begin()) + 1;
        ScrollToRow(scrollRect, GetRow(place, column), GetRow(count, column), skipAnim);
    }

    // Returns the number of rows that `value` items fill.
    static int GetRow(int value, int column) { return (value + column - 1) / column; }

private:
    static void ScrollToRow(ScrollView& scrollRect, int row, int rows, bool skipAnim);
    static void MoveTo(ScrollView& scrollRect, float position, float seconds) {
        scrollRect.TweenTo({scrollRect.Position().x, position}, seconds);
    }
};
