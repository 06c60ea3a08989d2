#pragma once
#include "base/random.h"
#include "ui/scroll_view.h"

#define SCROLL_AXES(X) X(Horizontal, 0) X(Vertical, 1)
DEFINE_ENUM(ScrollAxis, SCROLL_AXES)

// How numbers look on the screen, and other small rules that every feature uses.
class UtilityGame {
public:
    // 12345 is "12.35K" when it is shown in full, else "12K".
    static std::string ToSuffixString(int value, bool isShow);
    static std::string ToSuffixString(float value);
    // 0.125 is "12.50%".
    static std::string ToStatString(float value);
    // The nearest whole number, halves to the even one; never beyond the range of int.
    static int ToInt(float value);

    // "a.b.c" is a*10000 + b*1000 + c*10, no text is -1. Throws std::invalid_argument for anything else.
    static int GetBundleCode(std::string_view version);
    // Where a bar stands on which every milestone has an equal share; past the last one it goes beyond 1.
    static float GetProgressPercent(int current, std::span<const int> milestones);

    static bool CheckInternetConnection();

    // Gives a widget the place in its own parent, the size and the turn of another one.
    static void CopyUiRect(UiRect& target, const UiRect& source);
    static void SetAnchor(UiRect& rect, AnchorPreset preset) { rect.SetAnchor(preset); }
    // All of it, between two heights of the screen.
    static bool IsItemVisibleInScrollVertical(float viewportMinY, float viewportMaxY, const UiRect& item);
    // Tells cards of a scrolled list whether they can be seen, and at which place of the game; hidden ones
    // hear nothing.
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
    // Any part of it.
    static bool IsItemVisibleInScrollHorizontal(float viewportMinX, float viewportMaxX, const UiRect& item);
    // The box around a widget as another object sees it; empty without a widget.
    static Rect TransformBoundsTo(const UiRect* source, const Object& target);
    // A distance as a part of the way that can be scrolled; 0 where there is nothing to scroll.
    static float NormalizeScrollDistance(const ScrollView& scrollView, ScrollAxis axis, float distance);
    static void ScrollToCenter(ScrollView& scrollView, const UiRect& target, ScrollAxis axis,
                               std::function<void()> callback = {});

    template <class T>
    static void ShuffleUtils(std::vector<T>& list) {
        Single<Random>().Shuffle(list);
    }
};
