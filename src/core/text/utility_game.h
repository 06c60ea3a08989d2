#pragma once
#include "base/random.h"
#include "ui/scroll_view.h"

#define SCROLL_AXES(X) X(Horizontal, 0) X(Vertical, 1)
DEFINE_ENUM(ScrollAxis, SCROLL_AXES)

// Formats numbers, and has other small helpers for all features.
class UtilityGame {
public:
    // 12345 becomes "12.35K" if `isShow` is true, otherwise "12K".
    static std::string ToSuffixString(int value, bool isShow);
    static std::string ToSuffixString(float value);
    // 0.125 becomes "12.50%".
    static std::string ToStatString(float value);
    // Rounds to the nearest whole number, and .5 to the even one. Limits the result to the range of int.
    static int ToInt(float value);

    // Returns a*10000 + b*1000 + c*10 for "a.b.c", and -1 for an empty text. Throws std::invalid_argument for
    // anything else.
    static int GetBundleCode(std::string_view version);
    // Returns the value of a progress bar on which all milestones have the same distance. Beyond the last one
    // it is above 1.
    static float GetProgressPercent(int current, std::span<const int> milestones);

    static bool CheckInternetConnection();

    // Copies size, scale, rotation and anchored position of another widget. The position is relative to the
    // widget's own parent.
    static void CopyUiRect(UiRect& target, const UiRect& source);
    static void SetAnchor(UiRect& rect, AnchorPreset preset) { rect.SetAnchor(preset); }
    // True if the whole item is between two heights of the screen.
    static bool IsItemVisibleInScrollVertical(float viewportMinY, float viewportMaxY, const UiRect& item);
    // Tells a card of a scrolled list whether it is visible, and in which part of the game the list is. Skips
    // inactive cards.
    template <class Item, class Position>
    static void CheckItemVisible(Item& item, float viewportMinY, float viewportMaxY, Position position) {
        if (!item.GetObject().IsActive()) return;
        bool isVisible = IsItemVisibleInScrollVertical(viewportMinY, viewportMaxY, item.RectTransform());
        item.CheckLogEventTracking(isVisible, position, false);
    }
    template <class Item, class Position>
    static void CheckItemVisible(const std::vector<Item*>& items, float viewportMinY, float viewportMaxY,
                                 Position position) {
        for (Item* item : items) CheckItemVisible(*item, viewportMinY, viewportMaxY, position);
    }
    // True if any part of the item is visible.
    static bool IsItemVisibleInScrollHorizontal(float viewportMinX, float viewportMaxX, const UiRect& item);
    // Returns the box around a widget in the coordinates of another object; an empty box without a widget.
    static Rect TransformBoundsTo(const UiRect* source, const Object& target);
    // Converts a distance to a share of the way that can be scrolled. Returns 0 if there is nothing to
    // scroll.
    static float NormalizeScrollDistance(const ScrollView& scrollView, ScrollAxis axis, float distance);
    static void ScrollToCenter(ScrollView& scrollView, const UiRect& target, ScrollAxis axis,
                               std::function<void()> callback = {});

    template <class T>
    static void ShuffleUtils(std::vector<T>& list) {
        Single<Random>().Shuffle(list);
    }
};
