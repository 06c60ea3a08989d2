#pragma once
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// What the power toast shows: the power counting up or down, and by how much.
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
    Tween _changeTween;
    Tween _powerTween;
};

// Shows each change of the hero's power for a moment; changes that follow soon keep it there.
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
