#include "ui/list_view.h"

#include "base/log.h"

void ListView::Reload(float scrollPosition) {
    _count = _delegate->GetNumberOfCells();
    _rowHeight = _delegate->GetCellViewSize();
    if (_rowHeight <= 0) _rowHeight = row->Find<UiRect>()->WantedSize({Box()->Width(), 0}).y;
    if (_rowHeight <= 0) throw std::logic_error(GetObject().Name() + ": its rows have no height");
    content->size.y = std::max(static_cast<float>(_count) * Step() - gap, 0.0f);
    _isOld = true;
    SetScrollPosition(scrollPosition);
}

Vector2 ListView::Excess() const { return {0, std::max(content->size.y - Box()->Height(), 0.0f)}; }

float ListView::GetScrollPosition(int dataIndex) const {
    float excess = Excess().y;
    return excess > 0 ? std::clamp(static_cast<float>(dataIndex) * Step() / excess, 0.0f, 1.0f) : 0;
}

Tween ListView::JumpToDataIndex(int dataIndex, float seconds) {
    if (Box()->Height() <= 0) Single<UiLayout>().Update();  // a window that is just being built
    return TweenTo({0, 1 - GetScrollPosition(dataIndex)}, seconds);
}

Object* ListView::FindRow(int dataIndex) const {
    auto found = std::ranges::find(_shown, dataIndex, &Shown::index);
    return found == _shown.end() ? nullptr : found->row;
}

bool ListView::FollowLayout() {
    bool hasMoved = ScrollView::FollowLayout();
    return ShowRows() || hasMoved;
}

bool ListView::ShowRows() {
    if (_rowHeight <= 0) return false;
    constexpr float rounding = 0.5f;  // so much of a row cannot be seen
    float top = std::clamp(content->position.y, 0.0f, Excess().y), bottom = top + Box()->Height();
    int first = static_cast<int>((top + gap + rounding) / Step());
    int end = std::min(static_cast<int>(std::ceil((bottom - rounding) / Step())), _count);
    bool hasChanged = std::exchange(_isOld, false) ? HideRows(0, 0) : HideRows(first, end);
    for (int index = first; index < end; ++index) {
        if (FindRow(index)) continue;
        ShowRow(index);
        hasChanged = true;
    }
    return hasChanged;
}

// All but these.
bool ListView::HideRows(int first, int end) {
    return std::erase_if(_shown, [&](const Shown& shown) {
        if (shown.index >= first && shown.index < end) return false;
        shown.row->SetActive(false);
        _free.push_back(shown.row);
        return true;
    });
}

void ListView::ShowRow(int index) {
    if (_free.empty()) _free.push_back(&InstantiateCopy(*row, content->GetObject()));
    Object& shown = *_free.back();
    _free.pop_back();
    _shown.push_back({index, &shown});
    auto* rect = shown.Find<UiRect>();
    rect->anchorMin.y = rect->anchorMax.y = rect->pivot.y = 1;
    rect->position.y = -static_cast<float>(index) * Step();
    rect->size.y = _rowHeight;
    shown.SetActive(true);
    Guarded([&] { _delegate->GetCellView(shown, index); });
}
