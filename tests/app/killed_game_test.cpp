#include "economy/money/money_service.h"
#include "economy/store/iap_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "lobby/funding/funding_service.h"
#include "lobby/mine/mine_service.h"
#include "lobby/quests/daily_quest_service.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/explore/explore_service.h"
#include "modes/tower/tower_service.h"
#include "tests/disk_moments.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

// Plays a few steps and copies the save at each moment. Then starts the game from some of these copies: each
// step must be either complete or not begun.
class KilledGame : public testing::Test {
public:
    ~KilledGame() override { KillAtRandomMoments(); }

    // Everything that `act` changes must be saved within `seconds`.
    void Do(const std::string& step, const std::function<void()>& act, double seconds = 0) {
        std::set<std::string> allOrNothing{Describe()};
        size_t first = _moments.All().size();
        act();
        game->Pass(seconds);
        _moments.Take();
        allOrNothing.insert(Describe());
        for (size_t moment = first; moment < _moments.All().size(); ++moment) {
            _kills.push_back({step, _moments.All()[moment]->path, allOrNothing});
        }
    }
    void Tap(std::string_view path, double seconds = 0) {
        Do(std::string(path), [&] { EXPECT_TRUE(game->Tap(path)) << path; }, seconds);
    }

    TemporaryFolder folder;
    std::unique_ptr<PlayedGame> game = Start(folder.path);
    std::unique_ptr<WatchedVideos> videos = std::make_unique<WatchedVideos>();
    StageRobot robot{*game};
    CampaignService& campaign = StageRobot::Campaign();
    MoneyService& money = PlayerService::MoneyService();

private:
    struct Kill {
        std::string step;
        std::string left;  // the folder as the killed game has left it
        std::set<std::string> allOrNothing;
    };

