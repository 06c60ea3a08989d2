#include "ui/list_view.h"

#include "base/log.h"

void ListView::Reload(float scrollPosition) {
    float usual = 0;  // height of the template's row, measured when needed
    _tops = {0};
    for (int index = 0, count = _delegate->GetNumberOfCells(); index < count; ++index) {
        float height = _delegate->GetCellViewSize(index);
        if (height <= 0) {
            if (usual <= 0) usual = row->Find<UiRect>()->WantedSize({Box()->Width(), 0}).y;
            if (usual <= 0) throw std::logic_error(GetObject().Name() + ": its rows have no height");
            height = usual;
        }
        _tops.push_back(_tops.back() + height + gap);
    }
    content->size.y = std::max(_tops.back() - gap, 0.0f);
    _isOld = true;
    SetScrollPosition(scrollPosition);
}

Vector2 ListView::Excess() const { return {0, std::max(content->size.y - Box()->Height(), 0.0f)}; }

float ListView::GetScrollPosition(int dataIndex) const {
    float excess = Excess().y;
    int index = std::clamp(dataIndex, 0, static_cast<int>(_tops.size()) - 1);
    return excess > 0 ? std::min(_tops[index] / excess, 1.0f) : 0;
}

Tween ListView::JumpToDataIndex(int dataIndex, float seconds) {
    if (Box()->Height() <= 0) Single<UiLayout>().Update();  // a window has no size while it is built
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
    constexpr float rounding = 0.5f;  // a row that shows no more than this is not in view
    float top = std::clamp(content->position.y, 0.0f, Excess().y), bottom = top + Box()->Height();
    int count = static_cast<int>(_tops.size()) - 1, first = 0;
    while (first < count && _tops[first + 1] - gap <= top + rounding) ++first;
    int end = first;
    while (end < count && _tops[end] < bottom - rounding) ++end;
    bool hasChanged = std::exchange(_isOld, false) ? HideRows(0, 0) : HideRows(first, end);
    for (int index = first; index < end; ++index) {
        if (FindRow(index)) continue;
        ShowRow(index);
        hasChanged = true;
    }
    return hasChanged;
}

// Hides all rows except those from `first` to before `end`. Returns whether there were any.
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
    // Draws the row over those before it, whichever index it had until now.
    shown.SetSiblingIndex(content->GetObject().Children().size());
    size_t place = shown.SiblingIndex();
    for (const Shown& other : _shown) {
        if (other.index > index) place = std::min(place, other.row->SiblingIndex());
    }
    shown.SetSiblingIndex(place);
    _shown.push_back({index, &shown});
    auto* rect = shown.Find<UiRect>();
    rect->anchorMin.y = rect->anchorMax.y = rect->pivot.y = 1;
    rect->position.y = -_tops[index];
    rect->size.y = Height(index);
    shown.SetActive(true);
    Guarded([&] { _delegate->GetCellView(shown, index); });
}
