#include "core/text/utility_game.h"

#include <charconv>

#include "platform/cloud_folder.h"

namespace {

struct Unit {
    int size;
    char letter;
};
constexpr std::array UNITS{Unit{1'000'000'000, 'B'}, Unit{1'000'000, 'M'}, Unit{1'000, 'K'}};

// Uses the 7 digits that a float holds, then rounds .5 away from zero: 1.005 becomes "1.01".
std::string WithTwoDecimals(float value) {
    double sevenDigits = std::strtod(fmt::format("{:.6e}", value).c_str(), nullptr);
    constexpr double nudge = 1 + 1e-12;  // 1.005 * 100 is slightly less than 100.5
    return fmt::format("{:.2f}", std::round(sevenDigits * 100 * nudge) / 100);
}

std::string InUnit(float value, Unit unit) {
    return WithTwoDecimals(value / static_cast<float>(unit.size)) + unit.letter;
}

}

std::string UtilityGame::ToSuffixString(int value, bool isShow) {
    for (Unit unit : UNITS) {
        if (value < unit.size) continue;
        return isShow ? InUnit(static_cast<float>(value), unit)
                      : fmt::format("{}{}", value / unit.size, unit.letter);
    }
    return std::to_string(value);
}

std::string UtilityGame::ToSuffixString(float value) {
    for (Unit unit : UNITS) {
        if (value >= static_cast<float>(unit.size)) return InUnit(value, unit);
    }
    return std::to_string(ToInt(value));
}

std::string UtilityGame::ToStatString(float value) { return WithTwoDecimals(value * 100) + "%"; }

int UtilityGame::ToInt(float value) {
    if (std::isnan(value)) return 0;
    constexpr double lowest = std::numeric_limits<int>::min();
    constexpr double highest = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp(std::nearbyint(static_cast<double>(value)), lowest, highest));
}

int UtilityGame::GetBundleCode(std::string_view version) {
    if (version.empty()) return -1;
    int64_t code = 0;
    const char* next = version.data();
    const char* end = next + version.size();
    for (int weight : {10'000, 1'000, 10}) {
        int part = 0;
        auto [last, error] = std::from_chars(next, end, part);
        bool isWhole = error == std::errc() && (last == end ? weight == 10 : *last == '.');
        if (!isWhole) throw std::invalid_argument(fmt::format("\"{}\" is no version", version));
        code += int64_t{part} * weight;
        if (last != end) next = last + 1;
    }
    if (!std::in_range<int>(code)) throw std::invalid_argument(fmt::format("\"{}\" is no version", version));
    return static_cast<int>(code);
}

float UtilityGame::GetProgressPercent(int current, std::span<const int> milestones) {
    float step = 1 / static_cast<float>(milestones.size());
    size_t index = static_cast<size_t>(std::ranges::upper_bound(milestones, current) - milestones.begin());
    int previous = index == 0 ? 0 : milestones[index - 1];
    float part = 0;
    if (index < milestones.size()) {
        part =
            step * static_cast<float>(current - previous) / static_cast<float>(milestones[index] - previous);
    } else {
        part = static_cast<float>(current) / static_cast<float>(previous) - 1;
    }
    return step * static_cast<float>(index) + part;
}

bool UtilityGame::CheckInternetConnection() { return Single<CloudFolder>().HasNetwork(); }

void UtilityGame::CopyUiRect(UiRect& target, const UiRect& source) {
    Object& copy = target.GetObject();
    const Object& original = source.GetObject();
    copy.SetRotation(copy.Rotation() + original.World().Degrees() - copy.World().Degrees());
    target.size = source.size;
    target.position = source.position;
    target.anchorMin = source.anchorMin;
    target.anchorMax = source.anchorMax;
    target.pivot = source.pivot;
    copy.SetScale(original.Scale());
}

bool UtilityGame::IsItemVisibleInScrollVertical(float viewportMinY, float viewportMaxY, const UiRect& item) {
    Rect box = item.WorldBox();
    return box.y >= viewportMinY && box.Top() <= viewportMaxY;
}

bool UtilityGame::IsItemVisibleInScrollHorizontal(float viewportMinX, float viewportMaxX,
                                                  const UiRect& item) {
    Rect box = item.WorldBox();
    return box.Right() >= viewportMinX && box.x <= viewportMaxX;
}

Rect UtilityGame::TransformBoundsTo(const UiRect* source, const Object& target) {
    return source ? (target.World().Inverse() * source->GetObject().World()).Around(source->Box()) : Rect();
}

namespace {
float Along(ScrollAxis axis, Vector2 vector) { return axis == ScrollAxis::Vertical ? vector.y : vector.x; }
Vector2 SizeOf(const Rect& box) { return {box.width, box.height}; }
}

float UtilityGame::NormalizeScrollDistance(const ScrollView& scrollView, ScrollAxis axis, float distance) {
    const Rect& view = scrollView.GetObject().Find<UiRect>()->Box();
    Rect content = TransformBoundsTo(scrollView.content.Get(), scrollView.GetObject());
    float hidden = Along(axis, SizeOf(content) - SizeOf(view));
    return hidden > 0 ? distance / hidden : 0;
}

void UtilityGame::ScrollToCenter(ScrollView& scrollView, const UiRect& target, ScrollAxis axis,
                                 std::function<void()> callback) {
    const Rect& view = scrollView.GetObject().Find<UiRect>()->Box();
    Rect box = TransformBoundsTo(&target, scrollView.GetObject());
    float offset = Along(axis, view.Center() - box.Center());
    float change = -NormalizeScrollDistance(scrollView, axis, offset);
    bool isVertical = axis == ScrollAxis::Vertical;
    Vector2 wanted = scrollView.Position() + (isVertical ? Vector2{0, change} : Vector2{change, 0});
    scrollView.TweenTo(wanted, isVertical ? 0.5f : 1).OnComplete(std::move(callback));
}
