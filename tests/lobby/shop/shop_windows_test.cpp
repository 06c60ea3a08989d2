#include "economy/ads/ads_service.h"
#include "economy/store/iap_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/shop/cards/pack_offer.h"
#include "lobby/shop/popups/offer_view.h"
#include "lobby/shop/shop_service.h"
#include "platform/store.h"
#include "tests/app/taps.h"
#include "tests/economy/ads/watched_videos.h"

namespace {

using enum MoneyType;

// A player for whom the whole shop is open. Payments succeed at once.
class ShopWindows : public Taps {
public:
    ShopWindows() : Taps(16) { Single<Store>().ask = nullptr; }
    void GoTo(ShopTarget target) {
        WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, target});
        game.Pass(2);
    }
    void CloseRewards() {
        UIService::CloseAllModals(UiConstant::ModalPreview);
        game.Pass(1);
    }
    static void StartOffer(PackType pack) { WorldMessenger::Pub(ShopUnlockPackMessage{pack}); }

    ShopService& shop = PlayerService::ShopService();
};

TEST_F(ShopWindows, ALinkOpensTheRightSection) {
    for (auto [target, section] : {std::pair(ShopTarget::GEM, "sheet_shop_currency"),
                                   {ShopTarget::HERO, "sheet_shop_hero"},
                                   {ShopTarget::REMOVE_AD, "sheet_shop_bundle"},
                                   {ShopTarget::GEAR, "sheet_shop_chest"}}) {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_campaign});
        game.Pass(1);
        GoTo(target);
        EXPECT_TRUE(IsShown(section)) << section;
    }
    game.Tap("sheet_shop/heroes_tab");
    WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, ShopTarget::GEM});
    game.Pass(2);
    EXPECT_TRUE(IsShown("sheet_shop_currency")) << "also while another tab opens";
}

TEST_F(ShopWindows, APackIsSoldOutUntilTheNextDay) {
    GoTo(ShopTarget::REMOVE_AD);
    ASSERT_TRUE(IsShown("packs/relic/buy"));
    int relics = Money(relic);
    PlayedGame::Find("packs/relic/buy")->Find<Button>()->onClick.Raise();
    PlayedGame::Find("packs/relic/buy")->Find<Button>()->onClick.Raise();
    game.Pass(1);
    EXPECT_EQ(Money(relic), relics + 200) << "however often the player taps";
    EXPECT_TRUE(IsShown("packs/relic/sold_out"));
    Single<DeviceClock>().Advance(12 * 3600);
    game.Pass(3);
    EXPECT_TRUE(shop.CanBuyBundle("relic_pack", PackResetType::daily, 1))
        << TimeService::CurrentTime().ToText();
    EXPECT_FALSE(IsShown("packs/relic/sold_out"));

    ASSERT_TRUE(IsShown("packs/x2"));
    EXPECT_FALSE(IsShown("packs/x3"));
    PlayedGame::Find("packs/x2/buy")->Find<Button>()->onClick.Raise();
    game.Pass(1);
    EXPECT_FALSE(IsShown("packs/x2"));
    EXPECT_TRUE(IsShown("packs/x3"));
}

TEST_F(ShopWindows, CoinsAreFreeOnceThenForVideosThenForGems) {
    WatchedVideos videos;
    GoTo(ShopTarget::DEATH_COIN);
    Object* card = PlayedGame::Find("sheet_shop_currency/cards")->Children()[1].get();
    auto press = [&](std::string_view button) {
        for (int tap = 0; tap < 2; ++tap) card->FindObject(button)->Find<Button>()->onClick.Raise();
        game.Pass(2);
        CloseRewards();
        return Money(death_coin);
    };
    int coins = Money(death_coin);
    EXPECT_EQ(press("free"), coins + 100);
    for (int video = 1; video <= 4; ++video) {
        EXPECT_EQ(press("video"), coins + 100 + 150 * std::min(video, 3)) << video;
    }
    EXPECT_TRUE(card->FindObject("buy")->IsActive());
}

// Two taps within one frame opened two questions. After the purchase, the second one offered it again.
TEST_F(ShopWindows, ADoubleTapAsksOnlyOnceWhetherToBuy) {
    PlayerService::MoneyService().SetMoney(gem, 1000);
    GoTo(ShopTarget::DEATH_COIN);
    const Object& card = *PlayedGame::Find("sheet_shop_currency/cards")->Children()[2];
    Vector2 buy = card.FindObject("buy")->Find<UiRect>()->WorldBox().Center();
    for (int tap = 0; tap < 2; ++tap) {
        game.Touch(InputEvent::Kind::PointerDown, buy);
        game.Touch(InputEvent::Kind::PointerUp, buy);
    }
    game.Pass(1);
    Tap("modal_pop_up_confirm/yes");
    EXPECT_EQ(Money(gem), 1000 - 140);
    EXPECT_FALSE(IsShown("modal_pop_up_confirm"));
}

