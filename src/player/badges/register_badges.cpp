#include "player/badges/notification_observer.h"
#include "player/badges/notification_service.h"
#include "player/unlock/unlock_feature_service.h"

namespace {

using enum NotificationType;

bool IsAnyShown(std::initializer_list<NotificationType> types) {
    return std::ranges::any_of(types, NotificationService::GetShowNotification);
}

}

void RegisterBadges() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<NotificationObserver, AnimNotificationObserver>();

    auto isOpen = [](FeatureType feature) {
        return PlayerService::UnlockFeatureService().IsUnlocked(feature);
    };
    NotificationService::Join(EQUIPMENT, [=] {
        return isOpen(FeatureType::gear) && NotificationService::GetChildNotification(EQUIPMENT);
    });
    NotificationService::Join(
        PET, [=] { return isOpen(FeatureType::pet) && NotificationService::GetChildNotification(PET); });
    for (NotificationType menu : {MENU, SETTING}) {
        NotificationService::Join(menu, [menu] { return NotificationService::GetChildNotification(menu); });
    }
    NotificationService::Join(CHALLENGE, [] { return IsAnyShown({TOWER, MINE}); });
    // Leaves out the carnival and the weekly quests, although they are below this badge.
    NotificationService::Join(CAMPAIGN, [] {
        return IsAnyShown({VIP_CARD, COLLECTION, ENERGY_ADS, ENERGY_DAILY, FIRST_REWARD, AFK_REWARD, FUNDING,
                           ENDLESS_SALE, DAILY_QUEST, TOWER, MINE});
    });
}
