#include "player/badges/notification_observer.h"

void BaseNotificationObserver::Created() {
    if (!isLateAwake) LateAwake();
}

void BaseNotificationObserver::LateAwake() {
    WorldMessenger::Listen<NotificationMessage>(*this, &BaseNotificationObserver::Handle);
    if (uiUnlockFeature) {
        uiUnlockFeature->onUnlock.Listen(*this, [this] { CheckShowNotification(); });
    }
    // If the lock is already hidden, onUnlock will not be raised any more.
    bool isLocked = uiUnlockFeature && uiUnlockFeature->GetObject().IsActiveSelf();
    if (isLocked) {
        Show(false);
    } else {
        CheckShowNotification();
    }
}

void BaseNotificationObserver::Handle(const NotificationMessage& message) {
    if (message.NotificationType == notificationType) Show(message.IsShow);
}

void AnimNotificationObserver::Show(bool isShown) {
    animTarget->Play(0, isShown ? animNoti : animNormal, true);
}
