#include "windows/behaviours/scroll_rect_extension.h"

namespace {
constexpr float SECONDS = 0.3f;
}

void ScrollRectExtension::ScrollSetUp(ScrollView& scrollRect, float verticalNormalizedPosition) {
    scrollRect.canScroll = false;
    scrollRect.SetVerticalPosition(verticalNormalizedPosition);
}

void ScrollRectExtension::ScrollToTop(ScrollView& scrollRect, float duration) {
    scrollRect.TweenTo({0.5f, 1}, duration);
}

void ScrollRectExtension::ScrollTo(ScrollView& scrollRect, int scrollItemIndex, int itemCount,
                                   int anchorItemCount, bool isImmediate, float scrollDuration) {
    float target = 0;
    if (scrollItemIndex < anchorItemCount) {
        target = 1;
    } else if (scrollItemIndex < itemCount - anchorItemCount) {
        target = 1 - static_cast<float>(scrollItemIndex) / static_cast<float>(std::max(itemCount - 1, 1));
    }
    MoveTo(scrollRect, target, isImmediate ? 0 : scrollDuration);
}

std::optional<Tween> ScrollRectExtension::ScrollTo(ListView& listView, int dataIndex, bool isAnimate) {
    Tween tween = listView.JumpToDataIndex(std::max(dataIndex, 0), isAnimate ? SECONDS : 0);
    return isAnimate ? std::optional(tween) : std::nullopt;
}

// Stops a little before a row of the upper half, and a little after a row of the lower half.
void ScrollRectExtension::ScrollToRow(ScrollView& scrollRect, int row, int rows, bool skipAnim) {
    if (rows <= 0) return;
    auto all = static_cast<float>(rows);
    float part = static_cast<float>(row) / all, margin = 2 / all;
    MoveTo(scrollRect, 1 - (part < 0.5f ? part - margin : part + margin), skipAnim ? 0 : SECONDS);
}
