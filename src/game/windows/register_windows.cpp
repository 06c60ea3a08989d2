#include "game/windows/register_windows.h"

#include "game/core/localize_service.h"
#include "game/unlock/ui_unlock_feature.h"
#include "game/windows/behaviours/auto_hide.h"
#include "game/windows/buttons/close_buttons.h"
#include "game/windows/buttons/menu_button_ui.h"
#include "game/windows/buttons/spend_button_ui.h"
#include "game/windows/notification/notification_observer.h"
#include "game/windows/overlays/activity_stop_touch_screen.h"
#include "game/windows/overlays/activity_touch_effect.h"
#include "game/windows/overlays/activity_transition.h"
#include "game/windows/ui_controller.h"

namespace {

// Layouts name their texts by key.
struct LocalizedTexts : TextSource {
    std::string Find(const std::string& key) const override {
        return LocalizeService::GetLocalizedString(key);
    }
};

}

void RegisterWindows() {
    Game::Current().Provide<TextSource>(std::make_unique<LocalizedTexts>());

    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<UIController>("UIController");
    types.Register<ActivityStopTouchScreen>("ActivityStopTouchScreen");
    types.Register<ActivityTouchEffect>("ActivityTouchEffect");
    types.Register<ActivityTransition>("ActivityTransition");
    types.Register<CloudTransitionEffect>("CloudTransitionEffect");
    types.Register<AutoHideObject>("AutoHideObject");
    types.Register<HideMe>("HideMe");
    types.Register<BaseButtonUI>("BaseButtonUI");
    types.Register<SpendButtonUI>("SpendButtonUI");
    types.Register<MenuButtonUI>("MenuButtonUI");
    types.Register<CloseModalButtonUI>("CloseModalButtonUI");
    types.Register<CloseActivityButtonUI>("CloseActivityButtonUI");
    types.Register<NotificationObserver>("NotificationObserver");
    types.Register<AnimNotificationObserver>("AnimNotificationObserver");
    types.Register<UIUnlockFeature>("UIUnlockFeature");

    RegisterNotifications();
}
