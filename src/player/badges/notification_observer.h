#pragma once
#include "engine/skeleton_view.h"
#include "player/badges/notification_service.h"
#include "player/unlock/ui_unlock_feature.h"

// Shows the state of one badge. It is updated even while its object is inactive. With a locked
// `uiUnlockFeature` it starts hidden, and asks for its state when the feature is unlocked.
class BaseNotificationObserver : public Component {
public:
    NotificationType notificationType = NotificationType::NONE;
    OptionalPart<UIUnlockFeature> uiUnlockFeature;
    bool isLateAwake = false;  // the owner sets the type and calls LateAwake()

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

// A figure that plays another animation while its badge is on.
class AnimNotificationObserver : public BaseNotificationObserver {
public:
    Part<SkeletonView> animTarget;
    std::string animNormal;
    std::string animNoti;

    FIELDS_BEYOND(BaseNotificationObserver, animTarget, animNormal, animNoti)

protected:
    void Show(bool isShown) override;
};
