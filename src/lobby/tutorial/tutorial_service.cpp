#include "lobby/tutorial/tutorial_service.h"

#include "engine/tables.h"
#include "growth/gear/gear_service.h"
#include "growth/pets/pet_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "growth/traits/trait_service.h"
#include "modes/campaign/bag/save_slot_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/speed/x2_speed_service.h"

using enum TutorialFeatureType;

namespace {

bool IsForBattle(TutorialFeatureType feature) {
    return feature == x2_speed_tutorial || feature == save_slot_tutorial;
}

}

// ---- the save ----

Task<> TutorialService::Initialize() {
    CreateOrLoadPlayerCollection();
    _config = &Single<Tables>().Load<TutorialDataConfig>();
    co_return;
}

void TutorialService::UpdatePlayerCollection() {
    Stop();
    PlayerServiceOf::UpdatePlayerCollection();
}

std::optional<TutorialFeatureType> TutorialService::GetCurrentTutorial() const {
    const PlayerTutorial& current = _playerData->CurrentTutorial;
    if (!_tutorialStepUpdater || current.TutorialState != TutorialState::doing) return {};
    return current.TutorialFeatureType;
}

void TutorialService::MarkDone(TutorialFeatureType feature) {
    if (!IsTutorialDone(feature)) _playerData->DoneTutorials.push_back(feature);
}

void TutorialService::CheatDoneTutorial(TutorialFeatureType feature) {
    MarkDone(feature);
    SavePlayerCollection();
}

// ---- what the player already knows ----

bool TutorialService::HasLearned(TutorialFeatureType feature) const {
    switch (feature) {
        case x2_speed_tutorial: return PlayerService::X2SpeedService().IsDoneTut();
        case gear_tutorial:
            // During the lesson, the player owns gear but does not wear it yet.
            return PlayerService::GearService().WearsGear() ||
                   (PlayerService::GearService().HadGear() &&
                    _playerData->CurrentTutorial.TutorialFeatureType != gear_tutorial);
        case dungeon_tutorial: return PlayerService::DungeonService().IsDoneTut();
        case trait_tutorial: return !PlayerService::TraitService().IsEmptyTrait();
        case relic_tutorial: return PlayerService::RelicService().IsHadRelic();
        case pet_tutorial: return PlayerService::PetService().HasPet();
        default: return false;
    }
}

bool TutorialService::IsKnownToOldUser(TutorialFeatureType feature) const {
    const CampaignService& campaign = PlayerService::CampaignService();
    int level = campaign.GetLevelPassMax();
    switch (feature) {
        case stat_upgrade_tutorial: return true;
        case skill_upgrade_tutorial: return level >= 2 && !PlayerService::SkillService().IsSkillOwnedEmpty();
        case hero_tutorial: return level >= 3;
        case quest: return level >= 8;
        case explore: return level >= 7;
        case save_slot_tutorial:
            return campaign.HasReachLevelAndWave(SaveSlotCampaign::LEVEL, SaveSlotCampaign::WAVE + 1);
        default: return HasLearned(feature);
    }
}

// ---- waiting ----

void TutorialService::Stop() {
    _tutorialStepUpdater = nullptr;
    _unlockerMap.clear();
    _tutorialUnlockedQueue.clear();
}

void TutorialService::InitTutorials() {
    Stop();
    PlayerTutorial& current = Current();
    current.Step = std::max(current.Step, TutorialConstant::DEFAULT_FIRST_STEP);
    for (const auto& [feature, conditions] : _config->unlockConditions) {
        if (IsKnownToOldUser(feature)) MarkDone(feature);
    }
    bool isGoingOn =
        current.TutorialState == TutorialState::doing && !IsTutorialDone(current.TutorialFeatureType);
    for (const auto& [feature, conditions] : _config->unlockConditions) {
        if (IsTutorialDone(feature) || (isGoingOn && feature == current.TutorialFeatureType)) continue;
        auto onReport = [this, feature] { OnTutorialUnlock(feature); };
        auto watched = _unlockerMap.try_emplace(feature, conditions, onReport).first;
        if (watched->second.AreAllMet()) _tutorialUnlockedQueue.push_back(feature);
    }
    if (isGoingOn) ExecuteTutorial();
    SetNewTutorial();
    SavePlayerCollection();
}

void TutorialService::OnTutorialUnlock(TutorialFeatureType feature) {
    bool isQueued = std::ranges::count(_tutorialUnlockedQueue, feature) > 0;
    if (isQueued || IsTutorialDone(feature) || GetCurrentTutorial() == feature) return;
    if (!_unlockerMap.at(feature).AreAllMet()) return;
    _tutorialUnlockedQueue.push_back(feature);
    SetNewTutorial();
}

void TutorialService::SetNewTutorial() {
    auto order = [](TutorialFeatureType feature) { return std::pair(IsForBattle(feature), feature); };
    while (!_tutorialUnlockedQueue.empty()) {
        auto first = std::ranges::min_element(_tutorialUnlockedQueue, {}, order);
        TutorialFeatureType next = *first;
        std::optional<TutorialFeatureType> current = GetCurrentTutorial();
        if (current && (!IsForBattle(*current) || IsForBattle(next))) return;
        _tutorialUnlockedQueue.erase(first);
        if (IsTutorialDone(next)) continue;
        if (HasLearned(next)) {
            MarkDone(next);
            WorldMessenger::Pub(DoneTutorialMessage{next});
            continue;
        }
        if (current) _tutorialUnlockedQueue.push_back(*current);  // a lesson for battles can wait
        Current() = {.TutorialFeatureType = next, .TutorialState = TutorialState::doing};
        WorldMessenger::Pub(StartTutorialMessage{next});
        ExecuteTutorial();
    }
}

// ---- a lesson ----

// Runs the next step that shows something new. If there is none, the lesson is done.
void TutorialService::ExecuteTutorial() {
    PlayerTutorial& current = Current();
    const TutorialStepCsv* step = nullptr;
    for (;; ++current.Step) {
        step = _config->TryGetTutorialOfStep(current.TutorialFeatureType, current.Step);
        if (!step || !Single<TutorialLeaders>().IsKnown(*step)) break;
    }
    _tutorialStepUpdater = nullptr;
    if (step) {
        _tutorialStepUpdater = std::make_unique<TutorialStepUpdater>(*step, [this] { OnFinishStep(); });
        SavePlayerCollection();
        return _tutorialStepUpdater->Begin();
    }
    current.TutorialState = TutorialState::done;
    MarkDone(current.TutorialFeatureType);
    SavePlayerCollection();
    WorldMessenger::Pub(DoneTutorialMessage{current.TutorialFeatureType});
    SetNewTutorial();
}

void TutorialService::OnFinishStep() {
    ++Current().Step;
    ExecuteTutorial();
}
