#include "lobby/afk_reward/afk_reward_service.h"

#include "growth/pets/pet_service.h"
#include "lobby/quests/quest_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "tests/player/player_fixture.h"

namespace {

constexpr double HOUR = 3600;

TEST(AfkRewardTable, PaysFullPeriodsAndGrowsInSteps) {
    AfkRewardConfigData table;
    table.levelCampaignUseLinear = 100;
    table.afkRewardConfigs.push_back({6,
                                      {{3600, ResourceType::money, ToNumber(MoneyType::gold), 10},
                                       {60, ResourceType::money, ToNumber(MoneyType::gem), 0.5f},
                                       {0, ResourceType::money, ToNumber(MoneyType::trait), 5}}});
    table.afkRewardLinears.push_back({0, ResourceType::money, ToNumber(MoneyType::gold), 10, 2, 5, 60});
    auto amounts = [&](int level, int time) {
        std::vector<int> found;
        for (const ResourceItem& item : table.GetRewardAfk(level, time)) found.push_back(item.Quantity);
        return found;
    };
    EXPECT_THAT(amounts(6, 60), testing::IsEmpty()) << "half a gem";
    EXPECT_THAT(amounts(6, 120), testing::ElementsAre(1));
    EXPECT_THAT(amounts(6, 7199), testing::ElementsAre(10, 59));
    EXPECT_THAT(amounts(6, 7200), testing::ElementsAre(20, 60));
    EXPECT_THAT(amounts(125, 600), testing::ElementsAre(90));
    EXPECT_THAT(amounts(5, 7200), testing::IsEmpty());
}

class AfkRewardServiceTest : public PlayerTest {
public:
    AfkRewardServiceTest() : PlayerTest({RegisterBadges, RegisterCampaign, RegisterPets, RegisterAfkReward}) {
        Start();
        WorldMessenger::Sub<AfkRewardClaimMessage>([this] { ++claims; }).AddTo(subscriptions);
    }
    static void Reach(int level) { PlayerService::CampaignService().CheatLevelMaxCampaign(level); }
    std::vector<ResourceItem> Gathered() { return idle.GetAllReward(idle.GetTimeAfk()); }
    int Coins() {
        int coins = 0;
        for (const ResourceItem& item : Gathered()) {
            if (item == ResourceItem(ResourceType::money, ToNumber(MoneyType::death_coin), 0)) {
                coins += item.Quantity;
            }
        }
        return coins;
    }
    static std::map<int, int> PetsIn(const std::vector<ResourceItem>& items) {
        std::map<int, int> pets;
        for (const ResourceItem& item : items) {
            if (item.ResourceType == ResourceType::pet) pets[item.Id] += item.Quantity;
        }
        return pets;
    }
    static bool HasBadge() { return NotificationService::GetShowNotification(NotificationType::AFK_REWARD); }

