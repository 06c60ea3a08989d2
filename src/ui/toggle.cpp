#include "ui/toggle.h"

void Toggle::Bind() {
    Button::Bind();
    _group = GetObject().FindInParents<ToggleGroup>();
    if (_group) {
        std::erase(_group->_toggles, Handle<Toggle>());  // toggles that were destroyed
        _group->_toggles.emplace_back(this);
    }
    if (mark) mark->SetActive(_isOn);
}

void Toggle::Press() {
    bool isLast = _group && _isOn && !_group->canBeOff;
    if (!isLast) SetIsOn(!_isOn);
    Button::Press();
}

void Toggle::SetIsOn(bool isOn) {
    if (isOn == _isOn) return;
    Toggle* before = isOn && _group ? _group->Chosen() : nullptr;
    if (before) before->Change(false);
    Change(isOn);
}

void Toggle::Change(bool isOn) {
    _isOn = isOn;
    if (mark) mark->SetActive(isOn);
    onValueChanged.Raise(isOn);
}

Toggle* ToggleGroup::Chosen() const {
    auto isOn = [](const Handle<Toggle>& toggle) { return toggle && toggle->IsOn(); };
    auto found = std::ranges::find_if(_toggles, isOn);
    return found == _toggles.end() ? nullptr : found->Get();
}