TEST_F(ShopWindows, APackIsSoldOnlyAfterItsContentIsChosen) {
    StartOffer(PackType::GEAR_CUSTOMIZE_PACK);
    UIService::OpenActivity(ActivityType::activity_show_customize_gear).Forget();
    game.Pass(1);
    int stones = Money(enhance_stone);
    game.Tap("activity_show_customize_gear/buy");
    game.Pass(1);
    EXPECT_EQ(shop.GetNumberBought("gear_custom", PackResetType::none), 0);
    for (int place = 0; place < 3; ++place) {
        UIService::OpenActivity(ActivityType::activity_select_item_customize,
                                Args(PackType::GEAR_CUSTOMIZE_PACK, place + 1, place, -1))
            .Forget();
        game.Pass(1);
        EXPECT_FALSE(game.Tap("activity_select_item_customize/select") &&
                     shop.GetIdRewardCustomizePack(PackType::GEAR_CUSTOMIZE_PACK, place) >= 0)
            << "nothing is chosen";
        const auto& choices = PlayedGame::Find("activity_select_item_customize/choices")->Children();
        game.TapAt(choices[1]->Find<UiRect>()->WorldBox().Center());  // the hidden sample comes first
        game.Tap("activity_select_item_customize/select");
        game.Pass(1);
    }
    game.Tap("activity_show_customize_gear/buy");
    game.Pass(1);
    EXPECT_EQ(Money(enhance_stone), stones + 300);
    EXPECT_FALSE(IsShown("activity_show_customize_gear"));
}

TEST_F(ShopWindows, OffersCloseWhenTheyAreBoughtOrOver) {
    int closed = 0;
    std::function<void()> onClosed = [&] { ++closed; };
    StartOffer(PackType::ENERGY_PACK);
    StartOffer(PackType::PET_DURATION_PACK);
    UIService::OpenActivity(ActivityType::activity_show_energy_pack, Args(onClosed)).Forget();
    game.Pass(1);
    TapTwice("activity_show_energy_pack/buy");
    EXPECT_EQ(shop.GetNumberBought("energy_pack", PackResetType::none), 1);
    EXPECT_EQ(closed, 1);
    CloseRewards();

    UIService::OpenActivity(ActivityType::activity_pack_offer).Forget();
    game.Pass(1);
    EXPECT_FALSE(IsShown("activity_pack_offer/energy"));
    EXPECT_TRUE(IsShown("activity_pack_offer/pet"));
    Single<DeviceClock>().Advance(7200);
    game.Pass(3);
    EXPECT_FALSE(PlayedGame::Find("activity_pack_offer"));
    UIService::OpenActivity(ActivityType::activity_pet_duration_pack, Args(onClosed)).Forget();
    game.Pass(2);
    EXPECT_FALSE(PlayedGame::Find("activity_pet_duration_pack")) << "the offer is over";
    UIService::OpenActivity(ActivityType::activity_pack_offer).Forget();
    game.Pass(2);
    EXPECT_FALSE(PlayedGame::Find("activity_pack_offer")) << "nothing is left";
    EXPECT_EQ(closed, 2);
}

TEST_F(ShopWindows, AnOfferOnTheScreenOutlivesMidnight) {
    auto passTo = [&](double secondsFromMidnight) {
        static const DateTime midnight = DateTime::FromDate(2026, 5, 5);
        Single<DeviceClock>().Hold(midnight.AddSeconds(secondsFromMidnight));
        game.Pass(3);
    };
    passTo(-60);
    StartOffer(PackType::ENERGY_PACK);
    UIService::OpenActivity(ActivityType::activity_show_energy_pack).Forget();
    game.Pass(1);
    passTo(60);
    ASSERT_TRUE(IsShown("activity_show_energy_pack"));
    int gems = Money(gem);
    TapTwice("activity_show_energy_pack/buy");
    EXPECT_EQ(Money(gem), gems + 80);
    EXPECT_EQ(shop.GetNumberBought("energy_pack", PackResetType::daily), 1) << "of the new day";
    EXPECT_FALSE(PlayedGame::Find("activity_show_energy_pack"));
}

