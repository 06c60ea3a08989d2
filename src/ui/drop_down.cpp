#include "ui/drop_down.h"

void DropDown::SetOptions(std::vector<std::string> options) {
    Close();
    _options = std::move(options);
    _value = 0;
    chosen->SetText(Text());
}

void DropDown::SetValue(int value) {
    if (value == _value || value < 0 || value >= GetNumberOfCells()) return;
    _value = value;
    chosen->SetText(Text());
    onValueChanged.Raise(value);
}

void DropDown::GetCellView(Object& row, int dataIndex) {
    row.FindInChildren<Label>()->SetText(_options[dataIndex]);
    row.Find<Button>()->onClick.Listen(*this, [this, dataIndex] {
        Close();
        SetValue(dataIndex);
    });
}

void DropDown::Press() {
    Button::Press();
    if (!_options.empty()) Open();
}

void DropDown::Open() {
    Object& root = GetObject().FindInParents<UiRoot>()->GetObject();
    Object& cover = root.InScene().Create("drop_down", &root);
    _open = cover;
    cover.Add<UiRect>().fillsScreen = true;
    auto& group = cover.Add<DrawGroup>();
    group.hasOrder = true;
    group.order = std::numeric_limits<int>::max();
    cover.Add<Button>().onClick.Listen(*this, [this] { Close(); });

    auto& opened = *InstantiateCopy(list->GetObject(), cover).Find<ListView>();
    opened.SetDelegate(*this);
    opened.GetObject().SetActive(true);
    opened.Reload();
    auto& rect = *opened.GetObject().Find<UiRect>();
    Rect own = Box()->WorldBox();
    rect.size = {own.width, std::min(rect.size.y, opened.content->size.y)};
    rect.SetAnchor(AnchorPreset::BottomLeft);
    bool hasRoomBelow = own.y >= rect.size.y;
    rect.position = {own.x - Single<Screen>().Bounds().x, hasRoomBelow ? own.y - rect.size.y : own.Top()};
}

void DropDown::Close() {
    if (_open) _open->Destroy();
}
