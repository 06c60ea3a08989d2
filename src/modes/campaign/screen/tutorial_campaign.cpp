#include "modes/campaign/screen/tutorial_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/weapons/weapon_service.h"
#include "core/text/localize_service.h"
#include "modes/campaign/campaign_messages.h"
#include "player/tracking/apps_flyer_service.h"

void TutorialCampaign::Init(ItemGridCampaign& itemGrid) {
    _itemGrid = itemGrid;
    tutorials->SetActive(false);
    handTutorials->GetObject().SetActive(false);
    if (!_campaignService.IsLevelTutorial()) return;
    WorldMessenger::Listen<ShowInventoryAfterOpenChestMessage>(*this, &TutorialCampaign::OnItemsArrived);
    WorldMessenger::Listen<UsedItemMessage>(*this, &TutorialCampaign::OnItemPlaced);
    WorldMessenger::Listen<MergeItemMessage>(*this, [this] { OnMerged(); });
    WorldMessenger::Listen<StartBattleMessage>(*this, &TutorialCampaign::OnBattle);
    WorldMessenger::Listen<RerollItemMessage>(*this, &TutorialCampaign::OnReroll);
}

// ---- what the player does ----

void TutorialCampaign::OnItemsArrived() {
    constexpr std::array reports = {1, 4, 9, 10, 11, 12};  // number of the report for each wave
    int wave = _campaignService.CurrentWave();
    if (wave <= static_cast<int>(reports.size())) {
        FirebaseTracker::LogTutorial(reports[static_cast<size_t>(wave - 1)],
                                     fmt::format("enter_wave_{}", wave));
    }
    // After a revive or a restart the bag may be packed already: it holds more than the hero's own weapon.
    bool isPacked = _itemGrid->WeaponsInBag().size() > 1 || _itemGrid->GetWeaponUnused().empty();
    if (_campaignService.IsActiveTutorial1()) Enter(isPacked ? Step::Battle : Step::Place);
    if (!_campaignService.IsActiveTutorial2()) return;
    Enter(Step::Merge);
    FirebaseTracker::LogTutorial(5, "step_3");
}

void TutorialCampaign::OnItemPlaced() {
    if (_step == Step::Place || _step == Step::Battle) {
        FirebaseTracker::LogTutorial(2, fmt::format("step_1_{}", ++_step1ItemCount));
        Enter(Step::Battle);
    } else if (_campaignService.IsActiveTutorial2() && _step != Step::None) {
        FirebaseTracker::LogTutorial(6, "step_4");
        if (_step == Step::PlaceMerged) Enter(Step::Reroll);
    }
}

void TutorialCampaign::OnMerged() {
    if (_step == Step::PlaceMerged) Enter(Step::Reroll);
    if (_step == Step::Merge) Enter(Step::PlaceMerged);
}

void TutorialCampaign::OnBattle() {
    if (_step == Step::Battle) FirebaseTracker::LogTutorial(3, "step_2");
    if (_step == Step::Done && !std::exchange(_isClickBattleTutFinish, true)) {
        FirebaseTracker::LogTutorial(8, "step_6");
    }
    tutorials->SetActive(false);
}

void TutorialCampaign::OnReroll() {
    if (_step != Step::Reroll) return;
    FirebaseTracker::LogTutorial(7, "step_5");
    Enter(Step::Done);
    Single<AppsFlyerService>().LogEventCompleteFirstTutorial();
}

std::string_view TutorialCampaign::TextKeyOf(Step step) {
    static constexpr std::string_view keys[] = {
        "", "tutorial_place", "tutorial_battle", "tutorial_merge", "tutorial_place", "tutorial_reroll"};
    return keys[static_cast<size_t>(step)];
}

void TutorialCampaign::Enter(Step step) {
    _step = step;
    _itemGrid->BlockPickItemInGrid = step == Step::PlaceMerged;
    tutorials->SetActive(step != Step::Done);
    if (step != Step::Done) txtTutorial->SetText(Localized(TextKeyOf(step)));
    onChange.Raise();
}

// ---- the hand ----

// The hand is hidden while weapons fly out of the chest, and while the player drags something.
void TutorialCampaign::Update(float) {
    bool isNeeded = tutorials->IsActive() && _itemGrid && Single<GameplayModeController>().CanMerge();
    auto isArriving = [](const InventoryItem* item) { return item->Look().IsArriving(); };
    bool isShown = isNeeded && !Single<Touches>().Dragged() &&
                   std::ranges::none_of(_itemGrid->GetWeaponUnused(), isArriving);
    if (handTutorials->GetObject().IsActiveSelf() != isShown) {
        handTutorials->GetObject().SetActive(isShown);
        handTutorials->StopAnimation();
    }
    if (isShown) ShowHand();
}

void TutorialCampaign::ShowHand() {
    if (_step == Step::Merge) {
        if (auto [twin, other] = FindTwins(); twin) return PointAt(twin, *other);
        return Enter(Step::PlaceMerged);
    }
    // Shows every weapon that fits, the one with the highest damage first: with a single weapon the player
    // may lose the first fight. Before the reroll these are only merged ones, because it would take them.
    std::vector<InventoryItem*> waiting = _itemGrid->GetWeaponUnused();
    bool isReroll = _step == Step::Reroll;
    if (isReroll) std::erase_if(waiting, [](const InventoryItem* item) { return item->level == 0; });
    std::ranges::sort(waiting, std::greater(), [](const InventoryItem* item) {
        return Single<WeaponService>().GetBaseDpsWeapon(item->ID(), item->level);
    });
    for (bool canPushOff : {false, true}) {
        if (canPushOff && _step == Step::Battle) break;
        for (InventoryItem* item : waiting) {
            std::optional<Vector2> place = _itemGrid->FindPlace(*item, canPushOff);
            if (!place) continue;
            spot->SetWorldPosition(*place);
            return PointAt(&item->GetObject(), *spot);
        }
    }
    // After a merge inside the bag there may be nothing left to place.
    if (_step == Step::PlaceMerged) return Enter(Step::Reroll);
    PointAt(nullptr, isReroll ? btnReroll->GetObject() : btnBattle->GetObject());
}

void TutorialCampaign::PointAt(Object* from, Object& to) {
    constexpr float down = 180;
    if (handTutorials->PointA() == from && handTutorials->PointB() == &to) return;
    finger->SetRotation(from ? 0 : down);
    if (_step != Step::Merge) txtTutorial->SetText(Localized(from ? "tutorial_place" : TextKeyOf(_step)));
    if (from) {
        handTutorials->CreateAnimationSequence(*from, to);
    } else {
        handTutorials->ShowTap(to);
    }
    if (_step == Step::Reroll) onChange.Raise();
}

std::pair<Object*, Object*> TutorialCampaign::FindTwins() const {
    std::vector<InventoryItem*> items = _itemGrid->GetWeaponUnused();
    const auto& inBag = _itemGrid->WeaponsInBag();
    items.insert(items.end(), inBag.begin(), inBag.end());
    for (const InventoryItem* item : items) {
        for (const InventoryItem* other : items) {
            if (item != other && item->CanMerge(*other)) return {&item->GetObject(), &other->GetObject()};
        }
    }
    return {};
}
