#include "windows/dialogs/activity_confirm_noti.h"
#include "windows/dialogs/activity_toast_notification.h"
#include "windows/dialogs/modal_pop_up_confirm.h"
#include "windows/service/register_windows.h"

void RegisterDialogs() {
    ComponentTypes& types = Single<ComponentTypes>();
    types
        .Register<ModalPopUpConfirm, ActivityConfirmNoti, ToastNotificationItem, ActivityToastNotification>();
}
