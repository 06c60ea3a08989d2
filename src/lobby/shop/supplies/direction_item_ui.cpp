#include "lobby/shop/supplies/direction_item_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "player/direction/direction_service.h"
#include "windows/service/ui_service.h"

namespace {

std::string IconOf(DirectionType direction) {
    switch (direction) {
        case DirectionType::equipment: return "icon_gear";
        case DirectionType::tower: return "icon_challenge";
        default: return "icon_" + ToText(direction);
    }
}

std::string NameKeyOf(DirectionType direction) {
    switch (direction) {
        case DirectionType::dungeon: return "dungeon_name";
        case DirectionType::shop: return "shop_title";
        default: return ToText(direction);
    }
}

// Takes a copy of the data: the button is destroyed with its window while this function runs.
Task<> OnClickedDirection(DirectionConfig config) {
    if (!DirectionService::IsUnlockDirection(config.directionType)) co_return;
    UIService::HideActivity(ActivityType::activity_not_enough_resource, false).Forget();
    co_await UIService::CloseAllModalsAsync();
    co_await UIService::CloseAllActivitiesAsync();
    DirectionService::GoToFeature(config.directionType, config.targetDirection);
}

}

void DirectionItemUI::Created() {
    directionBtn->onClick.Listen(*this, [this] { OnClickedDirection(_config).Forget(); });
}

void DirectionItemUI::Initialize(const DirectionConfig& config) {
    _config = config;
    featureIcon->sprite =
        LoadSpriteService::LoadSprite(IconOf(config.directionType), PathConstants::ICON_LOBBY_ATLAS);
    featureName->SetText(Localized(NameKeyOf(config.directionType)));
    constexpr float faint = 0.6f;
    bool isUnlocked = DirectionService::IsUnlocked(config.directionType);
    featureIcon->color.a = isUnlocked ? 1 : faint;
    directionBtn->SetSprite(isUnlocked);
    lockObj->SetActive(!isUnlocked);
}
