#include "player/badges/notification_service.h"

#include "base/messenger.h"
#include "player/save/player_service.h"

namespace {

using enum NotificationType;

// Type, parent, children. ENERGY and AFK_REWARD are children of CAMPAIGN, but do not have it as their parent.
const std::vector<BaseNotification> NOTIFICATIONS = {
    {SKILL, NONE, {}},
    {DUNGEON, NONE, {DUNGEON_RELIC, DUNGEON_DEATH_COIN, DUNGEON_PET}},
    {EQUIPMENT, NONE, {GEAR, RELIC, PET}},
    {TRAIT, NONE, {}},
    {RELIC, EQUIPMENT, {}},
    {HERO, NONE, {}},
    {SHOP, NONE, {SHOP_CHEST, SHOP_CURRENCY}},
    {DUNGEON_DEATH_COIN, DUNGEON, {}},
    {DUNGEON_GEM, NONE, {}},
    {DUNGEON_RELIC, DUNGEON, {}},
    {DUNGEON_TRAIT, DUNGEON, {}},
    {GEAR, EQUIPMENT, {GEAR_ARMOR_SLOT, GEAR_CHARM_SLOT, GEAR_HELMET_SLOT, GEAR_SPELL_BOOK_SLOT}},
    {GEAR_HELMET_SLOT, GEAR, {}},
    {GEAR_ARMOR_SLOT, GEAR, {}},
    {GEAR_CHARM_SLOT, GEAR, {}},
    {GEAR_SPELL_BOOK_SLOT, GEAR, {}},
    {COLLECTION, CAMPAIGN, {COLLECTION_WEAPON}},
    {COLLECTION_WEAPON, COLLECTION, {}},
    {QUEST, CAMPAIGN, {DAILY_QUEST, WEEKLY_QUEST}},
    {DAILY_QUEST, CAMPAIGN, {}},
    {WEEKLY_QUEST, QUEST, {}},
    {FIRST_REWARD, CAMPAIGN, {}},
    {ENERGY, NONE, {ENERGY_ADS, ENERGY_DAILY}},
    {ENERGY_ADS, ENERGY, {}},
    {ENERGY_DAILY, ENERGY, {}},
    {FUNDING, CAMPAIGN, {FUNDING_CAMPAIGN, FUNDING_TRAIT, FUNDING_RELIC}},
    {FUNDING_CAMPAIGN, FUNDING, {}},
    {FUNDING_TRAIT, FUNDING, {}},
    {FUNDING_RELIC, FUNDING, {}},
    {AFK_REWARD, NONE, {}},
    {VIP_CARD, CAMPAIGN, {VIP_CARD_DAILY, VIP_CARD_MONTHLY, VIP_CARD_MINE, VIP_CARD_LIFETIME}},
    {CAMPAIGN,
     NONE,
     {QUEST, VIP_CARD, COLLECTION, ENERGY, AFK_REWARD, FUNDING, FIRST_REWARD, ENDLESS_SALE,
      SEVEN_DAYS_CARNIVAL, CHALLENGE, DAILY_QUEST}},
    {VIP_CARD_DAILY, VIP_CARD, {}},
    {VIP_CARD_MONTHLY, VIP_CARD, {}},
    {VIP_CARD_LIFETIME, VIP_CARD, {}},
    {ENDLESS_SALE, CAMPAIGN, {}},
    {SETTING, MENU, {COMMUNITY}},
    {COMMUNITY, SETTING, {}},
    {SHOP_CHEST, SHOP, {SPECIAL_CHEST}},
    {SHOP_CURRENCY, SHOP, {}},
    {SPECIAL_CHEST, SHOP_CHEST, {}},
    {TOWER, CHALLENGE, {}},
    {DUNGEON_PET, DUNGEON, {}},
    {MENU, NONE, {SETTING, DAILY_REWARD}},
    {DAILY_REWARD, MENU, {}},
    {PET, EQUIPMENT, {PET_LIST, PET_SUMMON}},
    {PET_LIST, PET, {}},
    {PET_SUMMON, PET, {}},
    {SEVEN_DAYS_CARNIVAL, CAMPAIGN, {}},
    {MINE, CHALLENGE, {LUCKY_CART}},
    {CHALLENGE, CAMPAIGN, {MINE, TOWER}},
    {LUCKY_CART, MINE, {}},
    {VIP_CARD_MINE, VIP_CARD, {}},
};

// The types are numbered from 1, in the order above.
const BaseNotification* Find(NotificationType type) {
    auto place = static_cast<size_t>(ToNumber(type) - 1);
    return place < NOTIFICATIONS.size() ? &NOTIFICATIONS[place] : nullptr;
}

}

void NotificationService::Join(NotificationType type, Test isShown) {
    Single<NotificationService>()._tests[type] = std::move(isShown);
}

bool NotificationService::GetShowNotification(NotificationType type) {
    const auto& tests = Single<NotificationService>()._tests;
    auto test = tests.find(type);
    return test != tests.end() && test->second();
}

bool NotificationService::GetChildNotification(NotificationType type) {
    const BaseNotification* notification = Find(type);
    return notification && std::ranges::any_of(notification->ChildNotificationTypes, GetShowNotification);
}

void NotificationService::PushNotification(NotificationType type) {
    const BaseNotification* notification = Find(type);
    if (!notification || PlayerService::IsStarting()) return;
    while (notification->ParentNotificationType != NONE)
        notification = Find(notification->ParentNotificationType);
    ShowNotification(*notification);
}

void NotificationService::ShowNotification(const BaseNotification& notification) {
    NotificationType type = notification.NotificationType;
    WorldMessenger::Pub(NotificationMessage{type, GetShowNotification(type)});
    for (NotificationType child : notification.ChildNotificationTypes) ShowNotification(*Find(child));
}
