#include "base/random.h"
#include "lobby/lucky_cart/lucky_cart_service.h"
#include "tests/app/taps.h"
#include "tests/captured_log.h"

namespace {

constexpr const char* RIDE = "modal_lucky_cart/buttons/ride";

class LuckyCartTaps : public Taps {
public:
    LuckyCartTaps() {
        PlayerService::MoneyService().SetMoney(MoneyType::lucky_cart, 100);
        Single<Random>().Seed(1);
        UIService::OpenModalAsync(ModalType::modal_lucky_cart).Forget();
        game.Pass(1);
    }
    static int CartsLeft() { return Money(MoneyType::lucky_cart); }
    static bool HasFree() { return PlayerService::LuckyCartService().HasFreeTransport(); }
    static bool IsOver() { return IsShown("modal_lucky_cart/go_on"); }
    static bool ShowsRewards() { return IsShown("modal_show_rewards"); }
    void CloseRewards() {
        game.Pass(2);
        UIService::CloseModalPreviewAsync().Forget();
        game.Pass(2);
    }

    CapturedLog log;
};

TEST_F(LuckyCartTaps, ARideIsPaidOnceAndEndsOnce) {
    std::set<bool> endings;
    for (int ride = 0; ride < 7; ++ride) {
        bool isFree = HasFree();
        int carts = CartsLeft();
        EXPECT_EQ(Read("modal_lucky_cart/price"), isFree ? "Free" : fmt::format("{}/1", carts));
        for (int tap = 0; tap < 3; ++tap) game.Tap(RIDE);
        EXPECT_EQ(CartsLeft(), isFree ? carts : carts - 1);
        if (ride == 2) Single<DeviceClock>().Advance(24 * 3600);  // midnight passes

        game.PressBack();
        game.TapAt({2, 2});
        game.Tap("modal_lucky_cart/close");
        EXPECT_TRUE(game.PassUntil(IsOver)) << "the player must not leave";
        EXPECT_FALSE(ShowsRewards());
        endings.insert(HasFree());
        EXPECT_EQ(IsShown("modal_lucky_cart/free_ride"), HasFree());
        int home = Read("modal_lucky_cart/progress_text").front() - '0';
        EXPECT_GE(home, 2);
        if (HasFree()) EXPECT_EQ(Read("modal_lucky_cart/home_text"), fmt::format("Carts home: {}", home));

        game.Pass(0.5);
        for (int tap = 0; tap < 2; ++tap) game.TapAt({540, 960});
        EXPECT_TRUE(game.PassUntil(ShowsRewards));
        CloseRewards();
        EXPECT_FALSE(ShowsRewards()) << "once for each ride";
        EXPECT_EQ(Read("modal_lucky_cart/progress_text"), "0/5");
    }
    EXPECT_EQ(endings.size(), 2u);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(LuckyCartTaps, AFreeRideKeepsTheMultiplierThatWonIt) {
    game.Tap("modal_lucky_cart/multiply");
    EXPECT_EQ(Read("modal_lucky_cart/times"), "x3");
    PlayerService::LuckyCartService().StartTransport(3, true);  // all carts arrive
    game.Tap("modal_lucky_cart/multiply");
    EXPECT_EQ(Read("modal_lucky_cart/times"), "x3");
    UIService::CloseAllModals();
    game.Pass(1);
    UIService::OpenModalAsync(ModalType::modal_lucky_cart).Forget();
    game.Pass(1);
    EXPECT_EQ(Read("modal_lucky_cart/times"), "x3");
    EXPECT_EQ(Read("modal_lucky_cart/price"), "Free");
}

TEST_F(LuckyCartTaps, TheRulesMayBeReadWhileCartsRoll) {
    game.Tap(RIDE);
    game.Tap("modal_lucky_cart/rule");
    game.Pass(2);
    EXPECT_TRUE(IsShown("modal_lucky_cart_instruction"));
    EXPECT_TRUE(game.PassUntil([] { return IsOver() || ShowsRewards(); }));
}

TEST_F(LuckyCartTaps, RewardsAreShownEvenIfTheWindowClosesDuringTheRide) {
    game.Tap(RIDE);
    game.Pass(3);
    UIService::CloseAllModals();
    EXPECT_TRUE(game.PassUntil(ShowsRewards));
    CloseRewards();
    game.Pass(8);
    EXPECT_FALSE(ShowsRewards());
    EXPECT_EQ(log.Text(), "");
}

}
