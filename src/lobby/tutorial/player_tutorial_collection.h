#pragma once
#include "lobby/tutorial/tutorial_data_config.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

#define TUTORIAL_STATES(X) X(not_open, 0) X(doing, 1) X(done, 2)
DEFINE_ENUM(TutorialState, TUTORIAL_STATES)

struct PlayerTutorial {
    ::TutorialFeatureType TutorialFeatureType = ::TutorialFeatureType::skill_upgrade_tutorial;
    int Step = TutorialConstant::DEFAULT_FIRST_STEP;
    ::TutorialState TutorialState = ::TutorialState::not_open;

    template <class F>
    void Fields(F& f) {
        f(TutorialFeatureType, "TutorialFeatureType", "tutorial_feature_type");
        f(Step, "Step", "step");
        f(TutorialState, "TutorialState", "tutorial_state");
    }
};

class PlayerTutorialCollection : public BasePlayerComponent {
public:
    std::vector<TutorialFeatureType> DoneTutorials;
    PlayerTutorial CurrentTutorial;  // the running lesson, otherwise the last one

    bool IsDone(TutorialFeatureType feature) const { return std::ranges::count(DoneTutorials, feature) > 0; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(DoneTutorials, "DoneTutorials", "done_tutorial");
        f(CurrentTutorial, "CurrentTutorial", "current_tutorial");
    }
};

inline constexpr SaveSlotOf<PlayerTutorialCollection> TutorialCollection{
    PlayerCollectionName::PLAYER_TUTORIAL};
