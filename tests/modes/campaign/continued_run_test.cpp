#include "battle/fighters/enemies/enemy_bridge.h"
#include "modes/campaign/screen/activity_booster_campaign.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"
#include "tests/stat_effect.h"

namespace {

// A run that was closed in the middle, and what the next start restores.
class ContinuedRun : public testing::Test {
public:
    ContinuedRun() {
        Start();
        GiveBonuses();
        robot->Begin(5, 1);
    }

    static void GiveBonuses() {
        auto bonus = [](EffectType type, float value, int target) {
            return EffectData(type, value, CalculationType::add, EffectTarget::hero,
                              EffectConstant::DURATION_ENDLESS, 0, target, false, 0, 0);
        };
        GiveEffects({bonus(EffectType::mirror_armor, 0.2f, 0),
                     bonus(EffectType::add_money_start_game, 70, ToNumber(MoneyType::gold))});
    }
    // Starts the game as after a kill: the player has not left the battle, and is asked whether to continue.
    void Restart(double seconds = 1) {
        robot.reset();
        game.reset();
        Start();
        GiveBonuses();
        game->Pass(seconds);
    }
    void GoOn() {
        Restart();
        ASSERT_TRUE(game->Tap("activity_confirm_noti/yes"));
        ASSERT_TRUE(game->PassUntil([&] {
            game->Tap("activity_booster_campaign/close");
            return StageRobot::CanPack() || StageRobot::IsAtShop();
        }));
        game->Pass(1);
    }
    static CampaignService& Campaign() { return StageRobot::Campaign(); }
    static int Gold() { return PlayerService::MoneyService().GetMoney(MoneyType::gold); }
    static int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }
    static float Mirror() { return Campaign().currentPlayer->CharacterStatsBridge->ValueMirrorArmor(); }

    TemporaryFolder folder;
    CapturedLog log;
    std::unique_ptr<PlayedGame> game;
    std::optional<StageRobot> robot;

private:
    void Start() {
        game = std::make_unique<PlayedGame>(folder.path);
        robot.emplace(*game);
        EXPECT_TRUE(game->PassUntilMainScreen());
    }
};

// Also if the player left before the bag appeared, or while the merchant with the boosters waited.
TEST_F(ContinuedRun, BeginsWithTheHerosWeaponAndGold) {
    for (double seconds : {0.0, 2.0, 6.0}) {
        SCOPED_TRACE(seconds);
        Single<GameplayModeController>().CloseGameplayMode(true);
        game->Pass(1);
        Campaign().IsOldGame = false;
        Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, false).Forget();
        game->Pass(seconds);
        GoOn();
        EXPECT_EQ(StageRobot::Bag().WeaponsInBag().size(), 1);
        EXPECT_GE(Gold(), 70);
    }
    EXPECT_EQ(log.Text(), "");
}

TEST_F(ContinuedRun, WaitsUntilTheBoostersAreClosed) {
    ASSERT_TRUE(game->PassUntil([] { return PlayedGame::Find("activity_booster_campaign"); }));
    game->Pass(1);
    for (const char* beneath : {"gold", "death_coin", "setting", "change_speed"}) {
        EXPECT_FALSE(game->Tap(fmt::format("screen_campaign/{}", beneath))) << beneath;
    }
    EXPECT_TRUE(game->Tap("activity_booster_campaign/close"));
    EXPECT_TRUE(game->PassUntil(StageRobot::CanPack));
}

TEST_F(ContinuedRun, KeepsBoosterSpeedBonusesAndTheItemInTheSlot) {
    WatchedVideos videos;
    ASSERT_TRUE(game->PassUntil([] { return PlayedGame::Find("activity_booster_campaign"); }));
    game->Pass(1);
    auto& boosters =
        PlayedGame::Find("activity_booster_campaign")->Find<ActivityBoosterCampaign>()->_boostersCampaignUI;
    auto revive =
        std::ranges::find(boosters, BoosterType::free_revive, [](const auto& card) { return card->type; });
    (*revive)->btnBooster->onClick.Raise();
    ASSERT_TRUE(robot->PassUntilPacking());
    PlayerService::X2SpeedService().OnAddSpeedFree();
    constexpr int mirror = 13;
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 500);
    Campaign().CheckBuyShopItem(mirror, 1, {});
    WorldMessenger::Pub(UnlockSaveSLot());
    StageRobot::Bag()._saveSlotCampaign->AddItem(*StageRobot::Bag().GetWeaponUnused().front());
    int kept = StageRobot::Bag().ItemSaveSlot()->ID();
    Campaign().SaveOldData();
    EXPECT_FLOAT_EQ(Mirror(), 0.5f);
    GoOn();
    EXPECT_FLOAT_EQ(Mirror(), 0.5f);
    EXPECT_TRUE(Campaign().CanReviveFree());
    EXPECT_EQ(PlayerService::X2SpeedService().TypeSpeed(), TypeSpeed::X2);
    ASSERT_TRUE(StageRobot::Bag().ItemSaveSlot());
    EXPECT_EQ(StageRobot::Bag().ItemSaveSlot()->ID(), kept);
    EXPECT_EQ(Gold(), 430);
}

