#pragma once
#include "base/task.h"
#include "game/resource/resource_item.h"
#include "game/windows/notification_type.h"

struct ShowToastMessage {
    std::string Content;
};

// What the window framework does for the rest of the game. It joins its calls when it starts; a call that
// nobody joined shows nothing.
struct WindowCalls {
    std::function<Task<>(const std::vector<ResourceItem>& rewards)> ShowRewards;
    std::function<void(MoneyType moneyType)> OpenActivityNotEnoughResource;
    std::function<void(float power)> ShowToastPowerChange;
    std::function<void(NotificationType notificationType)> PushNotification;
    std::function<void(ResourceType type, int targetId)> SetupFlyReward;
    std::function<Task<>()> OpenLogViewer;  // does nothing when one is open
};

// The door to the windows for the services.
class UIService {
public:
    static void ShowToastNotification(std::string content);
    static void ShowLogicCodePopup(int logicCode);

    // Ends when the window is open.
    static Task<> ShowRewards(std::vector<ResourceItem> rewards);
    static void ShowReward(const ResourceItem& reward);
    static void OpenActivityNotEnoughResource(MoneyType moneyType);
    static void ShowToastPowerChange(float power);
    static Task<> OpenLogViewer();
};

class NotificationService {
public:
    // Looks again whether this badge and the ones above it show.
    static void PushNotification(NotificationType notificationType);
};

class FlyRewardService {
public:
    // Prepares the widget that the icons of a reward fly to, before the balance changes.
    static void SetupFlyReward(ResourceType type, int targetId);
};
