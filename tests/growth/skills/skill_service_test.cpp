#include "growth/skills/skill_service.h"

#include "tests/player/player_fixture.h"

namespace {

class SkillServiceTest : public PlayerTest {
public:
    SkillServiceTest() : PlayerTest({RegisterSkills}) {
        Single<FeatureCalls>().UnlockItem = [this](int weapon) { weapons.push_back(weapon); };
        Start();
    }
    bool Buy(int slot) {
        StatType stat =
            skills.GetSkillConfigByRank(skills.GetPlayerRank()).GetStatUpgradeBySkillSlotId(slot);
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
}

TEST_F(SkillServiceTest, TheWayEndsWithTheLastRank) {
    SetCoins(2'000'000'000);
    for (int purchase = 0; purchase < 300; ++purchase) EXPECT_TRUE(Buy(purchase % 3)) << purchase;
    EXPECT_EQ(skills.GetPlayerRank(), PlayerRank::legendary);
    EXPECT_EQ(skills.GetRawSkillMilestone(), 60);
    EXPECT_EQ(weapons.size(), 8u);
    for (int slot : {0, 1, 2}) EXPECT_FALSE(Buy(slot));
}

}