TEST_F(ShopWindows, ThreeVideosWinAHero) {
    WatchedVideos videos;
    const int hero = Heroes().GetIdHeroWatchAds();
    PlayerService::AdsService().ShowFreeHeroPack().Forget();
    game.Pass(1);
    for (int video = 0; video < 3; ++video) {
        EXPECT_FALSE(IsShown("activity_show_hero_ads/claim"));
        EXPECT_TRUE(game.Tap("activity_show_hero_ads/watch_video"));
        game.Pass(2);
    }
    TapTwice("activity_show_hero_ads/claim");
    EXPECT_TRUE(Heroes().IsOwnedHero(hero));
    EXPECT_FALSE(PlayedGame::Find("activity_show_hero_ads"));
    EXPECT_FALSE(PlayerService::AdsService().IsShowTimeRemainHeroAds());
}

// ---- all purchases together ----

// Buys at random and notes what everything costs and gives.
class Shopper {
public:
    explicit Shopper(PlayedGame& game) : _game(game) {
        for (MoneyType type : CURRENCIES) purse[type] = Held(type);
    }
    static constexpr std::array CURRENCIES = {gem, death_coin, silver_key, gold_key, special_key};
    static int Held(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }

    void BuyGems() {
        const ShopBuyGemCsv& pack = Any(_shop.Config().GetShopBuyGem());
        Single<IAPService>().Purchase(pack.gameProductId);
        purse[gem] += pack.gemQuantity;
    }
    void Trade() {
        const ShopSpendResourceCsv& goods = Any(_random.Range(0, 2) ? _shop.Config().GetShopDeathCoin()
                                                                    : _shop.Config().GetShopBlackMarket());
        _shop.OnBuyItem(goods);
        _game.Pass(0.6);
        for (int tap = 0; tap < 2; ++tap) _game.Tap("modal_pop_up_confirm/yes");
        if (purse[gem] < goods.spendQuantity) return;
        purse[gem] -= goods.spendQuantity;
        purse[static_cast<MoneyType>(goods.earnId)] += goods.earnQuantity;
    }
    void OpenChest() {
        ChestType chest = _random.Range(0, 2) ? ChestType::GOLD : ChestType::SILVER;
        PackAdType claims = chest == ChestType::GOLD ? PackAdType::gold_chest : PackAdType::sliver_chest;
        MoneyType key = ShopService::GetKey(chest);
        int price = ShopService::GetValueGemToOpenChest(chest);
        bool isFree = _shop.CanClaimFreeShop(claims);
        for (int tap = 0; tap < 2; ++tap) _shop.OpenChest(chest);
        if (isFree) return;
        if (purse[key] > 0) {
            purse[key] -= std::min(purse[key], 10);
        } else if (purse[gem] >= price) {
            purse[gem] -= price;
        }
    }
    void OpenSpecialChest() {
        int price = _shop.Config().chestSpecialConfig.gemSpendOpen1;
        if (_shop.OpenSpecialChest(1, gem, price)) purse[gem] -= price;
    }
    void Act() {
        constexpr std::array acts = {&Shopper::BuyGems,   &Shopper::Trade,     &Shopper::Trade,
                                     &Shopper::OpenChest, &Shopper::OpenChest, &Shopper::OpenSpecialChest};
        (this->*Any(acts))();
        _game.Pass(3);
        // Closes what has opened: taps on it might buy more.
        UIService::CloseAllModals(UiConstant::ModalPreview);
        UIService::CloseAllModals();
        UIService::CloseAllActivitiesAsync().Forget();
        _game.Pass(1);
    }

    std::map<MoneyType, int> purse;

private:
    template <class List>
    const typename List::value_type& Any(const List& list) {
        return list[static_cast<size_t>(_random.Range(0, static_cast<int>(list.size())))];
    }

    PlayedGame& _game;
    ShopService& _shop = PlayerService::ShopService();
    Random _random{7};
};

TEST(ShopTill, BalancesMatchAllPurchasesEvenAfterARestart) {
    constexpr int acts = 60;
    TemporaryFolder folder;
    std::map<MoneyType, int> purse;
    {
        PlayedGame game(folder.path);
        game.PassUntilMainScreen();
        Shopper shopper(game);
        Single<IAPService>().Purchase("gem_2");
        game.Pass(1);
        EXPECT_TRUE(game.Tap("modal_pop_up_confirm/no"));
        game.Pass(1);
        EXPECT_EQ(Shopper::Held(gem), shopper.purse[gem]);
        Single<Store>().ask = nullptr;  // from here on, payments succeed at once
        for (int act = 0; act < acts; ++act) {
            shopper.Act();
            for (const auto& [type, held] : shopper.purse) {
                ASSERT_EQ(Shopper::Held(type), held) << ToText(type) << " after " << act;
            }
        }
        purse = shopper.purse;
    }
    PlayedGame game(folder.path);
    game.PassUntilMainScreen();
    for (const auto& [type, held] : purse) EXPECT_EQ(Shopper::Held(type), held) << ToText(type);
}

}