    static std::unique_ptr<PlayedGame> Start(const std::string& path) {
        auto started = std::make_unique<PlayedGame>(path);
        EXPECT_TRUE(started->PassUntilMainScreen());
        return started;
    }
    // Returns everything that the steps of these tests can change.
    static std::string Describe() {
        const CampaignService& campaign = StageRobot::Campaign();
        const MoneyService& money = PlayerService::MoneyService();
        std::string text = fmt::format(
            "dungeon {}, {} keys, ",
            PlayerService::DungeonService().GetCurrentDungeonLevel(TypeDungeon::death_coin_dungeon, false),
            money.GetMoney(MoneyType::key_dungeon_death_coin));
        const TowerService& tower = PlayerService::TowerService();
        text += fmt::format("floor {}, {} tickets, {} stones, chest {}, ", tower.GetSourceId(),
                            money.GetMoney(MoneyType::tower_ticket), money.GetMoney(MoneyType::enhance_stone),
                            tower.CanClaimRewardPassLevel());
        const MineService& mine = PlayerService::MineService();
        text += fmt::format(
            "mine {}, {} axes, {} stones, {} food, {} carts, chest {} {}, cells ", mine.GetCurrentFloor(),
            mine.GetNumberAxe(), money.GetMoney(MoneyType::spirit_stone), money.GetMoney(MoneyType::pet_food),
            money.GetMoney(MoneyType::lucky_cart), ToText(mine.GetChestGrade()), mine.IsClaimedRewardChest());
        for (const auto& [index, web] : mine.GetMineWebs()) {
            text += std::to_string(web.IsOpened + web.IsActiveItemSpecial + 3 * web.IsClaimedReward);
        }
        const DailyQuestService& quests = PlayerService::DailyQuestService();
        for (int quest = 1; quests.GetQuest(quest); ++quest) {
            text += quests.GetQuest(quest)->QuestState() == QuestState::done ? "+" : "-";
        }
        // Quests that count prices and victories. Those that count enemies move in between.
        constexpr int chests = 7, energy = 8, dungeons = 10;
        for (int quest : {chests, energy, dungeons}) {
            if (quests.GetQuest(quest)) text += std::to_string(quests.GetQuest(quest)->QuestProgress());
        }
        for (QuestResetType period : {QuestResetType::daily, QuestResetType::weekly}) {
            for (const BonusRewardCsv& chest : quests.BonusRewardConfigs(period)) {
                text += ToText(quests.BonusRewardState(period, chest.scoreClaim));
            }
        }
        const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
        text += fmt::format(
            "{} keys, {} points, prize {}, packs {} {}", money.GetMoney(MoneyType::silver_key),
            carnival.GetCurrentActivityPoint(),
            std::ranges::count(carnival.GetCurrentBigReward(), RewardState::CLAIMED,
                               [&](const auto& prize) { return carnival.GetBigRewardState(prize); }),
            carnival.IsPackClaimed("carnival_1_free"), carnival.IsPackClaimed("carnival_1_1"));
        text +=
            fmt::format(", hero {}, fund {}, card {}, step {}", PlayerService::HeroService().IsOwnedHero(105),
                        PlayerService::FundingService().IsPackPurchased(FundingType::campaign),
                        PlayerService::VipCardService().IsHaveVipCard(VipCardType::monthly),
                        PlayerService::EndlessSaleService().GetMilestoneClaim(EndlessType::gear));
        text += fmt::format(", gift of the card {}, explorations skipped {}",
                            PlayerService::VipCardService().CanClaimedVipCardDaily(VipCardType::monthly),
                            PlayerService::ExploreService().CanSkipExplore());
        text += fmt::format(", stage {}, {} coins, {} gems, {} energy, {} rewards",
                            campaign.GetLevelPassMax(), money.GetMoney(MoneyType::death_coin),
                            money.GetMoney(MoneyType::gem), money.GetMoney(MoneyType::energy),
                            campaign.GetWaveRewardsUpToCurrentGameState().size());
        if (!campaign.HaveOldData()) return text;
        const PlayerCampaign& run = campaign.Run();
        text += fmt::format(", wave {}, {} gold, chest {}, {} items wait, merchant {}",
                            run.numberWavePass + 1, run.numberCoin, run.isOpenChest,
                            run.weaponsInWaitOldToFirestore.size(), run.isMoveToShop);
        for (const ShopCampaignData& offer : run.shopOffer) text += fmt::format(" {}", offer.ShopId);
        for (const auto& [id, bought] : campaign.GetAllOwnedShop()) text += fmt::format(", owns {}", id);
        return text;
    }
    void KillAtRandomMoments() {
        _moments.Stop();
        game.reset();
        if (_kills.empty()) return;
        Random random(1);
        const Kill last = _kills.back();
        random.Shuffle(_kills);
        _kills.resize(std::min(_kills.size(), static_cast<size_t>(DiskMoments::KillsOr(5))));
        _kills.push_back(last);  // by then, everything must have been saved
        for (const Kill& kill : _kills) {
            std::unique_ptr<PlayedGame> next = Start(kill.left);
            EXPECT_THAT(kill.allOrNothing, testing::Contains(Describe())) << "killed in " << kill.step;
        }
    }

    DiskMoments _moments{folder.path};
    std::vector<Kill> _kills;  // all moments at which the game could be killed
};

TEST_F(KilledGame, KeepsAVictoryWithAllItsRewards) {
    robot.Begin(3, 1);
    ASSERT_TRUE(robot.PassUntilPacking());
    campaign.SkipToLastWave();
    Do("victory", [] { ManagerModeBase::instance()->CheatWinWave(); }, 2);
    Tap("activity_win_campaign/ads", 3);
}

TEST_F(KilledGame, KeepsADefeatWithAllItsRewards) {
    robot.Begin(3, 1);
    for (int wave = 1; wave <= 6; ++wave) {
        ASSERT_TRUE(robot.PassUntilPacking());
        if (wave < 6) ManagerModeBase::instance()->CheatWinWave();
    }
    Tap("screen_campaign/battle", 3);
    Do("death", [] { ManagerModeBase::instance()->CheatHeroDead(); }, 3);
    Tap("activity_revive_campaign/no", 2);
    Tap("activity_lose_campaign/normal", 3);
}

