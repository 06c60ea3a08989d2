#include "economy/money/modal_not_enough_resource.h"
#include "lobby/shop/activity_not_enough_resource.h"
#include "windows/dialogs/activity_confirm_noti.h"
#include "windows/dialogs/activity_toast_notification.h"
#include "windows/dialogs/modal_pop_up_confirm.h"
#include "windows/service/register_windows.h"

void RegisterDialogs() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<ModalPopUpConfirm, ActivityConfirmNoti, ModalNotEnoughResource, ActivityNotEnoughResource,
                   NotEnoughItemReward, SuppliesPackUI, DirectionItemUI, ToastNotificationItem,
                   ActivityToastNotification>();
}
