#pragma once
#include "base/messenger.h"
#include "player/badges/notification_type.h"

// Tells whether a badge is on.
struct NotificationMessage {
    ::NotificationType NotificationType;
    bool IsShow = false;
};

// A badge in the tree. Parents and children are separate links that do not always agree: a change goes up by
// parents to the root, and then down by children.
struct BaseNotification {
    using enum NotificationType;

    ::NotificationType NotificationType = NONE;
    ::NotificationType ParentNotificationType = NONE;
    std::vector<::NotificationType> ChildNotificationTypes;
};

// The tree of badges (red dots). It stores no states: every question asks the features again.
//
// A feature joins the test for its badge in its registration function. A badge without a test is never shown.
class NotificationService {
public:
    using Test = std::function<bool()>;
    static void Join(NotificationType type, Test isShown);

    // Publishes the state of everything below the root that this kind hangs from. While the services start,
    // not all of them can be asked: each badge asks when it is first seen.
    static void PushNotification(NotificationType type);
    static bool GetShowNotification(NotificationType type);
    // True if one of the children is on.
    static bool GetChildNotification(NotificationType type);

private:
    static void ShowNotification(const BaseNotification& notification);

    std::map<NotificationType, Test> _tests;
};
