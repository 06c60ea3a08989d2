#pragma once
#include "ui/list_view.h"

// Brings the interesting part of a list into view. Positions are those of a scroll view: 1 is its top.
class ScrollRectExtension {
public:
    // Only code scrolls it from here on.
    static void ScrollSetUp(ScrollView& scrollRect, float verticalNormalizedPosition);
    static void ScrollToTop(ScrollView& scrollRect, float duration);  // at once for 0

    // So many items at each end belong to the end itself.
    static void ScrollTo(ScrollView& scrollRect, int scrollItemIndex, int itemCount, int anchorItemCount,
                         bool isImmediate, float scrollDuration);
    // Puts a row at the start of the view; a negative index is that of the first.
    static std::optional<Tween> ScrollTo(ListView& listView, int dataIndex, bool isAnimate);
    // To the item's row in a grid with so many columns; to the top for one that is not there.
    template <class T>
    static void ScrollTo(ScrollView& scrollRect, const T& item, const std::vector<T>& allItems, int column,
                         bool skipAnim) {
        auto found = std::ranges::find(allItems, item);
        int count = static_cast<int>(allItems.size());
        int place = found == allItems.end() ? 0 : static_cast<int>(found - allItems.begin()) + 1;
        ScrollToRow(scrollRect, GetRow(place, column), GetRow(count, column), skipAnim);
    }

    // The rows that so many items fill.
    static int GetRow(int value, int column) { return (value + column - 1) / column; }

private:
    static void ScrollToRow(ScrollView& scrollRect, int row, int rows, bool skipAnim);
    static void MoveTo(ScrollView& scrollRect, float position, float seconds) {
        scrollRect.TweenTo({scrollRect.Position().x, position}, seconds);
    }
};