TEST_F(KilledGame, KeepsTheOfferOfTheMerchant) {
    robot.Begin(3, 1);
    for (int wave = 1; wave <= 3; ++wave) {
        ASSERT_TRUE(robot.PassUntilPacking());
        if (wave < 3) ManagerModeBase::instance()->CheatWinWave();
    }
    money.SetMoney(MoneyType::gem, 100);
    money.SetMoney(MoneyType::gold, 150);  // enough for the first card, whatever it sells
    Do("wave", [] { ManagerModeBase::instance()->CheatWinWave(); });
    Do("arrival", [this] { EXPECT_TRUE(game->PassUntil(StageRobot::IsAtShop)); }, 1);
    Tap("screen_campaign/card_1/buy", 1);
    Tap("screen_campaign/shop/reroll_gem", 1);
    Tap("screen_campaign/shop/reroll_video", 1);
    Tap("screen_campaign/continue");
    Do("chest", [this] { EXPECT_TRUE(game->PassUntil(StageRobot::CanPack)); }, 2);
}

TEST_F(KilledGame, KeepsEachPurchaseWholeOrNotAtAll) {
    Single<Store>().ask = nullptr;  // payments succeed at once
    campaign.CheatLevelMaxCampaign(16);
    WorldMessenger::Pub(ShopUnlockPackMessage{PackType::GEAR_CUSTOMIZE_PACK});
    PlayerService::ShopService().ChangeValueCustomizePack(PackType::GEAR_CUSTOMIZE_PACK, 0, 1);
    EndlessSaleService& sales = PlayerService::EndlessSaleService();
    sales.UnlockEndlessPack(EndlessType::gear);
    while (sales.CanClaimReward(EndlessType::gear)) {
        sales.ClaimRewardEndless(EndlessType::gear, sales.GetMilestoneClaim(EndlessType::gear));
    }
    game->Pass(2);
    for (const char* product : {"gem_2", "supplies_death_coin", "starter_pack", "gear_custom",
                                "fund_campaign", "vip_month", "endless_gear_1"}) {
        Do(product, [=] { Single<IAPService>().Purchase(product); }, 2);
    }
    Do("chest", [] { PlayerService::ShopService().OpenChest(ChestType::SILVER); }, 1);
    Do("exploration", [] { EXPECT_TRUE(PlayerService::ExploreService().StartExplore(1)); });
    Do("gift of the card", [] { PlayerService::VipCardService().ClaimedVipCardDaily(VipCardType::monthly); });
}

TEST_F(KilledGame, CountsASpecialChestForQuestsAtOnce) {
    campaign.CheatLevelMaxCampaign(16);
    money.SetMoney(MoneyType::gem, 100);
    game->Pass(2);
    Do("special chest",
       [] { EXPECT_TRUE(PlayerService::ShopService().OpenSpecialChest(1, MoneyType::gem, 100)); });
}

TEST_F(KilledGame, ContinuesTheFirstStage) {
    Tap("screen_main_menu/play", 2);
    Do("chest", [this] { EXPECT_TRUE(game->PassUntil(StageRobot::CanPack)); }, 2);
    Do("lesson", [this] { robot.Pack(); });
    Tap("screen_campaign/battle", 3);
    Do("wave", [] { ManagerModeBase::instance()->CheatWinWave(); });
    Do("next chest", [this] { EXPECT_TRUE(game->PassUntil(StageRobot::CanPack)); }, 2);
}

