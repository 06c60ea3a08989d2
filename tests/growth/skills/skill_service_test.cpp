#include "growth/skills/skill_service.h"

#include "modes/campaign/player_campaign_collection.h"
#include "tests/player/player_fixture.h"

namespace {

class SkillServiceTest : public PlayerTest {
public:
    SkillServiceTest() : PlayerTest({RegisterSkills}) {
        Single<FeatureCalls>().UnlockItem = [this](int weapon) { weapons.push_back(weapon); };
        Start();
    }
    bool Buy(int slot) {
        StatType stat = skills.GetSkillConfigByRank(skills.GetPlayerRank()).GetStatUpgradeBySkillSlotId(slot);
        return skills.UpgradeSkill(stat, slot);
    }
    void SetCoins(int coins) { PlayerService::MoneyService().SetMoney(MoneyType::death_coin, coins); }
    int Coins() { return PlayerService::MoneyService().GetMoney(MoneyType::death_coin); }

    SkillService& skills = PlayerService::SkillService();
    std::vector<int> weapons;
};

TEST_F(SkillServiceTest, AFullRankLeadsToTheNextAndOpensAWeapon) {
    SetCoins(15 * 20 + 35);
    for (int slot = 0; slot < 3; ++slot) {
        for (int time = 0; time < 5; ++time) EXPECT_TRUE(Buy(slot));
        if (slot < 2) EXPECT_FALSE(Buy(slot)) << "it is full";
    }
    EXPECT_EQ(skills.GetPlayerRank(), PlayerRank::rookie_1);
    EXPECT_EQ(skills.GetSkillSlot(0), 0);
    EXPECT_EQ(skills.GetRawSkillMilestone(), 3);
    EXPECT_THAT(weapons, testing::ElementsAre(10));
    EXPECT_EQ(Coins(), 35);
    EXPECT_FALSE(Buy(0)) << "one coin short";
    EXPECT_EQ(Coins(), 35);
    EXPECT_FLOAT_EQ(skills.GetTotalOwnedEffect().front().effectValue, 0.25f);
    auto saved = Single<PlayerSaveLoadService>()[SkillCollection].GetSnapshot();
    EXPECT_THAT(WriteJson(WriteRecord(*saved, RecordForm::Cloud)),
                testing::HasSubstr(R"("skill_owned":{"2":{"skill_id":2,"level":5})"));
}

TEST_F(SkillServiceTest, TheCloseMessageComesEvenIfItsWindowCannotOpen) {
    std::vector<std::pair<int, std::string>> told;
    auto tell = [&](std::string_view what) { told.emplace_back(skills.GetSkillExp(), what); };
    WorldMessenger::Sub<MilestoneReachCloseMessage>([&] { tell("milestone"); }).AddTo(subscriptions);
    WorldMessenger::Sub<RankUpCloseMessage>([&] { tell("rank"); }).AddTo(subscriptions);
    SetCoins(15 * 20);
    for (int purchase = 0; purchase < 15; ++purchase) Buy(purchase % 3);
    EXPECT_THAT(told, testing::ElementsAre(std::pair(5, "milestone"), std::pair(10, "milestone"),
                                           std::pair(15, "rank")));
}

TEST_F(SkillServiceTest, NothingIsForSaleAfterTheLastRank) {
    SetCoins(2'000'000'000);
    for (int purchase = 0; purchase < 300; ++purchase) EXPECT_TRUE(Buy(purchase % 3)) << purchase;
    EXPECT_EQ(skills.GetPlayerRank(), PlayerRank::legendary);
    EXPECT_EQ(skills.GetRawSkillMilestone(), 60);
    EXPECT_EQ(weapons.size(), 6u);
    for (int slot : {0, 1, 2}) EXPECT_FALSE(Buy(slot));
}

class SkillRefund : public PlayerTest {
public:
    SkillRefund() : PlayerTest({RegisterAds, RegisterHeroes, RegisterSkills, RegisterCampaign}) {}
};

// The skills start before the campaign, but take weapons away from it.
TEST_F(SkillRefund, FormerSkillsArePaidBackAtTheNextStart) {
    std::filesystem::copy(Single<Folders>().assets, folder.path, std::filesystem::copy_options::recursive);
    Single<Folders>().assets = folder.path;
    constexpr std::string_view table = "tables/Skill.SkillConfigData.json";
    Value config = ParseJson(ReadFile(fmt::format("{}/{}", folder.path, table)));
    *config.As<ValueMap>()->Find("skillRequireDetails") =
        ParseJson(R"([{"indexUpgrade": 0, "valueCost": 10}, {"indexUpgrade": 1, "valueCost": 20},
                      {"indexUpgrade": 2, "valueCost": 30}, {"indexUpgrade": 3, "valueCost": 40}])");
    folder.Write(std::string(table), WriteJson(config));

    auto& save = Single<PlayerSaveLoadService>();
    auto skills = std::make_shared<PlayerSkillCollection>();
    skills->IndexUpgrade = 3;
    skills->SkillExp = 7;
    skills->CheatSkill(StatType::attack, 2);
    save[SkillCollection].SaveData(skills);
    auto campaign = std::make_shared<PlayerCampaignCollection>();
    campaign->ItemsUnlock = {10, 18};
    save[CampaignCollection].SaveData(campaign);

    Start();
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::death_coin), 60);
    EXPECT_THAT(save[CampaignCollection].GetSnapshot()->ItemsUnlock, testing::IsEmpty());
    Task<> reading = save[SkillCollection].LoadOffline("player-1");  // what the next start finds
    Live(FRAME);
    skills = save[SkillCollection].GetSnapshot();
    EXPECT_EQ(skills->IndexUpgrade, PlayerSkillCollection::IS_REFUNDED);
    EXPECT_THAT(skills->SkillOwned, testing::IsEmpty());
    EXPECT_EQ(skills->SkillExp, 7);
}

}
