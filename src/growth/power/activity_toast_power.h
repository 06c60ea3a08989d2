#pragma once
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// What the power toast shows: by how much the power has changed, and the power on its way there.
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
