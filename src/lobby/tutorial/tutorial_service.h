#pragma once
#include "lobby/tutorial/player_tutorial_collection.h"
#include "lobby/tutorial/tutorial_step_updater.h"
#include "lobby/tutorial/tutorial_unlocker.h"
#include "player/save/player_service_base.h"

struct DoneTutorialMessage {
    TutorialFeatureType tutorialFeatureType;
};

// Knows which lessons the player has had, and runs the current one. A lesson starts when its conditions are
// met. Only one runs at a time; the others wait in a queue. Lessons for battles come last: no other lesson
// waits for them. Players get no lesson about things that they already know.
class TutorialService : public PlayerServiceOf<TutorialCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // Continues the lesson that was running, and waits for the others. Call it after all other services have
    // started.
    void InitTutorials();

    bool IsTutorialDone(TutorialFeatureType feature) const { return _playerData->IsDone(feature); }
    std::optional<TutorialFeatureType> GetCurrentTutorial() const;  // empty if no lesson is running
    void CheatDoneTutorial(TutorialFeatureType feature);

private:
    PlayerTutorial& Current() { return _playerData->CurrentTutorial; }
    void Stop();
    void OnTutorialUnlock(TutorialFeatureType feature);
    void MarkDone(TutorialFeatureType feature);
    void SetNewTutorial();
    void ExecuteTutorial();
    void OnFinishStep();

    // True if the player needs no lesson. IsKnownToOldUser() is asked when the lessons are loaded,
    // HasLearned() again when a lesson is about to start.
    bool IsKnownToOldUser(TutorialFeatureType feature) const;
    bool HasLearned(TutorialFeatureType feature) const;

    const TutorialDataConfig* _config = nullptr;
    std::unique_ptr<TutorialStepUpdater> _tutorialStepUpdater;
    std::map<TutorialFeatureType, ConditionList<TutorialUnlocker>> _unlockerMap;
    std::vector<TutorialFeatureType> _tutorialUnlockedQueue;
};

namespace PlayerService {
inline ::TutorialService& TutorialService() { return Single<::TutorialService>(); }
}
