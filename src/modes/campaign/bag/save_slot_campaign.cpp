#include "modes/campaign/bag/save_slot_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/bag/bag_messages.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"
#include "words/ad_types.h"
#include "words/feature_calls.h"

void SaveSlotCampaign::Created() {
    btnUnlock->onClick.Listen(*this, [this] { ShowUnlockModal(); });
    WorldMessenger::Listen<UnlockSaveSLot>(*this, &SaveSlotCampaign::UnlockSaveSlot);
    WorldMessenger::Listen<ShowInventoryAfterOpenChestMessage>(*this, &SaveSlotCampaign::CheckShowSaveSlot);
}

void SaveSlotCampaign::InitCampaign() {
    CheckShowSaveSlot();
    lockSaveSlot->SetActive(!Single<CampaignService>().IsUnlockSaveSlot());
}

void SaveSlotCampaign::CheckShowSaveSlot() {
    const CampaignService& campaign = Single<CampaignService>();
    content->SetActive(campaign.GetLevelPassMax() > LEVEL || campaign.HasReachLevelAndWave(LEVEL, WAVE));
}

// ---- its lock ----

void SaveSlotCampaign::ShowUnlockModal() const {
    const CampaignService& campaign = Single<CampaignService>();
    if (campaign.IsUnlockSaveSlot() || !Single<GameplayModeController>().CanMerge()) return;
    // It is free of charge in the tutorial.
    bool isTutorial = campaign.IsInLevelAndWave(LEVEL, WAVE) &&
                      !Single<FeatureCalls>().IsTutorialDone(TutorialFeatureType::save_slot_tutorial);
    UIService::OpenModalAsync(ModalType::modal_save_slot_ads, Args(isTutorial)).Forget();
}

void SaveSlotCampaign::UnlockSaveSlot() {
    Single<CampaignService>().SetIsUnlockSaveSlot(true);
    lockSaveSlot->SetActive(false);
    Handle<InventoryItem> item = std::exchange(_prepareItemForUnlock, {});
    if (!item || !item->IsWaiting) return;
    WorldMessenger::Pub(GrabItemMessage{item.Get()});
    AddItem(*item);
}

// ---- its item ----

// An extra item moves to the slot only after its video. Until then the slot keeps its item, because the
// player may quit during the video.
bool SaveSlotCampaign::Drop(const PointerEvent&, Object& dragged) {
    auto* item = dragged.Find<InventoryItem>();
    bool canDrop = item && item->IsDragging() && Single<GameplayModeController>().CanMerge();
    if (!canDrop || !content->IsActive()) return false;
    if (!Single<CampaignService>().IsUnlockSaveSlot()) {
        _prepareItemForUnlock = item;
        ShowUnlockModal();
        return false;
    }
    if (!item->IsExtraItem || (_item && _item->CanMerge(*item))) {
        AddItem(*item);
        return true;
    }
    item->AskForVideo([this, item](bool isWatched) {
        if (!isWatched) return;
        WorldMessenger::Pub(GrabItemMessage{item});
        AddItem(*item);
        item->UnlockExtraItem(true);
        FirebaseTracker::LogBattleAd(Single<CampaignService>().CurrentLevel(),
                                     ToText(AdPlacementType::save_slot_campaign),
                                     fmt::format("{}_{}", item->ID(), item->level));
    });
    return true;
}

// The item becomes small enough for the slot, also a long one.
void SaveSlotCampaign::AddItem(InventoryItem& item) {
    constexpr float largest = 0.7f, seconds = 0.4f;
    constexpr Vector2 rim{44, 44};
    if (_item && _item->CanMerge(item)) return _item->MergeItem(item);
    if (_item) WorldMessenger::Pub(UnusedItemMessage{_item});
    _item = &item;
    item.IsSaveSlot = true;
    item.StandUpright();
    item.GetObject().SetParent(*posSave);
    item.GetObject().SetPosition({});
    Vector2 room = Box()->size - rim;
    float size = std::min({largest, room.x / (static_cast<float>(item.Width()) * InventoryItem::CELL),
                           room.y / (static_cast<float>(item.Height()) * InventoryItem::CELL)});
    TweenScale(item.GetObject(), {size, size}, seconds);
    item.Look().ShowAnimHover();
    WorldMessenger::Pub(AddSaveSLot{&item});
}

void SaveSlotCampaign::RemoveItem(InventoryItem& item) {
    if (_item != &item) return;
    _item = nullptr;
    item.IsSaveSlot = false;
    Single<Tweens>().KillAll(item.GetObject());  // it may still be shrinking to fit the slot
    item.Look().Rest();
}
