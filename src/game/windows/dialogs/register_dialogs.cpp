#include "game/windows/dialogs/activity_confirm_noti.h"
#include "game/windows/dialogs/activity_not_enough_resource.h"
#include "game/windows/dialogs/activity_toast_notification.h"
#include "game/windows/dialogs/modal_not_enough_resource.h"
#include "game/windows/dialogs/modal_pop_up_confirm.h"
#include "game/windows/register_windows.h"

void RegisterDialogs() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ModalPopUpConfirm, ActivityConfirmNoti, ModalNotEnoughResource, ActivityNotEnoughResource,
                   NotEnoughItemReward, SuppliesPackUI, DirectionItemUI, ToastNotificationItem,
                   ActivityToastNotification>();
}
