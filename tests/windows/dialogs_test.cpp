#include "economy/money/money_service.h"
#include "platform/store.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "ui/label.h"

namespace {

using testing::ElementsAre;

// The main screen with a window that must stay open below the dialogs.
class Dialogs : public testing::Test {
public:
    Dialogs() {
        game.PassUntilMainScreen();
        UIService::OpenModalAsync(ModalType::modal_energy).Forget();
        game.Pass(1);
    }
    size_t OpenModals() const { return UIController::FindStack(UiConstant::Modals)->Entries().size(); }
    std::function<void()> Note(std::string word) {
        return [this, word] {
            chosen += word;
            openWhenChosen = OpenModals();
        };
    }
    static std::vector<std::string> Toasts() {
        std::vector<std::string> texts;
        for (const auto& toast : PlayedGame::Find("activity_toast_notification")->Children()) {
            if (toast->IsActive()) texts.push_back(toast->FindInChildren<Label>()->Text());
        }
        return texts;
    }
    static constexpr Vector2 BESIDE{540, 60};

    TemporaryFolder folder;
    PlayedGame game{folder.path};
    std::string chosen;
    size_t openWhenChosen = 0;
};

TEST_F(Dialogs, AConfirmationReportsTheChoiceAfterItHasClosed) {
    for (auto [button, expected] :
         {std::pair("yes", "yes"), std::pair("no", "no"), std::pair("beside", "no")}) {
        SCOPED_TRACE(button);
        chosen.clear();
        UIService::OpenModalPopupConfirm(Note("yes"), "Go on?", {.onClickNo = Note("no")}).Forget();
        game.Pass(0.5);
        // Two quick taps: the second one must not close the window below.
        for (int tap = 0; tap < 2; ++tap) {
            if (std::string_view(button) == "beside") {
                game.TapAt(BESIDE);
            } else {
                game.Tap(fmt::format("modal_pop_up_confirm/{}", button));
            }
        }
        EXPECT_EQ(chosen, "");
        game.Pass(0.5);
        EXPECT_EQ(chosen, expected);
        EXPECT_EQ(openWhenChosen, 1u);
        EXPECT_EQ(OpenModals(), 1u);
    }
}

TEST_F(Dialogs, AConfirmationHasTheButtonsThatItWasAskedFor) {
    auto place = [](std::string_view button) {
        return PlayedGame::Find(fmt::format("modal_pop_up_confirm/{}", button))->WorldPosition().x;
    };
    UIService::OpenModalPopupConfirm({}, "Go on?", {.textYes = "Go!", .reverseButton = true}).Forget();
    game.Pass(0.5);
    EXPECT_LT(place("yes"), place("no"));
    EXPECT_EQ(Read("modal_pop_up_confirm/yes/label"), "Go!");
    EXPECT_EQ(Read("modal_pop_up_confirm/no/label"), "No");
    EXPECT_TRUE(game.Tap("modal_pop_up_confirm/yes"));  // no caller waits for the answer
    game.Pass(0.5);

    UIService::OpenModalPopupConfirm({}, "The game restarts.", {.haveNoButton = false}).Forget();
    game.Pass(0.5);
    EXPECT_FALSE(game.Tap("modal_pop_up_confirm/no"));
    EXPECT_FLOAT_EQ(place("yes"), 540);
}

TEST_F(Dialogs, AnOverlayReportsYesAtOnceAndNoAfterItHasClosed) {
    auto ask = [&](bool isShowClose, bool isBackNo = true) {
        chosen.clear();
        std::function<void(bool)> answer = [this](bool isConfirmed) { chosen += isConfirmed ? "yes" : "no"; };
        UIService::OpenActivity(ActivityType::activity_confirm_noti,
                                Args("Leave the battle?", answer, isShowClose, isBackNo))
            .Forget();
        game.Pass(0.5);
    };
    ask(false);
    EXPECT_FALSE(game.Tap("activity_confirm_noti/no"));
    game.Tap("activity_confirm_noti/yes");
    EXPECT_EQ(chosen, "yes");
    game.Tap("activity_confirm_noti/yes");
    game.Pass(0.5);
    EXPECT_EQ(chosen, "yes");
    EXPECT_FALSE(PlayedGame::Find("activity_confirm_noti"));

    ask(true);
    game.Tap("activity_confirm_noti/no");
    EXPECT_EQ(chosen, "");
    game.Pass(0.5);
    EXPECT_EQ(chosen, "no");

    ask(true);
    game.PressBack();
    game.Pass(0.5);
    EXPECT_EQ(chosen, "no");
    ask(true, false);  // a question for which a "no" would cost something
    game.PressBack();
    game.Pass(0.5);
    EXPECT_EQ(chosen, "");
    EXPECT_TRUE(IsShown("activity_confirm_noti"));
}

// Two titles above each other on a dark screen would be hard to read.
TEST_F(Dialogs, AWindowOverAnotherTakesItsPlace) {
    auto seen = [](std::string_view window) { return PlayedGame::Find(window)->Find<DrawGroup>()->presence; };
    auto open = [&](std::string_view layer) {
        UIService::OpenModalPopupConfirm({}, "Go on?", {.layerModal = layer}).Forget();
        game.Pass(0.5);
    };
    open(UiConstant::Modals);
    EXPECT_EQ(seen("modal_energy"), 0);
    UIService::OpenActivityNotiConfirm("Leave?", {}).Forget();  // in a higher layer
    game.Pass(0.5);
    EXPECT_EQ(seen("modal_pop_up_confirm"), 0);
    EXPECT_EQ(seen("activity_confirm_noti"), 1);
    UIService::CloseModal(false);
    UIService::HideActivity(ActivityType::activity_confirm_noti, false).Forget();
    game.PassFrame();
    EXPECT_EQ(seen("modal_energy"), 1) << "no frame without any window";
}

TEST_F(Dialogs, ToastsThatComeTooSoonAreDropped) {
    for (const char* text : {"one", "two", "three"}) {
        UIService::ShowToastNotification(text);
        game.Pass(0.25);
    }
    EXPECT_THAT(Toasts(), ElementsAre("one"));
    game.Pass(0.8);
    UIService::ShowToastNotification("four");  // while the first toast fades
    EXPECT_THAT(Toasts(), ElementsAre("one", "four"));
    game.Pass(2);
    EXPECT_THAT(Toasts(), ElementsAre());
}

TEST_F(Dialogs, LockedButtonsExplainThemselvesBesideTheFinger) {
    UIService::CloseAllModals();
    game.Pass(0.3);
    for (const char* tapped : {"bar/shop/lock", "bar/hero/lock", "top_bar/gem"}) {
        ASSERT_TRUE(game.Tap(tapped)) << tapped;
        game.Pass(0.3);
        ASSERT_EQ(Toasts().size(), 1u) << tapped;
        EXPECT_NE(Toasts().front(), "");
        Rect box =
            PlayedGame::Find("activity_toast_notification")->Children().back()->Find<UiRect>()->WorldBox();
        Rect finger = PlayedGame::Find(tapped)->Find<UiRect>()->WorldBox();
        EXPECT_LT(std::abs(box.Center().y - finger.Center().y), 300) << tapped;
        EXPECT_TRUE(box.x >= 0 && box.Right() <= Screen::WIDTH && box.Top() <= Single<Screen>().Height())
            << tapped << " " << box.x << " to " << box.Right() << ", " << box.Top();
        game.Pass(4);
    }
}

TEST_F(Dialogs, GemsAreOfferedForMissingResources) {
    int gems = 0;
    auto ask = [&] {
        UIService::CloseAllModals();
        chosen.clear();
        UIService::ShowNotEnoughResource(MoneyType::relic, 4,
                                         [&](bool isConfirmed, const NotEnoughResourceData& data) {
                                             chosen += isConfirmed ? "yes" : "no";
                                             gems = data.gemExchange;
                                         });
        game.Pass(0.5);
    };
    ask();
    EXPECT_TRUE(game.Tap("modal_not_enough_resource/confirm"));
    game.Pass(0.5);
    EXPECT_EQ(chosen, "yes");
    EXPECT_EQ(gems, 8);
    ask();
    game.TapAt(BESIDE);
    game.Pass(0.5);
    EXPECT_EQ(chosen, "no");
}

TEST_F(Dialogs, MissingResourcesThatGemsCannotBuyOnlyShowAToast) {
    auto note = [&](bool isConfirmed) { chosen += isConfirmed ? "yes" : "no"; };
    UIService::ShowNotEnoughResource(MoneyType::gem, 5, {}, note);
    EXPECT_EQ(chosen, "no");
    EXPECT_THAT(Toasts(), ElementsAre("Not enough gems"));
    EXPECT_EQ(OpenModals(), 1u);
}

TEST_F(Dialogs, AMissingResourceShowsItsAmountItsPackAndItsSources) {
    Subscriptions subscriptions;
    WorldMessenger::Sub<GoToMainMenuSheetMessage>([&](const GoToMainMenuSheetMessage& message) {
        chosen += fmt::format("{}, {} modals", ToText(message.SheetType), OpenModals());
    }).AddTo(subscriptions);
    auto text = [](const char* label) { return Read(fmt::format("activity_not_enough_resource/{}", label)); };
    auto direction = [] {  // the first child is a hidden sample
        return PlayedGame::Find("activity_not_enough_resource/directions")->Children()[1].get();
    };
    auto tapDirection = [&] {
        game.TapAt(direction()->Find<UiRect>()->WorldBox().Center());
        game.Pass(0.5);
    };

    UIService::OpenActivityNotEnoughResource(MoneyType::death_coin);
    game.Pass(0.5);
    EXPECT_FALSE(direction()->FindObject("padlock")->IsActive()) << "new players can go there";
    tapDirection();
    EXPECT_EQ(chosen, "sheet_campaign, 0 modals");
    EXPECT_FALSE(PlayedGame::Find("activity_not_enough_resource"));

    UIService::OpenActivityNotEnoughResource(MoneyType::egg);
    game.Pass(0.5);
    EXPECT_EQ(text("owned"), "You own 0");
    PlayerService::MoneyService().AddMoney(MoneyType::egg, 2, true);
    EXPECT_EQ(text("owned"), "You own 2");
    EXPECT_EQ(text("value"), "35%");
    EXPECT_TRUE(direction()->FindObject("padlock")->IsActive());
    tapDirection();
    EXPECT_TRUE(IsShown("activity_not_enough_resource"));
    Single<Store>().ask = nullptr;  // payments succeed at once
    EXPECT_TRUE(game.Tap("activity_not_enough_resource/buy"));
    game.Pass(1);
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::egg), 52);
    EXPECT_FALSE(PlayedGame::Find("activity_not_enough_resource"));
    EXPECT_TRUE(IsShown("modal_show_rewards"));
}

}
