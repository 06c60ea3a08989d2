#include "growth/gear/gear_service.h"

#include "growth/gear/billet_service.h"
#include "growth/power/player_stat_service.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

using enum GearRarity;

TEST(GearConfigData, StatOfASlotFollowsLevelAndLimitBreaks) {
    GearConfigData config;
    GearRarityInfo info{rare, 0};
    config.gearEnhanceConfig.push_back({info, 100, {10, 20, 30}, {5, 8, 12}});
    struct Case {
        int level, limitBreak, stat;
    };
    for (auto [level, limitBreak, stat] :
         {Case{1, 0, 100}, {10, 0, 145}, {10, 10, 153}, {11, 10, 161}, {30, 20, 365}}) {
        EXPECT_EQ(config.CalculateGearStat(info, level, limitBreak), stat) << level;
    }
    EXPECT_EQ(config.GetCapLevel({immortal, 9}), 30) << "the last row stands in";
}

class GearServiceTest : public PlayerTest {
public:
    static constexpr GearType helmet = GearType::helmet;
    GearServiceTest() : PlayerTest({RegisterGear}) { Start(); }

    OwnedGear Earn(int id, GearRarity rarity, int step = 0) {
        gear.EarnGear(id, rarity, step, helmet);
        return gear.GetOwnedGears(helmet).back();
    }
    void Give(MoneyType type, int value) { PlayerService::MoneyService().SetMoney(type, value); }
    float Health() { return PlayerService::PlayerStatService().GetPlayerStat(StatType::health); }
    // Returns the worth of the player's gear and ingots in legendary pieces.
    int Worth() {
        static const std::map<GearRarity, std::vector<int>> pieces = {{legendary, {1, 2, 3}},
                                                                      {mythic, {4, 8, 12}},
                                                                      {exotic, {16, 32, 48}},
                                                                      {immortal, {64, 128, 192, 256}}};
        int worth = 0;
        for (const OwnedGear& piece : gear.GetOwnedGears()) {
            worth += pieces.at(piece->GearRarity)[static_cast<size_t>(piece->GearRarityValue)];
        }
        for (const PlayerBillet& stack : PlayerService::BilletService().GetOwnedBillets()) {
            worth += pieces.at(stack.BilletRarity)[0] * stack.BilletAmount;
        }
        return worth;
    }

    GearService& gear = PlayerService::GearService();
};

TEST_F(GearServiceTest, AHelmetMakesTheHeroHealthierAndItsSlotKeepsTheLevels) {
    gear.EquipGear(Earn(1, common));
    OwnedGear better = Earn(2, rare);
    EXPECT_FLOAT_EQ(Health(), 108) << "6 % for the slot, 2 % for its rarity";
    Give(MoneyType::enhance_stone, 20 + 25 + 29);
    for (int tap = 0; tap < 3; ++tap) gear.UpgradeGear(helmet);
    EXPECT_EQ(gear.GetGearLevel(helmet), 3);
    EXPECT_EQ(Money(MoneyType::enhance_stone), 29) << "the third is one short";
    gear.QuickEquip();
    EXPECT_EQ(gear.GetEquippedGear(helmet), better);
    EXPECT_FLOAT_EQ(Health(), 119);
    gear.UnEquipGear(helmet);
    EXPECT_EQ(Health(), 100);
}

TEST_F(GearServiceTest, ASlotAtItsLimitNeedsBlueprints) {
    gear.EquipGear(Earn(1, uncommon));
    Give(MoneyType::enhance_stone, 10000);
    Give(MoneyType::blueprint_helmet, 14);
    for (int tap = 0; tap < 20; ++tap) gear.UpgradeGear(helmet);
    EXPECT_EQ(gear.GetGearLevel(helmet), 10);
    EXPECT_EQ(Money(MoneyType::enhance_stone), 10000 - 360);
    std::vector<bool> told;
    auto tell = [&](bool isDone) { told.push_back(isDone); };
    gear.LimitBreak(helmet, tell);
    Give(MoneyType::blueprint_helmet, 40);
    gear.LimitBreak(helmet, tell);
    gear.LimitBreak(helmet, tell);
    EXPECT_THAT(told, testing::ElementsAre(false, true));
    EXPECT_EQ(Money(MoneyType::blueprint_helmet), 25);
    gear.UpgradeGear(helmet);
    EXPECT_EQ(gear.GetGearLevel(helmet), 11);
}

