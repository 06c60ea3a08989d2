#include "economy/rewards/preview_service.h"

#include "core/assets/path_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "economy/rewards/activity_preview_item.h"
#include "windows/service/ui_service.h"

namespace {

ActivityPreviewItem* Bubble() {
    return UIService::GetActivity<ActivityPreviewItem>(ActivityType::activity_preview_item,
                                                       UiConstant::ActivitiesNotification);
}

// Returns the key of the description for the bubble. It is empty for items that the bubble does not explain.
std::string BubbleKey(const ResourceItem& item) {
    if (IsBillet(item.ResourceType)) {
        return PathService::Fill(LocalizeConstant::PREVIEW, ToText(item.ResourceType));
    }
    switch (item.ResourceType) {
        case ResourceType::money:
            return PathService::Fill(LocalizeConstant::PREVIEW_MONEY,
                                     ToText(static_cast<MoneyType>(item.Id)));
        case ResourceType::blue_print_random:
            return PathService::Fill(LocalizeConstant::PREVIEW_MONEY, ToText(MoneyType::blueprint_random));
        case ResourceType::remove_ad: return std::string(LocalizeConstant::PREVIEW_REMOVE_ADS);
        case ResourceType::x2_speed:
            return std::string(item.Id == 3 ? LocalizeConstant::PREVIEW_X3_SPEED
                                            : LocalizeConstant::PREVIEW_X2_SPEED);
        case ResourceType::lucky_gem_bag: return std::string(LocalizeConstant::PREVIEW_LUCKY_GEM_BAG);
        case ResourceType::carnival_activity_point:
            return std::string(LocalizeConstant::CARNIVAL_ACTIVITY_POINT_DESCRIPTION);
        default: return "";
    }
}

void ShowItemPreview(std::string_view key, const ResourceItem& item, const UiRect& posItem) {
    if (ActivityPreviewItem* bubble = Bubble()) bubble->FillData(item, posItem, key);
}

// Nothing opens if the game does not have the window.
void OpenDetails(ModalType window, Args args) {
    if (!UIService::Exists(window)) return;
    UIService::OpenModalAsync(window, std::move(args), {.modalLayer = UiConstant::ModalPreview}).Forget();
}

}

void PreviewService::ShowPreview(const ResourceItem& item, const UiRect& posItem) {
    constexpr int weaponLevel = 2;
    if (item.ResourceType == ResourceType::weapon) {
        OpenDetails(ModalType::modal_info_item, Args(item.Id, weaponLevel, weaponLevel));
    } else if (item.ResourceType == ResourceType::pet) {
        OpenDetails(ModalType::modal_pet_preview, Args(item.Id));
    } else if (IsGear(item.ResourceType)) {
        GearData gear{.id = item.Id,
                      .gearType = GearUtils::GetGearTypeByResourceType(item.ResourceType),
                      .gearRarity = GearUtils::GetGearRarityByResourceRarity(item.Rarity),
                      .gearRarityValue = item.RarityValue};
        OpenDetails(ModalType::modal_gear_info, Args(gear));
    } else if (std::string key = BubbleKey(item); !key.empty()) {
        ShowItemPreview(key, item, posItem);
    }
}

void PreviewService::ShowPreview(std::string title, std::string description, const Sprite* icon,
                                 const UiRect& posItem, ResourceRarity rarity) {
    ActivityPreviewItem* bubble = Bubble();
    if (bubble) bubble->FillData(std::move(title), std::move(description), icon, posItem, rarity);
}

void PreviewService::ForceClosePreview() {
    if (ActivityPreviewItem* bubble = Bubble()) bubble->ForceClosePreview();
}

std::string PreviewService::GetContentPreview(ResourceType type, int resourceId, int value, ResourceRarity) {
    constexpr int secondsInHour = 3600;
    switch (type) {
        case ResourceType::bonus_ticket_dungeon:
            return Localized(LocalizeConstant::PREVIEW_BONUS_TICKET_DUNGEON, value);
        case ResourceType::skip_explore: return Localized(LocalizeConstant::PREVIEW_SKIP_EXPLORE);
        case ResourceType::bonus_time_afk_reward:
            return Localized(LocalizeConstant::PREVIEW_BONUS_TIME_AFK_REWARD, value / secondsInHour);
        case ResourceType::bonus_reward_explore:
            return Localized(LocalizeConstant::PREVIEW_BONUS_REWARD_EXPLORE, value);
        case ResourceType::bonus_money:
            return Localized(LocalizeConstant::PREVIEW_BONUS_MONEY,
                             LocalizeService::GetLocalizeResourceName(ResourceType::money, resourceId,
                                                                      ResourceRarity::common),
                             value);
        case ResourceType::mine_bonus_spirit_stone:
            return Localized(LocalizeConstant::PREVIEW_MINE_BONUS_SPIRIT_STONE, value);
        case ResourceType::mine_bonus_max_pick_axe:
            return Localized(LocalizeConstant::PREVIEW_MINE_BONUS_AXE, value);
        case ResourceType::mine_auto: return Localized(LocalizeConstant::PREVIEW_AUTO_MINE);
        default: return "";
    }
}