// What is not settled when the player quits goes to the waiting row: a weapon under the finger, and an extra
// one whose video is running.
TEST_F(ContinuedRun, FindsTheBagAsItWasPacked) {
    constexpr int sword = 1, cleaver = 2, honey = 9;
    auto quit = [&] {
        Single<Input>().Add({.kind = InputEvent::Kind::Quit});
        game->PassFrame();
        GoOn();
    };
    auto describe = [](const std::vector<InventoryItem*>& items) {
        std::vector<std::string> weapons;
        for (const InventoryItem* item : items) {
            std::string place =
                item->isInGrid ? fmt::format("{} {}", item->Position.x, item->Position.y) : "row";
            weapons.push_back(fmt::format("{} of level {}, {}, {}", item->ID(), item->level,
                                          ToText(item->Orientation()), place));
        }
        return weapons;
    };
    ASSERT_TRUE(robot->PassUntilPacking());
    StageRobot::Bag().Reroll(
        {{.id = cleaver}, {.id = cleaver}, {.id = sword}, {.id = honey, .isExtra = true}});
    game->Pass(1);
    robot->Pack();
    InventoryItem& lifted = *StageRobot::Bag().WeaponsInBag().back();
    GridCell freed = lifted.Position;
    Vector2 place = lifted.GetObject().WorldPosition();
    game->Touch(InputEvent::Kind::PointerDown, place);
    game->PassFrame();
    game->Touch(InputEvent::Kind::PointerMove, place + Vector2{0, 100});
    game->PassFrame();
    ASSERT_TRUE(lifted.IsDragging());
    std::vector<std::string> bag = describe(StageRobot::Bag().WeaponsInBag());
    std::vector<std::string> row = describe(StageRobot::Bag().GetWeaponUnused());
    row.push_back(describe({&lifted}).front());
    quit();
    EXPECT_EQ(describe(StageRobot::Bag().WeaponsInBag()), bag);
    EXPECT_EQ(describe(StageRobot::Bag().GetWeaponUnused()), row);

    InventoryItem& extra =
        **std::ranges::find_if(StageRobot::Bag().GetWeaponUnused(), &InventoryItem::IsExtraItem);
    robot->Move(extra, freed, extra.Orientation());
    ASSERT_TRUE(extra.isInGrid);
    quit();
    EXPECT_EQ(describe(StageRobot::Bag().WeaponsInBag()), bag);
    EXPECT_THAT(describe(StageRobot::Bag().GetWeaponUnused()), testing::UnorderedElementsAreArray(row));
}

TEST_F(ContinuedRun, KeepsTheItemInTheSlotWhileTheVideoOfAnExtraOneRuns) {
    constexpr int sword = 1, honey = 9;
    ASSERT_TRUE(robot->PassUntilPacking());
    WorldMessenger::Pub(UnlockSaveSLot());
    auto& slot = *StageRobot::Bag()._saveSlotCampaign;
    for (const ShortDataWeapon& weapon : {ShortDataWeapon{.id = sword}, {.id = honey, .isExtra = true}}) {
        StageRobot::Bag().Reroll({weapon});
        game->Pass(1);
        game->Touch(InputEvent::Kind::PointerDown,
                    StageRobot::Bag().GetWeaponUnused().front()->GetObject().WorldPosition());
        game->PassFrame();
        for (auto kind : {InputEvent::Kind::PointerMove, InputEvent::Kind::PointerUp}) {
            game->Touch(kind, slot.GetObject().Find<UiRect>()->WorldBox().Center());
            game->PassFrame();
        }
    }
    ASSERT_TRUE(game->PassUntil([] { return IsShown("rewarded_video"); }));
    Single<Input>().Add({.kind = InputEvent::Kind::Quit});
    game->PassFrame();
    GoOn();
    ASSERT_TRUE(StageRobot::Bag().ItemSaveSlot());
    EXPECT_EQ(StageRobot::Bag().ItemSaveSlot()->ID(), sword);
    ASSERT_EQ(StageRobot::Bag().GetWeaponUnused().size(), 1);
    EXPECT_EQ(StageRobot::Bag().GetWeaponUnused().front()->ID(), honey);
    EXPECT_TRUE(StageRobot::Bag().GetWeaponUnused().front()->IsExtraItem);
}

TEST_F(ContinuedRun, FightsOnlyWithAWeaponInTheBag) {
    ASSERT_TRUE(robot->PassUntilPacking());
    WorldMessenger::Pub(UnusedItemMessage{StageRobot::Bag().WeaponsInBag().front()});
    Campaign().SaveOldData();
    GoOn();
    EXPECT_TRUE(StageRobot::Bag().WeaponsInBag().empty());
    EXPECT_FALSE(StageRobot::Screen().btnBattle->IsInteractable());
}

