#include "battle/weapons/weapon_config_data.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/collection/collection_service.h"
#include "growth/power/player_stat_service.h"
#include "growth/relics/relic_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

constexpr int RICH = 1000000;

int Balance(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }
void SetBalance(MoneyType type, int value) { PlayerService::MoneyService().SetMoney(type, value); }

TEST(RelicWindows, ARelicIsFoundRaisedAndKept) {
    TemporaryFolder folder;
    constexpr int firstTwoFinds = 10 + 13, level = 5;
    {
        PlayedGame game(folder.path);
        ASSERT_TRUE(game.PassUntilMainScreen());
        float attack = PlayerService::PlayerStatService().GetPlayerStat(StatType::attack);
        SetBalance(MoneyType::relic, firstTwoFinds + level);
        UIService::OpenModalAsync(ModalType::modal_relic).Forget();
        game.Pass(1);
        for (int find = 0; find < 2; ++find) {
            ASSERT_TRUE(game.Tap("modal_relic/find"));
            game.Pass(2);
            ASSERT_TRUE(game.Tap("modal_relic_new_unlocked/equip")) << find;
            game.Pass(1);
        }
        game.Pass(1);
        EXPECT_EQ(Balance(MoneyType::relic), level);
        ASSERT_TRUE(game.Tap("modal_relic/r1/button"));
        game.Pass(1);
        ASSERT_TRUE(game.Tap("modal_relic_detail/enhance"));
        game.Pass(1);
        EXPECT_EQ(Read("modal_relic_detail/level_plate/level"), "Lv.2");
        EXPECT_EQ(Balance(MoneyType::relic), 0);
        // Both relics add attack because they are owned, the first one a level more. The first one is also
        // equipped.
        EXPECT_NEAR(PlayerService::PlayerStatService().GetPlayerStat(StatType::attack) - attack,
                    0.025f + 0.02f + 0.05f, 1e-5);
    }
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(PlayerService::RelicService().GetRelicDiscovered(), "2/21");
    EXPECT_EQ(PlayerService::RelicService().GetRelicLevel(1), 2);
    EXPECT_EQ(Balance(MoneyType::relic), 0);
}

// Returns what the player's relics must have cost.
int WorthOfRelics() {
    const RelicConfigData& config = Single<Tables>().Load<RelicConfigData>();
    const RelicService& relics = PlayerService::RelicService();
    int worth = 0;
    for (const RelicUnlockCostCsv& find : config.relicUnlockCostMap) {
        if (!relics.IsOwnedRelic(find.relicId)) continue;
        worth += find.cost;
        for (int level = relics.GetRelicLevel(find.relicId); level > 1; --level) {
            worth += config.GetRelicEnhanceCost(find.relicId, level);
        }
    }
    return worth;
}

int WorthOfCollection() {
    constexpr std::array gems = {5, 10, 20};
    int worth = 0;
    for (const WeaponConfig& weapon : Single<Tables>().Load<WeaponConfigData>().weaponConfigs) {
        for (int level : PlayerService::CollectionService().GetRewardsUnlockItem(weapon.id))
            worth += gems[level];
    }
    return worth;
}

TEST(RelicWindows, AnyTapsPayTheRightPrice) {
    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    SetBalance(MoneyType::relic, RICH);
    SetBalance(MoneyType::gem, 0);
    for (const WeaponConfig& weapon : Single<Tables>().Load<WeaponConfigData>().weaponConfigs) {
        PlayerService::CollectionService().UnlockWeapon(weapon.id, weapon.id % 3);
    }
    Random random(5);
    int collected = 0;
    for (int tap = 0; tap < 1500; ++tap) {
        if (UIService::IsCloseAllModals()) {
            bool isRelics = random.Range(0, 3) > 0;
            UIService::OpenModalAsync(isRelics ? ModalType::modal_relic : ModalType::modal_collection)
                .Forget();
            game.Pass(0.4);
        }
        Vector2 place{random.Range(0.0f, 1080.0f), random.Range(0.0f, 1920.0f)};
        for (int times = random.Range(1, 4); times > 0; --times) game.TapAt(place);
        if (random.Range(0, 4) == 0) game.Pass(random.Range(0.0f, 0.5f));
        ASSERT_EQ(RICH - Balance(MoneyType::relic), WorthOfRelics()) << "after tap " << tap;
        collected = WorthOfCollection();
        ASSERT_EQ(Balance(MoneyType::gem), collected) << "after tap " << tap;
    }
    EXPECT_GT(WorthOfRelics(), 500);
    EXPECT_GT(collected, 50);
}

}
