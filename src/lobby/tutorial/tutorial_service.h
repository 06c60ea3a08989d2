#pragma once
#include "lobby/tutorial/player_tutorial_collection.h"
#include "lobby/tutorial/tutorial_step_updater.h"
#include "lobby/tutorial/tutorial_unlocker.h"
#include "player/save/player_service_base.h"

struct DoneTutorialMessage {
    TutorialFeatureType tutorialFeatureType;
};

// Which lessons the player has had, and which one goes on. Each waits until its feature opens. There is one
// at a time; the others queue up, and those for a battle come last: nothing at home waits for them. What he
// has found out by himself is never taught.
class TutorialService : public PlayerServiceOf<TutorialCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // Watches for the lessons to come, and goes on with the one that was running. Ask all other services to
    // start first.
    void InitTutorials();

    bool IsTutorialDone(TutorialFeatureType feature) const { return _playerData->IsDone(feature); }
    std::optional<TutorialFeatureType> GetCurrentTutorial() const;  // the running one
    void CheatDoneTutorial(TutorialFeatureType feature);

private:
    PlayerTutorial& Current() { return _playerData->CurrentTutorial; }
    void Stop();
    void OnTutorialUnlock(TutorialFeatureType feature);
    void MarkDone(TutorialFeatureType feature);
    void SetNewTutorial();
    void ExecuteTutorial();
    void OnFinishStep();

    // What tells that he needs no lesson: at a start, and still when its turn comes.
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
