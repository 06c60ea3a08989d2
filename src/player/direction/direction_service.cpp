#include "player/direction/direction_service.h"

#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

struct Destination {
    DirectionType direction;
    std::optional<FeatureType> feature;  // must be unlocked
    std::variant<SheetType, ModalType, ActivityType> window;
};

constexpr Destination DESTINATIONS[] = {
    {DirectionType::equipment, FeatureType::gear, SheetType::sheet_equipment},
    {DirectionType::skill, FeatureType::uprgade_stat, SheetType::sheet_skill},
    {DirectionType::dungeon, FeatureType::dungeon_coin, ModalType::modal_dungeon},
    {DirectionType::shop, FeatureType::shop, SheetType::sheet_shop},
    {DirectionType::explore, FeatureType::explore, ModalType::modal_explore},
    {DirectionType::campaign, {}, SheetType::sheet_campaign},
    {DirectionType::tower, FeatureType::tower, ActivityType::activity_tower},
    {DirectionType::pet, FeatureType::pet, ModalType::modal_pet},
    {DirectionType::hero, FeatureType::hero, SheetType::sheet_change_hero},
    {DirectionType::mine, FeatureType::pet_build, ModalType::modal_mine},
    {DirectionType::lucky_cart, FeatureType::pet_build, ModalType::modal_lucky_cart}};

const Destination* Find(DirectionType direction) {
    auto found = std::ranges::find(DESTINATIONS, direction, &Destination::direction);
    return found == std::end(DESTINATIONS) ? nullptr : found;
}

void Open(ModalType modal, int targetId) {
    Args args;
    if (modal == ModalType::modal_pet) {
        args = Args(targetId < 0 ? SheetType::sheet_pet_summon : static_cast<SheetType>(targetId));
    }
    UIService::OpenModalAsync(modal, std::move(args), {.playAnimation = modal != ModalType::modal_dungeon})
        .Forget();
}

void Open(ActivityType activity, int) { UIService::OpenActivity(activity).Forget(); }

void Open(SheetType sheet, int targetId) {
    if (sheet == SheetType::sheet_shop) {
        WorldMessenger::Pub(GoToShopSheetMessage{sheet, static_cast<ShopTarget>(targetId)});
    } else {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{sheet});
    }
}

}

bool DirectionService::Exists(DirectionType directionType) {
    const Destination* destination = Find(directionType);
    return destination &&
           std::visit([](auto window) { return UIService::Exists(window); }, destination->window);
}

bool DirectionService::IsUnlocked(DirectionType directionType) {
    const Destination* destination = Find(directionType);
    return !destination || !destination->feature ||
           PlayerService::UnlockFeatureService().IsUnlocked(*destination->feature);
}

bool DirectionService::IsUnlockDirection(DirectionType directionType, const UiRect* tapped) {
    if (IsUnlocked(directionType)) return true;
    FeatureType feature = *Find(directionType)->feature;
    UIService::ShowRefusal(PlayerService::UnlockFeatureService().GetConditionDescription(feature), tapped);
    return false;
}

void DirectionService::GoToFeature(DirectionType directionType, int targetId) {
    const Destination* destination = Find(directionType);
    if (!destination) return;
    std::visit([targetId](auto window) { Open(window, targetId); }, destination->window);
}
