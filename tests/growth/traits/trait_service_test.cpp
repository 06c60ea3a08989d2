#include "growth/traits/trait_service.h"

#include "base/random.h"
#include "engine/tables.h"
#include "growth/power/player_stat_service.h"
#include "tests/player/player_fixture.h"

namespace {

class TraitServiceTest : public PlayerTest {
public:
    TraitServiceTest() : PlayerTest({RegisterTraits}) {
        Start();
        Single<Random>().Seed(1);
    }

    int Balance() { return PlayerService::MoneyService().GetMoney(MoneyType::trait); }
    void SetBalance(int value) { PlayerService::MoneyService().SetMoney(MoneyType::trait, value); }
    std::shared_ptr<PlayerTraitCollection> Saved() {
        return Single<PlayerSaveLoadService>()[TraitCollection].GetSnapshot();
    }
    // Gives the player traits of these rarities, all of the same people.
    void Give(const std::vector<TraitRarity>& rarities) {
        SetBalance(5);
        traits.ChangeTrait();
        for (int slot = 1; TraitRarity rarity : rarities) {
            Saved()->TraitSlots[slot] = {{slot, 1, false, rarity, TraitSynergy::Elf}};
            ++slot;
        }
    }

    TraitService& traits = PlayerService::TraitService();
};

TEST_F(TraitServiceTest, LockedTraitsStayAndRaiseThePrice) {
    EXPECT_TRUE(traits.IsEmptyTrait());
    EXPECT_EQ(traits.ChangeTrait().LogicCode, LogicCode::NOT_ENOUGH_RESOURCES);
    SetBalance(5);
    EXPECT_EQ(traits.ChangeTrait().LogicCode, LogicCode::SUCCESS);
    EXPECT_EQ(Balance(), 0);
    for (int slot : {0, 2, 4, 6}) traits.ChangeLockTraitStatus(slot);
    std::vector<PlayerTrait> before;
    for (int slot = 1; slot <= 5; ++slot) before.push_back(*traits.GetTraitInSlot(slot));
    int cost = 0;
    SetBalance(14);
    EXPECT_EQ(traits.CanChangeTrait(cost).LogicCode, LogicCode::NOT_ENOUGH_RESOURCES);
    EXPECT_EQ(cost, 15);
    SetBalance(1000);
    for (int draw = 0; draw < 5; ++draw) traits.ChangeTrait();
    EXPECT_EQ(Balance(), 1000 - 5 * 15);
    EXPECT_EQ(*traits.GetTraitInSlot(2), before[1]);
    EXPECT_EQ(*traits.GetTraitInSlot(4), before[3]);
    EXPECT_NE(*traits.GetTraitInSlot(1), before[0]);
    for (int slot : {1, 3, 5}) traits.ChangeLockTraitStatus(slot);
    EXPECT_EQ(traits.ChangeTrait().LogicCode, LogicCode::TRAIT_IS_LOCK_ALL);
    EXPECT_EQ(Balance(), 1000 - 5 * 15);
}

TEST_F(TraitServiceTest, DrawsUntilAGoodOneComesOrTheMoneyIsGone) {
    int draws = 0, ends = 0;
    auto run = [&](TraitRarity rarity) {
        traits.AutoChange = true;
        traits.AutoChangeTrait([&] { ++draws; }, [&] { ++ends; }, rarity, {}).Forget();
    };
    SetBalance(5 * 1000);
    run(TraitRarity::S);
    EXPECT_EQ(draws, 1) << "the first comes at once";
    Live(20);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(traits.HasTraitTierSUnlocked(TraitRarity::S));
    EXPECT_EQ(Balance(), 5 * (1000 - draws));

    for (int slot = 1; slot <= 4; ++slot) traits.ChangeLockTraitStatus(slot);
    Saved()->TraitSlots[5]->TraitRarity = TraitRarity::E;
    SetBalance(25);
    draws = 0;
    run(TraitRarity::SS);
    Live(1);
    EXPECT_FALSE(traits.AutoChange);
    EXPECT_EQ(ends, 2);
    EXPECT_LE(draws, 2);
}

TEST_F(TraitServiceTest, OnlyUnlockedTraitsOfRankSOrSSNeedAWarning) {
    struct Case {
        TraitRarity rarity;
        bool isLocked, isS, isSS;
    };
    for (auto [rarity, isLocked, isS, isSS] : {Case{TraitRarity::SS, false, true, true},
                                               {TraitRarity::SS, true, false, false},
                                               {TraitRarity::S, false, true, false},
                                               {TraitRarity::A, false, false, false},
                                               {TraitRarity::SSS, false, false, false}}) {
        Give({rarity, TraitRarity::E, TraitRarity::E, TraitRarity::D, TraitRarity::C});
        if (isLocked) traits.ChangeLockTraitStatus(1);
        EXPECT_EQ(traits.HasTraitTierSUnlocked(TraitRarity::S), isS) << ToText(rarity);
        EXPECT_EQ(traits.HasTraitTierSUnlocked(TraitRarity::SS), isSS) << ToText(rarity);
    }
}

TEST_F(TraitServiceTest, ASetGivesTheBonusOfItsHighestStep) {
    Give({TraitRarity::E, TraitRarity::E, TraitRarity::E, TraitRarity::E, TraitRarity::E});
    Saved()->TraitSlots[1]->TraitSynergy = TraitSynergy::Human;
    Saved()->TraitSlots[2]->ID = 999;  // of a newer version
    std::vector<EffectData> effects = traits.GetAllActiveTraitEffects();
    ASSERT_EQ(effects.size(), 4u + 2u);
    EXPECT_EQ(effects[4].effectTargetId, ToNumber(StatType::attack_speed));
    EXPECT_FLOAT_EQ(effects[4].effectValue, 0.04f);  // four elves: the step of three
    EXPECT_EQ(effects[5].effectTargetId, ToNumber(StatType::dodge_change));
}

TEST_F(TraitServiceTest, TheyMakeTheHeroStrongerAtOnce) {
    auto attack = [] { return PlayerService::PlayerStatService().GetPlayerStat(StatType::attack); };
    Give({TraitRarity::SS, TraitRarity::SS, TraitRarity::SS, TraitRarity::SS, TraitRarity::SS});
    PlayerService::ReloadData();  // as after a change of save
    EXPECT_FLOAT_EQ(attack(), 1 + 5 * 0.2f);
    SetBalance(5);
    traits.ChangeTrait();
    EXPECT_LT(attack(), 2);
}

// Each player is paid once, and only if the former kind of traits was open.
TEST_F(TraitServiceTest, TraitsOfTheFormerKindArePaidFor) {
    auto eggs = [] { return PlayerService::MoneyService().GetMoney(MoneyType::egg); };
    auto asANewPlayer = [&](int crests) {
        Saved()->TraitCompensate = false;
        PlayerService::MoneyService().SetMoney(MoneyType::egg, 0);
        SetBalance(crests);
        traits.CheckCompensateTrait();
        EXPECT_TRUE(Saved()->TraitCompensate);
        return eggs();
    };
    Give({TraitRarity::SS, TraitRarity::S, TraitRarity::A, TraitRarity::E, TraitRarity::E});
    EXPECT_EQ(asANewPlayer(100), 0);

    const auto& features = Single<Tables>().Load<UnlockFeatureConfigData>();
    const_cast<UnlockFeatureConfigData&>(features)
        .unlockFeatureMap[FeatureType::trait_old]
        .conditions.clear();
    PlayerService::UnlockFeatureService().ReloadData();
    EXPECT_EQ(asANewPlayer(12), 30 + 20 + 12 + 2 + 2 + 2) << "2.4 of the crests";
    traits.CheckCompensateTrait();
    EXPECT_EQ(eggs(), 68);
    traits.GetNumberBought = [](const std::string& pack) { return pack == "trait_pack" ? 2 : 0; };
    traits.IsPackTraitPurchased = [] { return true; };
    EXPECT_EQ(asANewPlayer(0), 66 + 3 * 30);
    EXPECT_EQ(asANewPlayer(5000), 300) << "at most";
    traits.GetNumberBought = [](const std::string&) { return 0; };
    traits.IsPackTraitPurchased = [] { return false; };
    for (int slot = 1; slot <= 5; ++slot) Saved()->TraitSlots[slot].reset();
    EXPECT_EQ(asANewPlayer(0), 30) << "at least";
}

TEST_F(TraitServiceTest, EmptyPlacesAndOldRecordsAreRead) {
    auto saved = ReadRecord<PlayerTraitCollection>(
        ParseJson(R"({"trait_slot": {"1": {"slot": 1, "trait_id": 3}, "2": null}})"), RecordForm::Cloud);
    EXPECT_EQ(saved.TraitSlots.size(), 2u);
    EXPECT_TRUE(saved.TraitSlots.At(1)->TraitLocked);
    EXPECT_FALSE(saved.TraitSlots.At(2));
    EXPECT_EQ(saved.TraitRarityAutoChange, TraitRarity::SS);
}

}
