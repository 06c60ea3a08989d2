#include "tests/player/player_fixture.h"
#include "words/campaign_types.h"

namespace {

using testing::ElementsAre;

// Stands for the dungeons, which do not exist in this test.
struct Dungeons {
    int cleared = 0;
};
struct DungeonMessage {};

class DungeonCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override {
        return ::UnlockConditionType::dungeon_trait;
    }
    bool IsMeetCondition() const override { return Single<Dungeons>().cleared >= data.conditionValue; }
    void RegisterEvent() override { subscription = WorldMessenger::Sub<DungeonMessage>(callback); }
};

class UnlockFeatureServiceTest : public PlayerTest {
public:
    UnlockFeatureServiceTest() {
        Single<FeatureCalls>().GetCampaignProgress = [this] {
            return CampaignProgress{.LevelPassMax = levelNext - 1};
        };
        UnlockConditionHelper::Join<DungeonCondition>();
        WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
            announced.push_back(message.FeatureType);
        }).AddTo(subscriptions);
        WorldMessenger::Sub<FeatureFlyMessage>([this](const FeatureFlyMessage& message) {
            flown.push_back(message.featureType);
        }).AddTo(subscriptions);
    }
    void WinLevel(int level) {
        levelNext = std::max(levelNext, level + 1);
        Hear([&] { WorldMessenger::Pub(PassCampaignMessage{level + 1}); });
    }
    void ClearDungeon() {
        ++Single<Dungeons>().cleared;
        Hear([] { WorldMessenger::Pub(DungeonMessage()); });
    }
    void Hear(const std::function<void()>& publish) {
        announced.clear();
        flown.clear();
        publish();
    }
    int levelNext = 0;
    UnlockFeatureService& unlock = PlayerService::UnlockFeatureService();
    std::vector<FeatureType> announced, flown;
};

TEST_F(UnlockFeatureServiceTest, AFeatureOpensWithItsLastCondition) {
    Start();
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::coming_soon));
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::trait_old));
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::pet_slot_0));  // no feature answers for pets yet
    WinLevel(17);
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::trait));
    EXPECT_EQ(std::ranges::count(announced, FeatureType::trait), 0);
    ClearDungeon();
    EXPECT_TRUE(unlock.IsUnlocked(FeatureType::trait));
    EXPECT_THAT(flown, ElementsAre(FeatureType::trait));
    EXPECT_FALSE(unlock.IsUnlockedAnim(FeatureType::trait));
    unlock.SetDoneAnim(FeatureType::trait);
    ClearDungeon();
    EXPECT_THAT(announced, ElementsAre(FeatureType::trait));
    EXPECT_THAT(flown, ElementsAre());
}

TEST_F(UnlockFeatureServiceTest, EachLevelOpensItsFeaturesOnce) {
    Start();
    WinLevel(0);
    EXPECT_THAT(announced, ElementsAre(FeatureType::uprgade_stat));
    WinLevel(0);
    EXPECT_THAT(announced, ElementsAre());
    WinLevel(1);
    EXPECT_THAT(flown, ElementsAre(FeatureType::hero, FeatureType::x2_speed));
}

TEST_F(UnlockFeatureServiceTest, IconsOfFeaturesThatAreOpenAtTheStartNeverFly) {
    levelNext = 3;
    Start();
    EXPECT_TRUE(unlock.IsUnlockedAnim(FeatureType::hero));
    EXPECT_FALSE(unlock.IsUnlockedAnim(FeatureType::explore));
    PlayerService::ReloadData();
    WinLevel(5);
    // Each icon flies once, although the conditions were created twice.
    EXPECT_THAT(flown, ElementsAre(FeatureType::explore, FeatureType::afk_reward));
}

TEST_F(UnlockFeatureServiceTest, TutorialsKnowTheLevelOfTheirFeature) {
    Start();
    EXPECT_EQ(unlock.GetLevelCampaignTriggerTutorial(TutorialFeatureType::dungeon_tutorial), 7);
    EXPECT_EQ(unlock.GetLevelCampaignTriggerTutorial(TutorialFeatureType::trait_tutorial), -1);
    EXPECT_THROW(unlock.GetUnlockFeatureByType(FeatureType::coming_soon), std::out_of_range);
}

TEST_F(UnlockFeatureServiceTest, DescribesTheMissingCondition) {
    Start();
    std::string campaign = unlock.ForceGetConditionDescription(FeatureType::trait);
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::trait), campaign);
    WinLevel(17);
    EXPECT_NE(unlock.GetConditionDescription(FeatureType::trait), campaign);
    ClearDungeon();
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::trait), "");
    EXPECT_EQ(unlock.ForceGetConditionDescription(FeatureType::trait), campaign);
    // No player can reach a summon level before there are pets.
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::pet_slot_0), "#coming_soon");
}

}
