#include "windows/service/ui_service.h"

#include "base/messenger.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/windows/seen_windows.h"
#include "windows/service/activity_stop_touch_screen.h"

namespace {

class Windows : public EngineTest {
public:
    Windows() {
        Templates& templates = Single<Templates>();
        templates.LoadFile(Single<Folders>().assets + "/windows/overlays.json");
        // This window takes some time to open and to close.
        templates.Load(R"({"modal_quest": {"SeenModal": {}, "children": [
                           {"id": "enter", "FadeTransition": {"duration": 0.2}},
                           {"id": "exit", "FadeTransition": {"isEnterAnimation": false, "duration": 0.2}}]}})",
                       "test");
        UIService::OpenActivity(ActivityType::activity_stop_touch_screen, {},
                                {.layer = UiConstant::ActivityStopTouchScreen})
            .Forget();
        PassFrame();
        Note<ScreenType>();
        Note<ModalType>();
        WorldMessenger::Sub<CloseModalMessage>([this](const CloseModalMessage& message) {
            told += "closed:" + message.containerName + " ";
        }).AddTo(_subscriptions);
    }

    static bool CanTouch() {
        return !UIService::GetActivity<ActivityStopTouchScreen>(ActivityType::activity_stop_touch_screen,
                                                                UiConstant::ActivityStopTouchScreen)
                    ->background->IsActive();
    }
    std::string Told() { return std::exchange(told, ""); }
    static bool IsShown(ActivityType type) { return UIService::GetActivity<ActivityView>(type); }

    std::string told;  // the messages so far
    SeenWindows windows{{"screen_tower", "modal_setting", "activity_rate_us", "activity_pack_gem",
                         "activity_show_level_pack"}};

private:
    template <class Type>
    void Note() {
        WorldMessenger::Sub<Type>([this](Type type) { told += ToText(type) + " "; }).AddTo(_subscriptions);
    }
    Subscriptions _subscriptions;
};

TEST_F(Windows, AModalAskedForWhileAnotherOneMovesIsDropped) {
    UIService::OpenModalAsync(ModalType::modal_quest).Forget();
    UIService::OpenModalAsync(ModalType::modal_setting).Forget();
    Pass(0.1);
    UIService::OpenModalAsync(ModalType::modal_setting).Forget();
    EXPECT_FALSE(CanTouch());
    EXPECT_EQ(Told(), "");
    Pass(0.2);
    EXPECT_TRUE(CanTouch());
    EXPECT_EQ(Told(), "modal_quest ");
    EXPECT_FALSE(UIService::GetModal<ModalView>(ModalType::modal_setting));
}

TEST_F(Windows, TouchesWorkAgainIfAWindowFailsToOpen) {
    CapturedLog captured;
    UIService::OpenModalAsync(ModalType::modal_cheat).Forget();
    UIService::OpenActivity(ActivityType::activity_tower).Forget();
    EXPECT_EQ(captured.lines.size(), 2u);
    EXPECT_TRUE(CanTouch());
    EXPECT_EQ(Told(), "");
}

TEST_F(Windows, CloseModalMessageComesWhenNoModalIsLeft) {
    auto open = [this](std::string_view layer) {
        UIService::OpenModalAsync(ModalType::modal_quest, {}, {.modalLayer = layer}).Forget();
        Pass(0.3);
        Told();
    };
    open(UiConstant::Modals);
    UIService::CloseModal();
    Pass(0.3);
    EXPECT_EQ(Told(), "") << "it was still leaving when that was asked";
    open(UiConstant::Modals);
    UIService::CloseModalAsync().Forget();
    EXPECT_EQ(Told(), "");
    Pass(0.3);
    EXPECT_EQ(Told(), "closed:Modals ");
    open(UiConstant::ModalPreview);
    const Object& preview =
        UIService::GetModal<ModalView>(ModalType::modal_quest, UiConstant::ModalPreview)->GetObject();
    UIService::CloseModal(*preview.Children().front());
    EXPECT_EQ(Told(), "closed:ModalPreview ");
    Pass(0.3);
    EXPECT_TRUE(UIService::IsCloseAllModals(UiConstant::ModalPreview));
    open(UiConstant::Modals);
    open(UiConstant::Modals);
    UIService::CloseAllModalsAsync().Forget();
    EXPECT_EQ(Told(), "closed:Modals ");
    UIService::CloseAllModalsAsync().Forget();
    EXPECT_EQ(Told(), "closed:Modals ") << "also when there was none";
}

TEST_F(Windows, PacksAreNotOfferedDuringATutorial) {
    auto open = [this](ActivityType type) {
        UIService::OpenActivity(type).Forget();
        PassFrame();
        PassFrame();
        return IsShown(type);
    };
    UIService::canShowActivityPack() = false;
    EXPECT_FALSE(open(ActivityType::activity_rate_us));
    EXPECT_TRUE(open(ActivityType::activity_pack_gem));
    UIService::canShowActivityPack() = true;
    EXPECT_TRUE(open(ActivityType::activity_rate_us));
    EXPECT_TRUE(open(ActivityType::activity_show_level_pack));
    UIService::HideAllActivitiesPack().Forget();
    EXPECT_FALSE(IsShown(ActivityType::activity_rate_us) || IsShown(ActivityType::activity_show_level_pack));
    EXPECT_TRUE(IsShown(ActivityType::activity_pack_gem));
    UIService::CloseAllActivitiesAsync().Forget();
    EXPECT_FALSE(IsShown(ActivityType::activity_pack_gem));
}

TEST_F(Windows, AnOpenedScreenIsReturnedAndAnnounced) {
    Task<StackView*> open = UIService::OpenScreen(ScreenType::screen_tower);
    PassFrame();
    PassFrame();
    EXPECT_EQ(open.Result(), UIService::GetScreen<StackView>(ScreenType::screen_tower));
    EXPECT_EQ(Told(), "screen_tower ");
    UIService::CloseScreenAsync(false).Forget();
    EXPECT_FALSE(UIService::GetScreen<StackView>(ScreenType::screen_tower));
}

}
