#pragma once
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// The content of the power toast: the change, and the power, which counts to its new value.
class ToastPowerItemUI : public Component {
public:
    Part<DrawGroup> group;
    Part<Label> powerTxt;
    Part<Label> changeTxt;
    Part<SpriteView> background;
    std::vector<Part<SpriteView>> arrows;

    void UpdateData(float current, float delta, bool isUp);

    FIELDS(group, powerTxt, changeTxt, background, arrows)

private:
    Tween _punch;
    Tween _powerTween;
};

// Shows each change of the hero's power for a moment. If another change follows soon, the toast stays longer.
class ActivityToastPower : public ActivityView {
public:
    Part<ToastPowerItemUI> item;

    Task<> Initialize(const Args& args) override;
    void ShowPower(const ShowPowerMessage& message);

    FIELDS(item)

private:
    void Show(bool fadesIn);

    float _lastPower = 0;
    bool _isShowing = false;
    Sequence _sequence;
};
