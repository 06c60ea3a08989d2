#pragma once
#include "engine/skeleton_view.h"
#include "player/badges/notification_service.h"
#include "player/unlock/ui_unlock_feature.h"

// Follows the state of one badge, also while it is hidden itself. Below the lock of a feature it waits until
// that opens, and shows nothing before.
class BaseNotificationObserver : public Component {
public:
    NotificationType notificationType = NotificationType::NONE;
    OptionalPart<UIUnlockFeature> uiUnlockFeature;
    bool isLateAwake = false;  // the owner sets the kind and starts it

    void LateAwake();
    void SetNotificationType(NotificationType type) { notificationType = type; }
    void CheckShowNotification() { Show(NotificationService::GetShowNotification(notificationType)); }
    void Handle(const NotificationMessage& message);

    void Created() override;

    FIELDS(notificationType, uiUnlockFeature, isLateAwake)

protected:
    virtual void Show(bool isShown) = 0;
};

// The red dot.
class NotificationObserver : public BaseNotificationObserver {
public:
    Part<Object> notiObject;

    FIELDS_BEYOND(BaseNotificationObserver, notiObject)

protected:
    void Show(bool isShown) override { notiObject->SetActive(isShown); }
};

// A figure that moves in another way while there is something to fetch.
class AnimNotificationObserver : public BaseNotificationObserver {
public:
    Part<SkeletonView> animTarget;
    std::string animNormal;
    std::string animNoti;

    FIELDS_BEYOND(BaseNotificationObserver, animTarget, animNormal, animNoti)

protected:
    void Show(bool isShown) override;
};
