#include "tests/battle/battle_tables.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/grid/data_grid_map_config.h"
#include "battle/grid/data_item_grid_config_csv.h"
#include "battle/weapons/weapon_config_data.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

using testing::ElementsAre;

class BattleTablesTest : public EngineTest {
public:
    const WeaponConfigData& weapons = Table<WeaponConfigData>();
    const EnemyConfigData& enemies = Table<EnemyConfigData>();
    const HeroConfigData& heroes = Table<HeroConfigData>();
    CapturedLog log;
};

// Checks what the fight takes for granted.
TEST_F(BattleTablesTest, EveryWeaponHasValidStatsAndAShape) {
    const auto& shapes = Table<DataItemGridConfigCsv>().itemsData;
    for (int id = 1; id <= static_cast<int>(weapons.weaponConfigs.size()); ++id) {
        SCOPED_TRACE(id);
        const WeaponConfig* weapon = weapons.weaponConfigs.Find(id);
        const WeaponStatConfig* stats = weapons.weaponStatConfig.Find(id);
        const ItemData* shape = shapes.Find(id);
        ASSERT_TRUE(weapon && stats && shape);
        ASSERT_EQ(static_cast<int>(stats->levelConfigs.size()), shape->levelMax + 1);
        for (const WeaponLevelConfig& level : stats->levelConfigs) {
            EXPECT_EQ(level.level, &level - stats->levelConfigs.data() + 1);
            EXPECT_GT(level.coolDown, 0);
            EXPECT_EQ(level.GetValue(WeaponEffectType::ATTACK) > 0, weapon->weaponType == WeaponType::ATTACK);
            EXPECT_TRUE(weapon->targetType == TargetType::PLAYER ||
                        !level.GetValue(WeaponEffectType::SHIELD));
            std::set<WeaponEffectType> types;
            for (const WeaponEffectConfig& effect : level.weaponEffectConfigs) {
                EXPECT_TRUE(types.insert(effect.weaponEffectType).second);
                EXPECT_GT(effect.value, 0);
            }
        }
    }
}

TEST_F(BattleTablesTest, OnlyUnlockedWeaponsAreDrawn) {
    auto draw = [&](RarityEnum rarity, WeaponSpecial special, std::vector<int> locked) {
        std::set<int> drawn;
        for (int draws = 0; draws < 100; ++draws) {
            auto weapon = weapons.GetRandomWeaponByRarity(rarity, special, locked);
            if (weapon) drawn.insert(weapon->id);
        }
        return drawn;
    };
    using enum RarityEnum;
    EXPECT_THAT(draw(EPIC, WeaponSpecial::None, {}), ElementsAre(16, 19, 20, 21, 22));
    EXPECT_THAT(draw(EPIC, WeaponSpecial::Blast, {}), ElementsAre(22));
    EXPECT_THAT(draw(EPIC, WeaponSpecial::Blast, {22, 19}), ElementsAre(16, 20, 21));
    EXPECT_THAT(draw(EPIC, WeaponSpecial::None, {16, 19, 20, 21, 22}), ElementsAre());
    EXPECT_THAT(draw(NONE, WeaponSpecial::None, {}), ElementsAre());
    EXPECT_EQ(weapons.GetNumberWeaponSpecialByRarity(WeaponSpecial::Blast, {12}), 2);
}

TEST_F(BattleTablesTest, UnknownLevelsReadTheNearestRowAndUnknownIdsTheFirst) {
    auto attack = [&](int id, int level) {
        return weapons.GetValueWeapon(id, level, WeaponEffectType::ATTACK);
    };
    EXPECT_FLOAT_EQ(attack(3, -3), 19);
    EXPECT_FLOAT_EQ(attack(3, 7), 91.2f);
    EXPECT_FLOAT_EQ(attack(0, 2), 67.2f);  // the Sword, which stands first in the table
    EXPECT_THAT(log.lines, testing::IsEmpty());
    EXPECT_FLOAT_EQ(attack(99, 0), 14);

    EXPECT_FLOAT_EQ(enemies.GetEnemyStats(7, 2).GetStat(StatType::health), 11);
    EXPECT_FLOAT_EQ(enemies.GetEnemyStats(1, 99).GetStat(StatType::health), 9);
    EXPECT_TRUE(heroes.GetHeroBaseStats(99).allStats.empty());
    EXPECT_EQ(log.lines.size(), 4u);
}

TEST_F(BattleTablesTest, HeroesStartWithTheirBonus) {
    EXPECT_FLOAT_EQ(heroes.GetHeroBaseStats(101).GetStat(StatType::critical_chance), 0.1f);
    EXPECT_FLOAT_EQ(heroes.GetHeroBaseStats(104).GetStat(StatType::attack), 1.3f);
}

TEST_F(BattleTablesTest, OnlyBossesCallHelpers) {
    EXPECT_THAT(enemies.GetEnemyBossConfig(0, 35).GetListEnemies(), ElementsAre(25));
    EXPECT_THAT(enemies.GetEnemyBossConfig(0, 6).GetListEnemies(), ElementsAre());
    for (const EnemyBaseStatConfigs& variant : enemies.enemyBaseStatsConfigs) {
        for (const EnemyBaseStatConfig& enemy : variant.enemyBaseStatMaps) {
            EXPECT_TRUE(enemies.enemiesPreview.Find(enemy.enemyId)) << enemy.enemyId;
            EXPECT_EQ(enemy.isBoss, enemy.bossConfig.timeToCallMinions > 0) << enemy.enemyId;
        }
    }
}

TEST_F(BattleTablesTest, TheBagGrowsCellByCell) {
    const auto& maps = Table<DataGridMapConfig>();
    std::vector<GridCell> locked;
    for (int slots = 9; slots <= 24; ++slots) {
        const GridMapDataCsv& map = maps.GetCurrentConfigMap(slots, locked);
        EXPECT_EQ(map.sizeX * map.sizeY - static_cast<int>(locked.size()), slots);
    }
    maps.GetCurrentConfigMap(10, locked);
    EXPECT_EQ(locked.front(), (GridCell{3, 2}));
    maps.GetCurrentConfigMap(99, locked);
    EXPECT_TRUE(locked.empty());
}

TEST(ItemData, TurnsClockwise) {
    auto rows = [](const ItemData& item) {
        std::string text;
        for (size_t cell = 0; cell < item.occupiedGridRotated.size(); ++cell) {
            if (cell && cell % static_cast<size_t>(item.width) == 0) text += '/';
            text += item.occupiedGridRotated[cell] ? '#' : '.';
        }
        return text;
    };
    ItemData item;
    item.width = 2;
    item.height = 3;
    item.xPosIgnore = {1, -1};
    item.yPosIgnore = {0, 2};
    item.FillData();
    std::vector<std::string> seen;
    for (int turns = 0; turns < 5; ++turns, item.Rotate()) seen.push_back(rows(item));
    EXPECT_THAT(seen, ElementsAre("#./##/##", "###/##.", "##/##/.#", ".##/###", "#./##/##"));
    EXPECT_EQ(item.Orientation, Orientation::Right);
    EXPECT_TRUE(item.CanTurn());
    EXPECT_EQ(ItemData::GetNextOrientation(Orientation::Up, false), Orientation::Left);
    EXPECT_THROW(ItemData::RotateGrid90Degrees({true}, 2, 2), std::invalid_argument);
}

}