TEST_F(KilledGame, KeepsAWonDungeonWholeOrNotAtAll) {
    DungeonService& dungeons = PlayerService::DungeonService();
    dungeons.OpenGamePlayModeDungeon(TypeDungeon::death_coin_dungeon, 1).Forget();
    ASSERT_TRUE(game->PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    Do("victory", [] { ManagerModeBase::instance()->CheatWinMode(); }, 2);
    Tap("activity_win_dungeon/claim", 2);
    Do("sweep", [&] { dungeons.OnDungeonSweep(TypeDungeon::death_coin_dungeon, 1).Forget(); }, 1);
    Do("video", [&] { dungeons.OnDungeonWatchAdSuccess(TypeDungeon::death_coin_dungeon); }, 1);
}

TEST_F(KilledGame, KeepsAFloorOfTheTowerWonOrLost) {
    TowerService& tower = PlayerService::TowerService();
    tower.SetFloor(9);
    money.SetMoney(MoneyType::gem, 100);
    Do("ticket", [&] { tower.OpenGamePlayModeTower().Forget(); }, 1);
    for (std::string_view next : {"activity_win_tower/next", "activity_win_tower/open"}) {
        ASSERT_TRUE(game->PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
        Do("victory", [] { ManagerModeBase::instance()->CheatWinMode(); }, 1);
        Tap(next, 2);
    }
    Tap("activity_tower/claim", 3);
    Do("purchase", [&] { EXPECT_TRUE(tower.BuyTicketByGem(2)); }, 1);
}

TEST_F(KilledGame, KeepsQuestsAndPrizesClaimedOrNot) {
    campaign.CheatLevelMaxCampaign(30);
    DailyQuestService& quests = PlayerService::DailyQuestService();
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    for (int quest = 1; quest <= 12; ++quest) quests.GetQuest(quest)->SetDoneQuest();
    for (int quest = 101; quest <= 105; ++quest) carnival.GetQuest(quest)->SetDoneQuest();
    carnival.AddActivityPoint(50);
    game->Pass(1);
    for (int quest = 1; quest <= 12; ++quest) Do("quest", [&] { quests.ClaimOneQuest(quest); });
    Do("a chest", [&] { quests.ClaimBonusReward(QuestResetType::daily, 40); });
    Do("all chests", [&] { quests.ClaimAllRewards(QuestResetType::daily); });
    quests.AddScore(200);
    Do("chests of the week", [&] { quests.ClaimAllRewards(QuestResetType::weekly); });
    for (int quest = 101; quest <= 105; ++quest) Do("carnival", [&] { carnival.ClaimQuestRewards(quest); });
    Do("prize", [&] { carnival.ClaimBigReward(1); });
    Do("gift", [&] { carnival.ClaimFreePack("carnival_1_free"); });
    Single<Store>().ask = nullptr;  // payments succeed at once
    Do("pack", [] { Single<IAPService>().Purchase("carnival_1_1"); }, 2);
}

TEST_F(KilledGame, KeepsTheMineAsItWasDug) {
    MineService& mine = PlayerService::MineService();
    Single<Random>().Seed(3);
    money.SetMoney(MoneyType::mine_axe, 200);
    PlayerService::VipCardService().BuyVipCard(VipCardType::mine);
    game->Pass(2);
    EXPECT_TRUE(game->LeaveWindows());
    UIService::OpenModalAsync(ModalType::modal_mine).Forget();
    game->Pass(1);
    for (const auto& [index, web] : mine.GetMineWebs()) {
        while (!web.IsOpen()) {
            Tap(fmt::format("modal_mine/{}/{}", KeyToText(index), web.IsOpened ? "ice" : "brick"), 0.5);
        }
        if (web.IsBurning()) Do("bomb", [] {}, 1.5);
    }
    Do("chest", [&] { mine.GenerateRandomBool(); });
    Do("chest's rewards", [&] { mine.ClaimChestReward(); });
    Do("rewards", [&] { mine.ClaimAllRewardsOpened(); });
    Do("next floor", [&] { mine.UnlockNewRoom(); });
    ASSERT_TRUE(game->Tap("modal_mine/auto"));
    for (int frame = 0; frame < 90; ++frame) Do("auto mode", [this] { game->PassFrame(); });
}

}