    AfkRewardService& idle = PlayerService::AfkRewardService();
    int claims = 0;
};

TEST_F(AfkRewardServiceTest, BeginsWhenUnlockedAndPaysEachHourOnce) {
    clock.Advance(5 * HOUR);
    Reach(5);
    EXPECT_FALSE(HasBadge());
    Reach(6);
    EXPECT_EQ(idle.GetTimeAfk(), 0);
    clock.Advance(599);
    EXPECT_TRUE(idle.ClaimRewardTimeAfk().empty());
    clock.Advance(4 * HOUR - 599);
    EXPECT_EQ(idle.GetTimeAfk(), 4 * HOUR) << "a claim without a reward changes nothing";
    EXPECT_TRUE(HasBadge());

    int coins = Money(MoneyType::death_coin), gems = Money(MoneyType::gem);
    for (int tap = 0; tap < 2; ++tap) idle.ClaimRewardTimeAfk();
    EXPECT_EQ(Money(MoneyType::death_coin), coins + 35) << "24 times 1.48";
    EXPECT_EQ(Money(MoneyType::gem), gems + 2);
    EXPECT_EQ(claims, 1);
    EXPECT_FALSE(HasBadge());
}

TEST_F(AfkRewardServiceTest, TheTimeBeforeAVictoryIsPaidAtTheNewRate) {
    Reach(12);
    for (int level : {17, 22}) {
        clock.Advance(HOUR);
        Reach(level);
    }
    clock.Advance(HOUR);
    constexpr int first = 14, later = 16;  // six times 2.4 and six times 2.8, rounded down
    EXPECT_EQ(Coins(), first + later + later);
    Reach(22);  // the same level again
    EXPECT_EQ(Coins(), first + later + later);
    idle.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(Coins(), first + later + later);
    clock.Advance(30 * HOUR);
    EXPECT_EQ(Coins(), first + later + 100) << "six hours of the last level";
}

TEST_F(AfkRewardServiceTest, AHigherCapGathersFromNowOn) {
    Reach(12);
    clock.Advance(10 * HOUR);
    EXPECT_EQ(idle.GetTimeAfkString(), "08:00:00");
    ResourceItem bonus(ResourceType::bonus_time_afk_reward, 0, static_cast<int>(4 * HOUR));
    ResourceService::Add(bonus, EarnSource::monthly_vip, "", ResourceFromType::iap, false);
    EXPECT_EQ(idle.GetTimeAfkString(), "08:00:00");
    EXPECT_FALSE(idle.IsMaxAfk());
    clock.Advance(HOUR);
    EXPECT_EQ(idle.GetTimeAfkString(), "09:00:00");
    for (int time = 0; time < 2; ++time) ResourceService::Sub(bonus, SpendSource::none, "");
    EXPECT_EQ(idle.GetTimeAfkString(), "08:00:00");
    EXPECT_EQ(idle.GetMaxTimeAfk(), 8 * HOUR);
}

TEST_F(AfkRewardServiceTest, GatheredPetsStayTheSameUntilTheyAreClaimed) {
    Reach(12);
    idle.AddBonusTimeAfk(static_cast<int>(80 * HOUR));
    clock.Advance(7 * HOUR);
    EXPECT_THAT(PetsIn(Gathered()), testing::IsEmpty());
    clock.Advance(65 * HOUR);
    std::map<int, int> drawn = PetsIn(Gathered());
    int count = 0;
    for (const auto& [id, number] : drawn) count += number;
    EXPECT_EQ(count, 9);
    EXPECT_EQ(PetsIn(Gathered()), drawn);
    idle.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(PetsIn(Gathered()), drawn);
    EXPECT_EQ(PetsIn(idle.ClaimRewardTimeAfk()), drawn);
    EXPECT_EQ(PlayerService::PetService().GetPetsOwned().size(), drawn.size());
    EXPECT_THAT(Gathered(), testing::IsEmpty());
}

TEST_F(AfkRewardServiceTest, TwoVideosADayPayTwoHoursMore) {
    Reach(12);
    for (int day = 0; day < 2; ++day) {
        int coins = Money(MoneyType::death_coin);
        for (int video = 0; video < 3; ++video) idle.ClaimRewardTimeAfkAd();
        EXPECT_EQ(Money(MoneyType::death_coin), coins + 2 * 24);
        EXPECT_FALSE(idle.CanClaimedAd());
        PassDays(1);
    }
    EXPECT_EQ(claims, 4);
    EXPECT_EQ(idle.GetTimeAfkString(), "08:00:00") << "they take nothing of what has gathered";
}

TEST_F(AfkRewardServiceTest, ShowsItsRatesAsTexts) {
    LocalizeService::LoadAllTables();
    Reach(7);
    EXPECT_EQ(idle.GetContentRewardDeathCoin(), "2/12m");
    EXPECT_EQ(idle.GetContentRewardGem(), "1/2h");
    EXPECT_EQ(idle.GetContentAd(), "+2 h of rewards\n(2/2)");
}

}
