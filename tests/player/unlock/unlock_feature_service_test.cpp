#include "tests/player/player_fixture.h"

namespace {

// Stands for a feature that the conditions ask.
struct Progress {
    int campaign = 0;
    int dungeon = 0;
};
struct ProgressMessage {};

template <UnlockConditionType Type, int Progress::* Reached>
class ProgressCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return Type; }
    bool IsMeetCondition() const override { return Single<Progress>().*Reached >= data.conditionValue; }
    void RegisterEvent() override {
        subscription = WorldMessenger::Sub<ProgressMessage>([this] {
            if (IsMeetCondition()) callback();
        });
    }
};

class UnlockFeatureServiceTest : public PlayerTest {
public:
    UnlockFeatureServiceTest() {
        UnlockConditionHelper::Join<ProgressCondition<UnlockConditionType::campaign, &Progress::campaign>>();
        UnlockConditionHelper::Join<
            ProgressCondition<UnlockConditionType::dungeon_trait, &Progress::dungeon>>();
        WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
            announced.push_back(message.FeatureType);
        }).AddTo(subscriptions);
        WorldMessenger::Sub<FeatureFlyMessage>([this](const FeatureFlyMessage& message) {
            flown.push_back(message.featureType);
        }).AddTo(subscriptions);
    }
    void Reach(int campaign, int dungeon) {
        Single<Progress>() = {campaign, dungeon};
        announced.clear();
        flown.clear();
        WorldMessenger::Pub(ProgressMessage());
    }
    UnlockFeatureService& unlock = PlayerService::UnlockFeatureService();
    std::vector<FeatureType> announced, flown;
};

TEST_F(UnlockFeatureServiceTest, AFeatureOpensWithItsLastCondition) {
    Start();
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::coming_soon));
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::trait_old));
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::pet_slot_0));  // nobody answers for pets yet
    Reach(18, 0);
    EXPECT_FALSE(unlock.IsUnlocked(FeatureType::trait));
    EXPECT_EQ(std::ranges::count(announced, FeatureType::trait), 0);
    Reach(18, 1);
    EXPECT_TRUE(unlock.IsUnlocked(FeatureType::trait));
    EXPECT_GT(std::ranges::count(flown, FeatureType::trait), 0);
    EXPECT_FALSE(unlock.IsUnlockedAnim(FeatureType::trait));
    unlock.SetDoneAnim(FeatureType::trait);
    Reach(18, 1);
    EXPECT_GT(std::ranges::count(announced, FeatureType::trait), 0);
    EXPECT_EQ(std::ranges::count(flown, FeatureType::trait), 0);
}

TEST_F(UnlockFeatureServiceTest, WhatIsOpenAtTheStartNeverFlies) {
    Single<Progress>().campaign = 3;
    Start();
    EXPECT_TRUE(unlock.IsUnlockedAnim(FeatureType::gear));
    EXPECT_FALSE(unlock.IsUnlockedAnim(FeatureType::hero));
    PlayerService::ReloadData();
    Reach(4, 0);
    EXPECT_THAT(flown,
                testing::ElementsAre(FeatureType::hero));  // once, though the conditions were built twice
}

TEST_F(UnlockFeatureServiceTest, TutorialsKnowTheLevelOfTheirFeature) {
    Start();
    EXPECT_EQ(unlock.GetLevelCampaignTriggerTutorial(TutorialFeatureType::dungeon_tutorial), 7);
    EXPECT_EQ(unlock.GetLevelCampaignTriggerTutorial(TutorialFeatureType::trait_tutorial), -1);
    EXPECT_THROW(unlock.GetUnlockFeatureByType(FeatureType::coming_soon), std::out_of_range);
}

TEST_F(UnlockFeatureServiceTest, DescribesWhatIsMissing) {
    Start();
    std::string campaign = unlock.ForceGetConditionDescription(FeatureType::trait);
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::trait), campaign);
    Reach(18, 0);
    EXPECT_NE(unlock.GetConditionDescription(FeatureType::trait), campaign);
    Reach(18, 1);
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::trait), "");
    EXPECT_EQ(unlock.ForceGetConditionDescription(FeatureType::trait), campaign);
    // Nobody can reach a summon level before there are pets.
    EXPECT_EQ(unlock.GetConditionDescription(FeatureType::pet_slot_0), "#coming_soon");
}

}
