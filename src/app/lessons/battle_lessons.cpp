#include "app/lessons/lesson_places.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/ad_offers.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/speed/speed_windows.h"
#include "modes/speed/x2_speed_service.h"

// The lessons during battles: faster battles, and the slot that keeps a weapon.

namespace {

using Row = LessonKind::Row;
using Places = LessonPlaces;

// ---- speed ----

bool HasSpeed() { return PlayerService::X2SpeedService().IsDoneTut(); }

// Only while the player packs the bag: no monster attacks behind the dark overlay.
Aim SpeedButton(Row) {
    if (!Single<GameplayModeController>().CanMerge()) return {};
    const auto* screen = UIService::GetScreen<ScreenCampaign>(ScreenType::screen_campaign);
    return {screen ? screen->speedButton->Find<UiRect>() : nullptr, true};
}

Aim FreeSpeed(Row row) {
    const auto* window = UIService::GetModal<ModalX2PackUI>(ModalType::modal_x2_pack);
    if (!window) return SpeedButton(row);
    return {.target = &*window->x2SpeedFreePos, .hand = &*window->posBtnFree};
}

// ---- the save slot ----

const CampaignService& Campaign() { return PlayerService::CampaignService(); }

bool KnowsSlot() {
    return Campaign().IsUnlockSaveSlot() ||
           Campaign().HasReachLevelAndWave(SaveSlotCampaign::LEVEL, SaveSlotCampaign::WAVE + 1);
}

bool IsPackingInWave(Row row) {
    return Campaign().IsInLevelAndWave(row.targetId, row.requireId) &&
           Single<GameplayModeController>().CanMerge();
}

// Shows how to drag a weapon to the slot: one that can be merged with a weapon in the bag, otherwise any
// weapon outside the bag.
Aim Slot(Row) {
    Handle<ItemGridCampaign> bag = Campaign().itemGrid;
    if (!bag || !Single<GameplayModeController>().CanMerge() || bag->GetWeaponUnused().empty()) return {};
    const std::vector<InventoryItem*>& waiting = bag->GetWeaponUnused();
    auto hasTwin = [&](const InventoryItem* item) {
        return std::ranges::any_of(bag->WeaponsInBag(), [&](auto* other) { return item->CanMerge(*other); });
    };
    auto twin = std::ranges::find_if(waiting, hasTwin);
    const InventoryItem* item = twin == waiting.end() ? waiting.front() : *twin;
    return {.target = Places::Of(*bag->_saveSlotCampaign), .isWay = true, .dragged = item->GetObject()};
}

Aim SlotOffer(Row row) {
    const auto* window = UIService::GetModal<ModalSaveSlotAds>(ModalType::modal_save_slot_ads);
    if (!window) return Slot(row);
    return {.target = &*window->mainContent, .hand = Places::Of(*window->confirmBtn)};
}

}

LessonKinds BattleLessons() {
    using enum TutorialType;
    using enum TutorialHandDirection;
    LessonKinds kinds;
    kinds[open_screen_campaign] = {.isDone = Places::IsOnTop(ScreenType::screen_campaign)};
    kinds[click_x2_speed] = {.aim = SpeedButton,
                             .isDone = Places::IsOpen(ModalType::modal_x2_pack),
                             .isKnown = HasSpeed,
                             .hand = left_up};
    kinds[active_x2_speed] = {
        .aim = FreeSpeed, .isKnown = HasSpeed, .hand = right_up, .board = BoardPosition::bottom};
    kinds[reach_way_campaign] = {.isDone = IsPackingInWave, .isKnown = KnowsSlot};
    kinds[click_campaign_save_slot] = {
        .aim = Slot, .isDone = Places::IsOpen(ModalType::modal_save_slot_ads), .isKnown = KnowsSlot};
    kinds[click_unlock_save_slot] = {.aim = SlotOffer, .isKnown = KnowsSlot, .hand = right_up};
    for (auto& [type, kind] : kinds) kind.isForBattle = true;
    return kinds;
}
