#pragma once
#include "core/assets/auto_hide.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"

// A small burst wherever the player's finger comes down.
class ActivityTouchEffect : public ActivityView {
public:
    Part<AutoHideObject> touchEffect;  // hidden; copied as often as bursts run at the same time

    void Update(float seconds) override;

    FIELDS(touchEffect)

private:
    void Show(Vector2 position);

    WidgetList<AutoHideObject> _allEffects;
};
