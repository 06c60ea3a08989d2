#include "economy/money/currency_ui.h"

#include "economy/energy/energy_service.h"
#include "economy/money/activity_gold_drop.h"
#include "economy/rewards/activity_reward_fly.h"
#include "economy/rewards/resource_service.h"
#include "lobby/popups/home_line.h"
#include "player/save/player_save_load_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "ui/text_field.h"
#include "words/feature_calls.h"

namespace {

// The main screen of a new player.
class Currencies : public ::testing::Test {
public:
    void OpenMainScreen() { ASSERT_TRUE(game.PassUntilMainScreen()); }

    static std::string Shown(const std::string& widget) { return Read("top_bar/" + widget + "/value"); }
    static bool CanTouch() { return !PlayedGame::Find("activity_reward_fly/blocker")->IsActive(); }
    static void Grant(MoneyType type, int amount, bool flies) {
        ResourceService::Add({ResourceType::money, ToNumber(type), amount}, EarnSource::cheat, "",
                             ResourceFromType::cheat, flies);
    }
    static void Fly(MoneyType type, int icons, int startValue = -1) {
        FlyRewardService::ShowFlyRewardAnim(ResourceType::money, ToNumber(type), {540, 900}, icons,
                                            startValue);
    }
    static int Balance(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
};

TEST_F(Currencies, TheNumberCountsUpWhenTheIconsArrive) {
    OpenMainScreen();
    Grant(MoneyType::gem, 1000, false);
    game.Pass(0.6);
    EXPECT_EQ(Shown("gem"), "1.00K");

    Grant(MoneyType::gem, 500, true);
    game.Pass(0.6);
    EXPECT_EQ(Shown("gem"), "1.00K");
    Fly(MoneyType::gem, 10);
    const DrawGroup* group = PlayedGame::Find("top_bar/gem")->Find<DrawGroup>();
    EXPECT_TRUE(group->hasOrder);
    EXPECT_FALSE(CanTouch());

    const Object* items = PlayedGame::Find("activity_reward_fly/items");
    ASSERT_TRUE(game.PassUntil(CanTouch, 2));
    EXPECT_FALSE(items->Children().empty()) << "the first icon lets the player go on";
    game.Pass(0.2);
    EXPECT_NE(Shown("gem"), "1.00K");
    EXPECT_NE(Shown("gem"), "1.50K");
    game.Pass(1);
    EXPECT_EQ(Shown("gem"), "1.50K");
    EXPECT_FALSE(group->hasOrder);
    EXPECT_TRUE(items->Children().empty());
}

TEST_F(Currencies, AHiddenCounterShowsTheRightNumberLater) {
    OpenMainScreen();
    Object& gems = *PlayedGame::Find("top_bar/gem");
    Grant(MoneyType::gem, 40, true);
    Fly(MoneyType::gem, 3);
    game.Pass(0.1);
    gems.SetActive(false);
    game.Pass(3);
    gems.SetActive(true);
    game.Pass(0.1);
    EXPECT_EQ(Shown("gem"), "40");
    EXPECT_FALSE(gems.Find<DrawGroup>()->hasOrder);
    Grant(MoneyType::gem, 2, false);
    game.Pass(0.6);
    EXPECT_EQ(Shown("gem"), "42") << "nothing is on its way any more";
    gems.SetActive(false);
    Grant(MoneyType::gem, 3, true);
    gems.SetActive(true);
    EXPECT_EQ(Shown("gem"), "45");
}

TEST_F(Currencies, FlightWithoutIconsEndsAtOnce) {
    OpenMainScreen();
    Grant(MoneyType::gem, 40, true);
    Fly(MoneyType::gem, 0);
    EXPECT_TRUE(CanTouch());
    game.Pass(0.6);
    EXPECT_EQ(Shown("gem"), "40");
}

TEST_F(Currencies, RewardsWaitForAWindowThatIsClosing) {
    OpenMainScreen();
    UIService::OpenModalAsync(ModalType::modal_coupon, {}, {.modalLayer = UiConstant::ModalPreview}).Forget();
    game.Pass(1);
    UIService::CloseModalPreviewAsync().Forget();
    game.Pass(0.05);
    Grant(MoneyType::gem, 500, true);
    UIService::ShowReward({ResourceType::money, ToNumber(MoneyType::gem), 500});
    game.Pass(1);
    EXPECT_EQ(Shown("gem"), "0");
    EXPECT_TRUE(UIService::GetModal<ModalView>(ModalType::modal_show_rewards, UiConstant::ModalPreview));
    EXPECT_TRUE(game.LeaveWindows());
    game.Pass(2);
    EXPECT_EQ(Shown("gem"), "500");
}

TEST_F(Currencies, AnInterruptedCountLowersTheCounterAgain) {
    OpenMainScreen();
    Fly(MoneyType::energy, 1);
    const DrawGroup* group = PlayedGame::Find("top_bar/energy")->Find<DrawGroup>();
    EXPECT_TRUE(group->hasOrder);
    ASSERT_TRUE(game.PassUntil(CanTouch, 2));
    WorldMessenger::Pub(RankUpMessage());
    EXPECT_FALSE(group->hasOrder);
}

TEST_F(Currencies, StayAboveTheLessonThatExplainsThem) {
    OpenMainScreen();
    auto* widget = PlayedGame::Find("top_bar/gem")->Find<CurrencyUI>();
    const auto* group = widget->GetObject().Find<DrawGroup>();
    widget->StandAboveTutorial(true);
    Grant(MoneyType::gem, 40, false);
    game.Pass(1);
    EXPECT_TRUE(group->hasOrder);
    widget->StandAboveTutorial(false);
    EXPECT_FALSE(group->hasOrder);
}

TEST_F(Currencies, IconsFlyToTheWidgetThatShowsTheirCurrencyNow) {
    OpenMainScreen();
    auto* widget = PlayedGame::Find("top_bar/gem")->Find<CurrencyUI>();
    widget->ReInit(MoneyType::gold);
    Fly(MoneyType::gem, 1);
    EXPECT_TRUE(CanTouch()) << "no counter shows gems any more";
    Grant(MoneyType::gold, 70, true);
    Fly(MoneyType::gold, 1);
    EXPECT_FALSE(CanTouch());
    game.Pass(2);
    EXPECT_EQ(Shown("gem"), "70");
}

TEST_F(Currencies, ATapLeadsToMoreOfTheCurrency) {
    std::vector<ShopTarget> targets;
    Subscriptions subscriptions;
    WorldMessenger::Sub<GoToShopSheetMessage>([&](const GoToShopSheetMessage& message) {
        targets.push_back(message.ShopTarget);
    }).AddTo(subscriptions);
    OpenMainScreen();
    EXPECT_TRUE(PlayedGame::Find("top_bar/gem/plus")->IsActive());
    EXPECT_TRUE(game.Tap("top_bar/energy"));
    game.Pass(1);
    EXPECT_TRUE(UIService::GetModal<ModalView>(ModalType::modal_energy));
    game.PressBack();
    game.Pass(1);
    EXPECT_TRUE(game.Tap("top_bar/death_coin"));
    EXPECT_TRUE(targets.empty()) << "the shop is still closed";
    PlayerService::CampaignService().CheatLevelMaxCampaign(3);
    EXPECT_TRUE(game.Tap("top_bar/death_coin"));
    EXPECT_THAT(targets, testing::ElementsAre(ShopTarget::DEATH_COIN));
}

TEST_F(Currencies, DevelopersCanSkipTheWaitForEnergy) {
    OpenMainScreen();
    PlayerService::IsCheating() = true;
    PlayerService::EnergyService().SpendEnergyOtherSource(5, SpendSource::cheat, "");
    UIService::OpenModalAsync(ModalType::modal_energy).Forget();
    game.Pass(1);
    for (auto [written, balance] : {std::pair("soon", 25), {"1200", 27}}) {
        PlayedGame::Find("modal_energy/field")->Find<TextField>()->SetText(written);
        EXPECT_TRUE(game.Tap("modal_energy/skip"));
        game.Pass(1.1);
        EXPECT_EQ(Balance(MoneyType::energy), balance) << written;
    }
}

// ---- features ----

TEST_F(Currencies, NewFeaturesFlyOneAfterTheOther) {
    OpenMainScreen();
    std::vector<FeatureType> landed;
    ISubscription subscription = WorldMessenger::Sub<AnimUnlockNewFeatureMessage>(
        [&](const AnimUnlockNewFeatureMessage& message) { landed.push_back(message.FeatureType); });
    int calls = 0;
    for (FeatureType feature : {FeatureType::relic, FeatureType::gear, FeatureType::hero}) {
        WorldMessenger::Pub(FeatureFlyMessage{feature, true, [&] { ++calls; }});
    }
    game.Pass(1);
    EXPECT_TRUE(landed.empty()) << "they wait for the home";

    Single<HomeLine>().isQuiet = false;
    game.Pass(0.3);
    EXPECT_EQ(landed, std::vector{FeatureType::relic}) << "it has no button to fly to";
    game.Pass(2);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(CanTouch());
    game.Pass(1);
    EXPECT_EQ(landed, (std::vector{FeatureType::relic, FeatureType::gear}));
    EXPECT_FALSE(CanTouch());
    game.Pass(4);
    EXPECT_EQ(landed, (std::vector{FeatureType::relic, FeatureType::gear, FeatureType::hero}));
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(CanTouch());
    auto saved = Single<PlayerSaveLoadService>()[UnlockFeatureCollection].GetSnapshot();
    for (FeatureType feature : landed) EXPECT_TRUE(saved->IsShowAnim(feature));
}

// ---- money in battle ----

TEST(GoldDrop, SharesAddUp) {
    Game game;
    EXPECT_EQ(UIActivityGoldDrop::GetListValueRandom(101, 3, 3), (std::vector{33, 33, 35}));
    EXPECT_EQ(UIActivityGoldDrop::GetListValueRandom(100, 0, 0), std::vector{100});
    std::set<std::vector<int>> drawn;
    for (int draw = 0; draw < 50; ++draw) drawn.insert(UIActivityGoldDrop::GetListValueRandom(100, 3, 1));
    EXPECT_EQ(drawn, (std::set<std::vector<int>>{{100}, {50, 50}}));
}

TEST(GoldDrop, CoinsOnTheirWayAreSavedWhenThePlayerQuits) {
    TemporaryFolder folder;
    {
        PlayedGame game(folder.path);
        game.PassUntilMainScreen();
        UIService::OpenActivity(ActivityType::activity_gold_drop).Forget();
        game.Pass(1);
        WorldMessenger::Pub(MoneyDropMessage{MoneyType::gold, 101, {540, 900}, 3, 3});
    }
    PlayedGame game(folder.path);
    game.PassUntilMainScreen();
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gold), 101);
}

TEST_F(Currencies, CoinsAreAddedWhenTheyDropAndAnnouncedWhenTheyArrive) {
    OpenMainScreen();
    UIService::OpenActivity(ActivityType::activity_gold_drop).Forget();
    game.Pass(1);
    auto drop = [](MoneyType type) { WorldMessenger::Pub(MoneyDropMessage{type, 101, {540, 900}, 3, 3}); };
    int told = 0;
    ISubscription telling =
        WorldMessenger::Sub<MoneyEarnMessage>([&](const MoneyEarnMessage& earned) { told += earned.value; });
    drop(MoneyType::gold);
    EXPECT_EQ(Balance(MoneyType::gold), 101);
    game.Pass(1);
    EXPECT_EQ(told, 0);
    game.Pass(0.5);
    EXPECT_EQ(told, 101);

    drop(MoneyType::death_coin);
    drop(MoneyType::energy);
    game.Pass(0.5);
    UIService::HideActivity(ActivityType::activity_gold_drop, false).Forget();
    EXPECT_EQ(told, 202) << "the battle has closed";
    game.Pass(2);
    EXPECT_EQ(told, 202);
    EXPECT_EQ(Balance(MoneyType::death_coin), 101);
}

}
