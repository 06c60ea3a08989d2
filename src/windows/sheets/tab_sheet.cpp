#include "windows/sheets/tab_sheet.h"

void CurrencySheet::Fade(float alpha) {
    constexpr float seconds = 0.1f;
    _fade.Kill();
    _fade = TweenValue(Life(), currencyBar->alpha, alpha, seconds,
                       [this](float now) { currencyBar->alpha = now; });
    _fade.SetClock(TimeKind::Real);
}

Vector2 SheetAlignmentExtensions::ToPosition(SheetAlignment self, const UiRect& rect) {
    switch (self) {
        case SheetAlignment::Left: return {-rect.Width(), 0};
        case SheetAlignment::Top: return {0, rect.Height()};
        case SheetAlignment::Right: return {rect.Width(), 0};
        case SheetAlignment::Bottom: return {0, -rect.Height()};
        case SheetAlignment::Center: return {0, 0};
    }
    throw std::out_of_range("self");
}

void SheetTransitionAnimationBehaviour::Setup() {
    if (!Partner()) return;
    auto indexOf = [](const UiRect& rect) { return rect.GetObject().Find<TabSheet>()->tabIndex; };
    bool isLeft = indexOf(Own()) < indexOf(*Partner());
    // Uses the width of the container, since a new sheet has no size before its first layout.
    const UiRect& container = *Own().GetObject().Parent()->Find<UiRect>();
    Vector2 side = SheetAlignmentExtensions::ToPosition(isLeft ? SheetAlignment::Left : SheetAlignment::Right,
                                                        container);
    _beforePosition = isEnterAnimation ? side : Vector2();
    _afterPosition = isEnterAnimation ? Vector2() : side;
}

void SheetTransitionAnimationBehaviour::SetTime(float time) {
    Own().position = Lerp(_beforePosition, _afterPosition, ApplyEase(_easeType, Progress(time)));
}
