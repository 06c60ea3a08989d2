#include "economy/money/money_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/shop/shop_service.h"
#include "tests/app/played_game.h"

namespace {

class ShopTaps : public testing::Test {
public:
    ShopTaps() { game.PassUntilMainScreen(); }
    static size_t Gears() { return PlayerService::GearService().GetOwnedGears().size(); }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
    ShopService& shop = PlayerService::ShopService();
};

TEST_F(ShopTaps, AChestShowsItsContentHoweverItsWindowEnds) {
    PlayerService::MoneyService().SetMoney(MoneyType::special_key, 40);
    for (bool isCutShort : {false, true}) {
        EXPECT_TRUE(shop.OpenSpecialChest(10, MoneyType::special_key, 1));
        EXPECT_FALSE(shop.OpenSpecialChest(10, MoneyType::special_key, 1)) << "a double tap pays once";
        game.Pass(0.3);
        EXPECT_TRUE(PlayedGame::Find("activity_open_chest"));
        if (isCutShort) UIService::CloseAllActivitiesAsync().Forget();
        EXPECT_TRUE(game.PassUntil([] { return PlayedGame::Find("modal_show_rewards_special"); }));
        game.Pass(3);
        EXPECT_EQ(!PlayedGame::Find("activity_open_chest"), isCutShort) << "it stays behind its content";
        for (int tap = 0; tap < 3; ++tap) {  // the first taps only skip the animation
            game.TapAt({540, 30});
            game.Pass(1);
        }
        EXPECT_FALSE(PlayedGame::Find("modal_show_rewards_special"));
        EXPECT_FALSE(PlayedGame::Find("activity_open_chest"));
    }
    EXPECT_EQ(Gears(), 20u);
}

TEST_F(ShopTaps, ATapOrBackShowsTheWholeContentOfAChestBeforeItCloses) {
    PlayerService::MoneyService().SetMoney(MoneyType::special_key, 20);
    std::array<std::function<void()>, 2> hurries = {[this] { game.TapAt({540, 30}); },
                                                    [this] { game.PressBack(); }};
    for (const auto& hurry : hurries) {
        ASSERT_TRUE(shop.OpenSpecialChest(10, MoneyType::special_key, 1));
        ASSERT_TRUE(game.PassUntil([] { return PlayedGame::Find("modal_show_rewards_special"); }));
        game.Pass(0.7);
        EXPECT_FALSE(IsShown("modal_show_rewards_special/foot")) << "the content is still jumping out";
        hurry();
        game.Pass(0.5);
        EXPECT_TRUE(IsShown("modal_show_rewards_special/foot")) << "the whole content is there";
        hurry();
        game.Pass(1);
        EXPECT_FALSE(PlayedGame::Find("modal_show_rewards_special"));
    }
}

TEST_F(ShopTaps, AFullMeterIsWorthTheChosenPiece) {
    std::string sourceId;
    for (int opened = 0; opened < 100; ++opened) shop.DrawSpecialChest(sourceId);
    UIService::OpenModalAsync(ModalType::modal_special_chest_pick).Forget();
    game.Pass(1);
    game.Tap("modal_special_chest_pick/claim");
    game.Pass(1);
    EXPECT_EQ(Gears(), 0u) << "nothing is chosen yet";
    const auto& choices = PlayedGame::Find("modal_special_chest_pick/choices")->Children();
    game.TapAt(choices[3]->Find<UiRect>()->WorldBox().Center());  // the first child is a hidden sample
    for (int tap = 0; tap < 3; ++tap) game.Tap("modal_special_chest_pick/claim");
    game.Pass(2);
    ASSERT_EQ(Gears(), 1u);
    EXPECT_EQ(PlayerService::GearService().GetOwnedGears().front()->GearType, GearType::armor);
    EXPECT_EQ(shop.GetGuaranteeSpecialCount(), 0);
    EXPECT_FALSE(PlayedGame::Find("modal_special_chest_pick"));
}

}
