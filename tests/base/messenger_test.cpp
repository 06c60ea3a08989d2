#include "base/messenger.h"

#include "tests/captured_log.h"

namespace {

struct Ping {
    int number = 0;
};

class MessengerTest : public testing::Test {
public:
    auto Note(const char* text) {
        return [this, text] { log += text; };
    }
    void OnPing() { log += "m"; }

    Game game;
    std::string log;
    Subscriptions subscriptions;
};

TEST_F(MessengerTest, LargerOrderFirstThenInOrderOfSubscription) {
    WorldMessenger::Sub<Ping>(Note("first "), MessageConstant::FIRST_ORDER).AddTo(subscriptions);
    WorldMessenger::Sub<Ping>(Note("a ")).AddTo(subscriptions);
    WorldMessenger::Sub<Ping>(Note("last "), MessageConstant::LAST_ORDER).AddTo(subscriptions);
    WorldMessenger::Sub<Ping>(Note("b ")).AddTo(subscriptions);
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "last a b first ");
}

TEST_F(MessengerTest, ChangesDuringADeliveryApplyToTheNextOne) {
    ISubscription later;
    WorldMessenger::Sub<Ping>([&] {
        log += "a";
        later.Unsubscribe();
        WorldMessenger::Sub<Ping>(Note("new")).AddTo(subscriptions);
    }).AddTo(subscriptions);
    later = WorldMessenger::Sub<Ping>(Note("later"));
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "a");
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "aanew");
}

TEST_F(MessengerTest, ChannelsAreSeparate) {
    WorldMessenger::Sub<Ping>(Note("world")).AddTo(subscriptions);
    WorldMessenger::Sub<GameplayScope, Ping>([&](const Ping& ping) {
        log += std::to_string(ping.number);
    }).AddTo(subscriptions);
    struct Fighter : Mortal {
    } fighter;
    WorldMessenger::Listen<GameplayScope, Ping>(fighter, Note(" fighter"));
    WorldMessenger::Pub<GameplayScope>(Ping{3});
    EXPECT_EQ(log, "3 fighter");
}

TEST_F(MessengerTest, TheSameMethodOfTheSameObjectSubscribesOnce) {
    WorldMessenger::Sub<Ping>(this, &MessengerTest::OnPing).AddTo(subscriptions);
    WorldMessenger::Sub<Ping>(this, &MessengerTest::OnPing).AddTo(subscriptions);
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "m");
    UnsubscribeAll(subscriptions);
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "m");
}

TEST_F(MessengerTest, AListenerGetsNoMessagesAfterItsLifeHasEnded) {
    struct Window : Mortal {
        std::string heard;
        void OnPing() { heard += "m"; }
        void Close() { EndLife(); }
    };
    Window window, below;
    WorldMessenger::Listen<Ping>(window, [&] {
        window.heard += "w";
        if (window.heard == "w") below.Close();
    });
    WorldMessenger::Listen<Ping>(window, &Window::OnPing);
    WorldMessenger::Listen<Ping>(below, &Window::OnPing);
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(window.heard + below.heard, "wm");
    WorldMessenger::Listen<Ping>(below, &Window::OnPing);  // an object from a pool begins again like this
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(window.heard + below.heard, "wmwmm");
}

TEST_F(MessengerTest, AnErrorEndsTheDeliveryButNotThePublisher) {
    CapturedLog captured;
    WorldMessenger::Sub<Ping>([] { throw std::runtime_error("boom"); }).AddTo(subscriptions);
    WorldMessenger::Sub<Ping>(Note("later")).AddTo(subscriptions);
    WorldMessenger::Pub(Ping{});
    EXPECT_EQ(log, "");
    EXPECT_EQ(captured.Text(), "boom");
}

}
