#include "engine/tables.h"
#include "lobby/tutorial/tutorial_service.h"
#include "player/unlock/unlock_condition.h"
#include "words/feature_calls.h"

namespace {

// Unlocks a feature after a lesson.
class TutorialDoneUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override {
        return ::UnlockConditionType::done_tutorial;
    }
    void RegisterEvent() override { ReportOnce<DoneTutorialMessage>(); }
    bool IsMeetCondition() const override {
        auto lesson = static_cast<TutorialFeatureType>(data.conditionValue);
        return PlayerService::TutorialService().IsTutorialDone(lesson);
    }
};

}

void RegisterTutorial() {
    Single<Tables>().Register<TutorialDataConfig>();
    PlayerSaveLoadService::Join(TutorialCollection);
    PlayerService::Join("TutorialService", PlayerServiceSteps::Of<TutorialService>());
    UnlockConditionHelper::Join<TutorialDoneUnlockCondition>();
    Single<FeatureCalls>().IsTutorialDone = [](TutorialFeatureType feature) {
        return PlayerService::TutorialService().IsTutorialDone(feature);
    };
}
