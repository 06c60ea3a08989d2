#include "growth/collection/collection_service.h"

#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

class CollectionServiceTest : public PlayerTest {
public:
    CollectionServiceTest() : PlayerTest({RegisterCollection}) { Start(); }

    int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }

    CollectionService& collection = PlayerService::CollectionService();
    SeenWindows windows{{"modal_show_rewards"}};
};

TEST_F(CollectionServiceTest, WeaponsKeepTheirHighestLevel) {
    int waiting = 0;
    EXPECT_FALSE(collection.CanClaimRewardWeapons(waiting));
    EXPECT_EQ(waiting, 1000);
    EXPECT_EQ(collection.GetLevelUnlockItem(7), -1);
    for (int level : {0, 2, 1}) collection.UnlockWeapon(7, level);
    collection.UnlockWeapon(3, 0);
    EXPECT_EQ(collection.GetLevelUnlockItem(7), 2);
    EXPECT_EQ(collection.GetUnlockWeaponCount(), 3 + 1);
    EXPECT_TRUE(collection.CanClaimRewardWeapons(waiting));
    EXPECT_EQ(waiting, 3);
    auto saved = Single<PlayerSaveLoadService>()[CollectionData].GetSnapshot();
    EXPECT_EQ(saved->WeaponsCollected.At(7).level, 2);
}

TEST_F(CollectionServiceTest, EachLevelPaysOnce) {
    int messages = 0;
    WorldMessenger::Sub<UnlockWeaponCollectionMessage>([&] { ++messages; }).AddTo(subscriptions);
    collection.UnlockWeapon(7, 1);
    collection.ClaimRewardUnlockWeapon(7, 0);
    EXPECT_EQ(Gems(), 5);
    collection.ClaimRewardUnlockWeapon(7, 0);  // tapped twice
    collection.ClaimRewardUnlockWeapon(7, 2);  // not reached
    collection.ClaimRewardUnlockWeapon(8, 0);  // never seen
    collection.ClaimRewardUnlockWeapon(7, -1);
    EXPECT_EQ(Gems(), 5);
    EXPECT_EQ(messages, 1);
    EXPECT_EQ(collection.GetLevelUnlockItem(8), -1);
}

TEST_F(CollectionServiceTest, AllWaitingRewardsAreClaimedTogether) {
    collection.UnlockWeapon(7, 2);
    collection.UnlockWeapon(9, 5);  // a level that this version does not have
    collection.ClaimRewardUnlockWeapon(7, 1);
    Live(0.5);
    collection.ClaimRewardAllUnlockWeapon();
    Live(0.5);
    EXPECT_EQ(Gems(), 10 + (5 + 20) + (5 + 10 + 20));
    ASSERT_EQ(windows.All().size(), 2u);
    auto [rewards] = windows.All().back().args.Read<std::vector<ResourceItem>>();
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_EQ(rewards[0].Quantity, 60);
    EXPECT_THAT(collection.GetRewardsUnlockItem(7), testing::UnorderedElementsAre(0, 1, 2));
    collection.ClaimRewardAllUnlockWeapon();
    EXPECT_EQ(Gems(), 70);
    EXPECT_FALSE(collection.GetNotification());
}

}