TEST_F(GearServiceTest, EquippedGearIsOneOfTheOwnedPiecesAfterARestart) {
    Earn(1, common);
    gear.EquipGear(Earn(1, common));
    auto saved = Single<PlayerSaveLoadService>()[GearCollection].GetSnapshot();
    saved->SetLimitBreak(helmet, 10);
    for (RecordForm form : {RecordForm::Local, RecordForm::Cloud}) {
        auto loaded = ReadRecord<PlayerGearCollection>(WriteRecord(*saved, form), form);
        loaded.BindEquipped();
        EXPECT_EQ(loaded.HelmetOwned.size(), 2u);
        EXPECT_TRUE(loaded.Owns(loaded.GetEquippedGear(helmet)));
        EXPECT_EQ(loaded.GetLimitBreak(helmet), 10);
        loaded.HelmetOwned.clear();
        loaded.BindEquipped();
        EXPECT_EQ(loaded.HelmetOwned.size(), 1u) << "nothing that is worn gets lost";
    }
}

TEST_F(GearServiceTest, UnknownPiecesAreRefusedAndIgnoredInSaves) {
    CapturedLog log;
    gear.EarnGear(77, rare, 0, helmet);
    gear.EarnGear(1, static_cast<GearRarity>(9), 0, helmet);
    gear.EarnGear(3, legendary, 5, helmet);
    EXPECT_EQ(log.Text(), "Wrong Gear Format!\nWrong Gear Format!\nGear Rarity Value is out of range!");
    EXPECT_FALSE(gear.HadGear());

    for (int piece = 0; piece < 3; ++piece) Earn(1, common);
    EXPECT_TRUE(gear.IsGearMergeable());
    auto saved = std::make_shared<PlayerGearCollection>();
    saved->AddGear(PlayerGear(77, immortal, 0, helmet), 1);
    saved->EquipGear(saved->HelmetOwned.front());
    Single<PlayerSaveLoadService>()[GearCollection].SaveData(saved);
    PlayerService::ReloadData();
    EXPECT_EQ(Health(), 100);
    EXPECT_FALSE(gear.CanEquip(helmet) || gear.IsGearMergeable());
    gear.EquipGear(Earn(1, common));
    EXPECT_TRUE(gear.IsGearEquipped(helmet));
    EXPECT_EQ(saved->HelmetOwned.size(), 2u) << "a later version may know it";
}

TEST_F(GearServiceTest, ThreeEqualPiecesBecomeOne) {
    for (int piece = 0; piece < 7; ++piece) Earn(1, common);
    gear.EquipGear(gear.GetOwnedGears(helmet)[1]);
    EXPECT_TRUE(gear.IsGearMergeable());
    auto groups = GearService::FindMergeableGroups(gear.GetOwnedGears());
    EXPECT_EQ(gear.MergeGear(groups).size(), 2u);
    EXPECT_TRUE(gear.MergeGear(groups).empty()) << "a second tap finds nothing any more";
    EXPECT_EQ(gear.GetOwnedGears(helmet).size(), 3u);
    EXPECT_EQ(gear.GetEquippedGear(helmet)->GearRarity, uncommon);
    EXPECT_FALSE(gear.IsGearMergeable());
}

TEST_F(GearServiceTest, MaterialsOfARarityArePlainPiecesOrIngots) {
    OwnedGear source = Earn(1, legendary, 1);
    Earn(2, legendary, 1);
    EXPECT_FALSE(gear.IsGearMergeable(source));
    OwnedGear plain = Earn(3, legendary);
    EXPECT_TRUE(gear.IsGearMergeable(source));
    EXPECT_FALSE(gear.IsGearMergeable(plain)) << "it would need another one";
    PlayerBillet ingot(legendary, helmet, 1);
    EXPECT_TRUE(gear.MergeGear({{source, {ingot}}}).empty()) << "there is none";
    PlayerService::BilletService().EarnBillet(ingot);
    WorldMessenger::Pub(RecycleGearMessage());
    EXPECT_TRUE(gear.IsGearMergeable(plain)) << "the ingot is the other one";
    EXPECT_TRUE(gear.MergeGear({{source, {source}}}).empty()) << "not with itself";
    EXPECT_EQ(gear.MergeGear({{source, {ingot}}}).front()->GearRarityValue, 2);
    EXPECT_TRUE(PlayerService::BilletService().GetOwnedBillets().empty());
}

TEST_F(GearServiceTest, RecyclingReturnsExactlyTheMergedPieces) {
    for (GearRarity rarity : {legendary, mythic, exotic, immortal}) {
        for (int step = 0; step <= gear.GetRarityCap(rarity); ++step) {
            OwnedGear piece = Earn(1, rarity, step);
            gear.EquipGear(piece);
            int worth = Worth();
            bool canRecycle = rarity != legendary || step > 0;
            EXPECT_EQ(!gear.DowngradeGear(piece).empty(), canRecycle);
            EXPECT_EQ(Worth(), worth) << KeyToText(piece->GetGearRarityInfo());
            EXPECT_EQ(gear.IsGearEquipped(helmet), !canRecycle);
        }
    }
}

}
