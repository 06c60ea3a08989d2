#pragma once
#include "engine/skeleton_view.h"
#include "player/unlock/ui_unlock_feature.h"
#include "player/badges/notification_service.h"

// Follows the state of one badge, also while it is hidden itself. Below the lock of a feature it waits until
// that opens, and shows nothing before.
class BaseNotificationObserver : public Component {
public:
    NotificationType notificationType = NotificationType::NONE;
    Part<UIUnlockFeature> uiUnlockFeature;
    bool isLateAwake = false;  // the owner sets the kind and starts it

    void LateAwake();
    void SetNotificationType(NotificationType type) { notificationType = type; }
    void CheckShowNotification() { Show(NotificationService::GetShowNotification(notificationType)); }
    void Handle(const NotificationMessage& message);

    void Created() override;

    template <class F>
    void Fields(F& f) {
        f(notificationType, "notificationType");
        f(uiUnlockFeature, "uiUnlockFeature");
        f(isLateAwake, "isLateAwake");
    }

protected:
    virtual void Show(bool isShown) = 0;
};

// The red dot.
class NotificationObserver : public BaseNotificationObserver {
public:
    Part<Object> notiObject;

    template <class F>
    void Fields(F& f) {
        BaseNotificationObserver::Fields(f);
        f(notiObject, "notiObject");
    }

protected:
    void Show(bool isShown) override { notiObject->SetActive(isShown); }
};

// A figure that moves in another way while there is something to fetch.
class AnimNotificationObserver : public BaseNotificationObserver {
public:
    Part<SkeletonView> animTarget;
    std::string animNormal;
    std::string animNoti;

    template <class F>
    void Fields(F& f) {
        BaseNotificationObserver::Fields(f);
        f(animTarget, "animTarget");
        f(animNormal, "animNormal");
        f(animNoti, "animNoti");
    }

protected:
    void Show(bool isShown) override;
};