TEST_F(ContinuedRun, FindsTheNextChestAndTheMerchantsOffer) {
    ASSERT_TRUE(robot->PassUntilPacking());
    game->Pass(1);
    ASSERT_TRUE(game->Tap("screen_campaign/battle"));  // sells the items of the first chest
    ManagerModeBase::instance()->CheatWinWave();
    GoOn();
    EXPECT_FALSE(StageRobot::Bag().GetWeaponUnused().empty()) << "a chest";
    for (int wave = 2; wave <= 3; ++wave) {
        ASSERT_TRUE(robot->PassUntilPacking());
        ManagerModeBase::instance()->CheatWinWave();
    }
    ASSERT_TRUE(game->PassUntil(StageRobot::IsAtShop));
    std::vector<int> offer;
    for (const ShopCampaignData& card : Campaign().ShopOffer()) offer.push_back(card.ShopId);
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 500);
    Campaign().CheckBuyShopItem(offer.front(), 1, {});
    GoOn();
    ASSERT_TRUE(StageRobot::IsAtShop());
    EXPECT_TRUE(std::ranges::equal(Campaign().ShopOffer(), offer, {}, &ShopCampaignData::ShopId));
    EXPECT_TRUE(IsShown("screen_campaign/card_1/done"));
    ASSERT_TRUE(game->Tap("screen_campaign/continue"));
    GoOn();
    EXPECT_FALSE(StageRobot::IsAtShop()) << "the player had left the merchant";
}

// A boss pays once, however often its wave begins again.
TEST_F(ContinuedRun, ABossPaysOnce) {
    robot->Begin(3, 1);
    for (int attempt = 0; attempt < 2; ++attempt) {
        SCOPED_TRACE(attempt);
        if (attempt > 0) GoOn();
        ASSERT_TRUE(robot->PassUntilPacking());
        if (attempt == 0) {
            Campaign().SkipToLastWave();
            Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot()->SetWavePass(
                3, Campaign().CurrentWave() - 1);
            PlayerService::MoneyService().SetMoney(MoneyType::gem, 1);
        }
        game->PassFrame();
        StageRobot::Screen().btnBattle->onClick.Raise();
        EnemyBridge* boss = nullptr;
        ASSERT_TRUE(game->PassUntil(
            [&] {
                for (const auto& [id, enemy] : ManagerModeBase::instance()->enemies) {
                    auto* found = static_cast<EnemyBridge*>(enemy);
                    if (found->IsBoss()) boss = found;
                }
                return boss;
            },
            60));
        ManagerModeBase::instance()->OnEnemyDead(boss->GetObject().InstanceId(), false);
        EXPECT_EQ(Gems(), 6);
    }
}

// Also if the player taps PLAY before the home has asked by itself.
TEST_F(ContinuedRun, AsksOnlyOnceWhetherToContinue) {
    for (int frames : {1, 2, 3}) {
        SCOPED_TRACE(frames);
        robot->Begin(5, 1);
        ASSERT_TRUE(robot->PassUntilPacking());
        Restart(frames * PlayedGame::FRAME);
        ASSERT_TRUE(game->Tap("screen_main_menu/play"));
        game->Pass(1);
        ASSERT_TRUE(game->Tap("activity_confirm_noti/no"));
        game->Pass(1);
        EXPECT_TRUE(IsShown("activity_lose_campaign"));
        EXPECT_FALSE(PlayedGame::Find("activity_confirm_noti"));
    }
}

// The result of a run, also of one that the player does not continue, has a button where PLAY is.
TEST_F(ContinuedRun, SteadyTapsOnItsRewardDoNotStartTheNextBattle) {
    auto energy = [] { return PlayerService::MoneyService().GetMoney(MoneyType::energy); };
    auto tapSteadily = [&](const char* button) {
        SCOPED_TRACE(button);
        ASSERT_TRUE(game->PassUntil([&] { return IsShown(button); }));
        game->Pass(3);
        auto center = [](std::string_view path) {
            return PlayedGame::Get(path).Find<UiRect>()->WorldBox().Center();
        };
        constexpr float wayToPlay = 0.4f;  // a place on both buttons
        Vector2 place = Lerp(center(button), center("screen_main_menu/play"), wayToPlay);
        int before = energy();
        auto tap = [&] {
            game->TapAt(place);
            game->Pass(0.1);
            return PlayedGame::CanTouchMainScreen();
        };
        ASSERT_TRUE(game->PassUntil(tap, 3));
        tap();  // until the player has seen the home
        EXPECT_EQ(energy(), before);
        game->Pass(1);
        tap();
        EXPECT_LT(energy(), before);
    };
    Restart();
    ASSERT_TRUE(game->Tap("activity_confirm_noti/no"));
    tapSteadily("activity_lose_campaign/ads");
    ASSERT_TRUE(robot->PassUntilPacking());
    Campaign().SkipToLastWave();
    ManagerModeBase::instance()->CheatWinWave();
    tapSteadily("activity_win_campaign/ads");
}

}
