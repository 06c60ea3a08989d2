#include "lobby/tutorial/tutorial_service.h"

#include "modes/campaign/run/campaign_service.h"
#include "tests/player/player_fixture.h"

namespace {

using enum TutorialFeatureType;
using testing::ElementsAre;

// Notes each row of a lesson that begins. A row ends when the test says so, or at once.
class TutorialServiceTest : public PlayerTest {
public:
    TutorialServiceTest()
        : PlayerTest({RegisterCampaign, RegisterDungeon, RegisterSkills, RegisterHeroes, RegisterGear,
                      RegisterRelics, RegisterTraits, RegisterPets, RegisterSpeed, RegisterTutorial}) {
        Single<TutorialLeaders>().Create = [this](TutorialType) { return std::make_unique<Note>(*this); };
        Start();
        WorldMessenger::Sub<StartTutorialMessage>([this](const StartTutorialMessage& message) {
            started.push_back(message.tutorialFeatureType);
        }).AddTo(subscriptions);
        tutorials.InitTutorials();
    }

    void See(std::initializer_list<FeatureType> features) {
        for (FeatureType feature : features) {
            PlayerService::UnlockFeatureService().SetDoneAnim(feature);
            WorldMessenger::Pub(AnimUnlockNewFeatureMessage{feature});
        }
    }
    void FinishRow() { std::exchange(current, nullptr)->UpdateProgress(1); }
    static void SetCoins(int coins) { PlayerService::MoneyService().SetMoney(MoneyType::death_coin, coins); }

    class Note : public TutorialUpdater {
    public:
        explicit Note(TutorialServiceTest& test) : _test(test) {}
        void Begin(const TutorialData& row) override {
            _test.rows.push_back(row.tutorialType);
            _test.current = this;
            if (_test.endsAtOnce) _test.FinishRow();
        }

    private:
        TutorialServiceTest& _test;
    };

    bool endsAtOnce = false;
    TutorialUpdater* current = nullptr;
    std::vector<TutorialType> rows;
    std::vector<TutorialFeatureType> started;
    TutorialService& tutorials = PlayerService::TutorialService();
};

TEST_F(TutorialServiceTest, ALessonWaitsForAllThatItNeeds) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(1);
    See({FeatureType::uprgade_stat});
    SetCoins(19);
    EXPECT_FALSE(tutorials.GetCurrentTutorial());
    SetCoins(20);
    EXPECT_EQ(tutorials.GetCurrentTutorial(), skill_upgrade_tutorial);
    EXPECT_THAT(rows, ElementsAre(TutorialType::open_main_sheet_hard_tut));
}

TEST_F(TutorialServiceTest, AnUnfinishedStepRestartsWithTheGame) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(1);
    SetCoins(20);
    See({FeatureType::uprgade_stat});
    for (int row = 0; row < 3; ++row) FinishRow();
    rows.clear();
    tutorials.InitTutorials();
    EXPECT_THAT(rows, ElementsAre(TutorialType::open_main_sheet)) << "of the second step";
    FinishRow();
    EXPECT_EQ(rows.back(), TutorialType::play_campaign);
    FinishRow();
    EXPECT_TRUE(tutorials.IsTutorialDone(skill_upgrade_tutorial));
}

TEST_F(TutorialServiceTest, ARestartForgetsNoLessonThatWaits) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(7);
    See({FeatureType::dungeon_coin, FeatureType::quest});
    tutorials.InitTutorials();
    endsAtOnce = true;
    FinishRow();
    EXPECT_THAT(started, ElementsAre(dungeon_tutorial, quest));
}

TEST_F(TutorialServiceTest, LessonsQueueUpAndThoseForBattlesComeLast) {
    PlayerService::CampaignService().CheatLevelMaxCampaign(9);
    See({FeatureType::x2_speed});
    EXPECT_THAT(started, ElementsAre(x2_speed_tutorial));
    endsAtOnce = true;  // each finishes within the call that has begun it
    See({FeatureType::relic, FeatureType::hero});
    EXPECT_THAT(started, ElementsAre(x2_speed_tutorial, relic_tutorial, x2_speed_tutorial, hero_tutorial));
    EXPECT_FALSE(tutorials.GetCurrentTutorial());
    See({FeatureType::hero});
    EXPECT_EQ(started.size(), 4) << "once";
}

TEST_F(TutorialServiceTest, ADamagedRecordBeginsWithTheFirstStep) {
    auto record = Single<PlayerSaveLoadService>()[TutorialCollection].GetSnapshot();
    record->CurrentTutorial = {relic_tutorial, 0, TutorialState::doing};
    tutorials.InitTutorials();
    EXPECT_EQ(tutorials.GetCurrentTutorial(), relic_tutorial);
    EXPECT_FALSE(rows.empty());
}

}
