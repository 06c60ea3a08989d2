#pragma once
#include "base/messenger.h"
#include "player/badges/notification_type.h"

// Whether a badge shows now.
struct NotificationMessage {
    ::NotificationType NotificationType;
    bool IsShow = false;
};

// One kind of badge. Its parent and its children are two separate links, which do not always agree: a change
// climbs by parents to the root and is then told downwards by children.
struct BaseNotification {
    using enum NotificationType;

    ::NotificationType NotificationType = NONE;
    ::NotificationType ParentNotificationType = NONE;
    std::vector<::NotificationType> ChildNotificationTypes;
};

// The tree of red dots. Nothing is remembered: every question asks the features anew.
//
// A feature joins the test of its own badge in its registration function; a badge that nobody answers for
// never shows.
class NotificationService {
public:
    using Test = std::function<bool()>;
    static void Join(NotificationType type, Test isShown);

    // Publishes the state of everything below the root that this kind hangs from. While the services start,
    // not all of them can be asked: each badge asks when it is first seen.
    static void PushNotification(NotificationType type);
    static bool GetShowNotification(NotificationType type);
    // True when a child shows, asked in their order.
    static bool GetChildNotification(NotificationType type);

private:
    static void ShowNotification(const BaseNotification& notification);

    std::map<NotificationType, Test> _tests;
};
