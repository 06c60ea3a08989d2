#include "lobby/endless_sale/endless_sale_service.h"

#include "economy/store/iap_service.h"
#include "growth/pets/pet_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "platform/store.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"
#include "words/shop_messages.h"

namespace {

using enum EndlessType;

class EndlessSaleTest : public PlayerTest {
public:
    EndlessSaleTest() : PlayerTest({RegisterCampaign, RegisterStore, RegisterEndlessSale}) {
        Single<Store>().ask = nullptr;  // payments succeed at once
        Start();
        Single<IAPService>().Initialize();
        PlayerService::CampaignService().CheatLevelMaxCampaign(20);
        PassFrame();
        WorldMessenger::Sub<EndlessStartMessage>([this] { ++started; }).AddTo(subscriptions);
    }
    static void OpenChests(int count) { WorldMessenger::Pub(ShopOpenChestMessage{ChestType::GOLD, count}); }

    int started = 0;
    SeenWindows windows{{"modal_show_rewards"}};
    EndlessSaleService& sales = PlayerService::EndlessSaleService();
};

TEST_F(EndlessSaleTest, StartsOnceADayAfterChestsOrPetUpgrades) {
    OpenChests(9);
    EXPECT_FALSE(sales.HaveEndlessPack());
    for (int chest = 0; chest < 3; ++chest) OpenChests(1);
    EXPECT_EQ(started, 1);
    EXPECT_THAT(sales.GetEndlessTypesActive(), testing::ElementsAre(gear));
    for (int level = 0; level < 8; ++level) WorldMessenger::Pub(UpgradePetMessage{1});
    EXPECT_THAT(sales.GetEndlessTypesActive(), testing::ElementsAre(gear, pet));
    EXPECT_TRUE(sales.GetNotification());

    sales.ClaimRewardEndless(gear, 1);
    clock.Advance(24 * 3600);
    EXPECT_FALSE(sales.HaveEndlessPack());
    EXPECT_FALSE(sales.GetNotification()) << "what has ended cannot be taken";
    EXPECT_TRUE(sales.ClaimRewardEndless(gear, 2).empty());
    OpenChests(1);
    EXPECT_EQ(sales.GetMilestoneClaim(gear), 1) << "from the beginning";
}

TEST_F(EndlessSaleTest, StepsAreTakenInTheirOrderAndOnce) {
    sales.UnlockEndlessPack(gear);
    int silver = Money(MoneyType::silver_key), gold = Money(MoneyType::gold_key);
    for (int milestone : {2, 1, 1, 2, 3, 4}) sales.ClaimRewardEndless(gear, milestone);
    EXPECT_EQ(Money(MoneyType::silver_key) - silver, 2);
    Buy("endless_gear_2");
    EXPECT_EQ(Money(MoneyType::gold_key), gold) << "not its turn";
    Buy("endless_gear_1");
    Buy("endless_gear_1");
    EXPECT_EQ(Money(MoneyType::gold_key) - gold, 3);
    EXPECT_EQ(sales.GetMilestoneClaim(gear), 4);
    EXPECT_TRUE(sales.CanClaimReward(gear));
}

TEST_F(EndlessSaleTest, APaidStepIsGrantedEvenIfTheChainHasEnded) {
    sales.UnlockEndlessPack(pet);
    for (int milestone : {1, 2}) sales.ClaimRewardEndless(pet, milestone);
    clock.Advance(24 * 3600);
    sales.UnlockEndlessPack(pet);
    int eggs = Money(MoneyType::egg);
    EXPECT_TRUE(sales.BuyEndlessPack("endless_pet_1"));
    EXPECT_EQ(Money(MoneyType::egg) - eggs, 60);
    EXPECT_EQ(sales.GetMilestoneClaim(pet), 1) << "the free steps are still there";
    EXPECT_FALSE(sales.BuyEndlessPack("gem_1"));
}

}
