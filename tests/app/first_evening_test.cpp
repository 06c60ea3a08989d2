#include "economy/gift_code/gift_code_config_data.h"
#include "engine/audio.h"
#include "engine/tables.h"
#include "tests/app/played_game.h"
#include "tests/platform/small_server.h"
#include "tests/test.h"

namespace {

// Plays a player's first evening, only by taps and keys, and reads the results from the screen.
class FirstEvening : public testing::Test {
public:
    FirstEvening() { std::filesystem::create_directories(_folder.path + "/cloud"); }

    // Each device has its own data folder. All devices share one cloud folder.
    void StartGame(const std::string& device) {
        game.reset();
        std::string data = _folder.path + "/" + device;
        if (!std::filesystem::exists(data)) {
            std::filesystem::create_directories(data);
            WriteFileSafely(data + "/preferences.json",
                            R"({"cloud_folder": ")" + _folder.path + R"(/cloud"})");
        }
        game.emplace(data);
        auto& giftCodes = const_cast<GiftCodeConfigData&>(Single<Tables>().Load<GiftCodeConfigData>());
        giftCodes.giftCodeApi = {.apiHost = "127.0.0.1", .apiPort = server.port, .apiVersion = 1};
        EXPECT_TRUE(game->PassUntilMainScreen() || IsShown("activity_data_conflict_select"));
        game->Pass(1);
    }
    // Throws if the widget cannot be tapped, which ends the test.
    void Tap(std::string_view path) {
        if (!game->Tap(path)) throw std::runtime_error(fmt::format("{} cannot be tapped", path));
        game->Pass(1);
    }
    void GoBack() {
        game->PressBack();
        game->Pass(1);
    }
    void CloseAll() {
        for (int windows = 0; windows < 4 && game->OpenWindow(); ++windows) GoBack();
    }
    void OpenSettings() {
        Tap("screen_main_menu/menu/open");
        Tap("screen_main_menu/menu/settings");
    }
    void LinkAccount() {
        OpenSettings();
        Tap("modal_setting/account");
        Tap("modal_account/google");
    }
    void RedeemGiftCode() {
        OpenSettings();
        Tap("modal_setting/coupon");
        Tap("modal_coupon/field");
        Single<Input>().Add({.kind = InputEvent::Kind::Text, .text = "TUMBLE"});
        Tap("modal_coupon/claim");
        WaitFor([] { return IsShown("modal_show_rewards"); });
    }
    // Lets real time pass, too: the server answers at its own speed.
    void WaitFor(const std::function<bool()>& condition) {
        for (int attempt = 0; attempt < 1000 && !condition(); ++attempt) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            game->PassFrame();
        }
        if (!condition()) throw std::runtime_error("waited in vain");
        game->Pass(1);
    }

    std::optional<PlayedGame> game;
    SmallServer server{[](const std::string&) {
        return SmallServer::Reply(
            R"({"code": 0, "data": "{\"items\": [{\"type\": 0, \"id\": 1, \"number\": 50}]}"})");
    }};

private:
    TemporaryFolder _folder;
};

TEST_F(FirstEvening, ProgressIsStillThereTheNextDay) {
    // The same player has played on a tablet before.
    StartGame("tablet");
    RedeemGiftCode();
    Tap("modal_show_rewards");
    CloseAll();
    LinkAccount();
    game->Pass(5);

    StartGame("phone");
    OpenSettings();
    Tap("modal_setting/music");
    Tap("modal_setting/copy");
    EXPECT_EQ(Single<DeviceActions>().clipboard, Read("modal_setting/player_id"));
    Tap("modal_setting/language");
    game->TapText("modal_select_language/languages", "Español");
    game->Pass(1);
    Tap("modal_pop_up_confirm/yes");
    ASSERT_TRUE(game->PassUntilMainScreen());
    EXPECT_EQ(Read("screen_main_menu/campaign/name"), "Batalla");

    EXPECT_EQ(Read("screen_main_menu/energy/value"), "30/30");
    EXPECT_TRUE(PlayedGame::Find("screen_main_menu/energy/badge/dot")->IsActive()) << "some of it is free";
    Tap("screen_main_menu/energy");
    Tap("modal_energy/free/claim");
    Tap("modal_show_rewards");
    game->Pass(3);
    EXPECT_EQ(Read("screen_main_menu/energy/value"), "40/30");
    Tap("modal_energy/gems/claim");
    EXPECT_TRUE(IsShown("activity_not_enough_resource"));
    GoBack();
    EXPECT_FALSE(IsShown("activity_not_enough_resource"));
    Tap("modal_energy/close");

    RedeemGiftCode();
    EXPECT_EQ(Read("screen_main_menu/gem/value"), "0");
    Tap("modal_show_rewards");
    game->Pass(3);
    EXPECT_EQ(Read("screen_main_menu/gem/value"), "50");
    CloseAll();
    Tap("screen_main_menu/energy");
    Tap("modal_energy/gems/claim");
    Tap("modal_show_rewards");
    game->Pass(3);
    EXPECT_EQ(Read("screen_main_menu/gem/value"), "20");
    Tap("modal_energy/close");

    LinkAccount();
    Tap("activity_data_conflict_select/device/select");
    Tap("modal_pop_up_confirm/yes");
    ASSERT_TRUE(game->PassUntilMainScreen());
    game->Pass(3);

    StartGame("phone");
    EXPECT_EQ(Read("screen_main_menu/campaign/name"), "Batalla");
    EXPECT_EQ(Single<AudioPlayer>().MusicVolume(), 0);
    EXPECT_EQ(Read("screen_main_menu/gem/value"), "20");
    EXPECT_EQ(Read("screen_main_menu/energy/value"), "60/30");

    StartGame("tablet");
    Tap("activity_data_conflict_select/cloud/select");
    Tap("modal_pop_up_confirm/yes");
    ASSERT_TRUE(game->PassUntilMainScreen());
    EXPECT_EQ(Read("screen_main_menu/gem/value"), "20");
}

TEST_F(FirstEvening, ContinuesPastMidnight) {
    StartGame("phone");
    Tap("screen_main_menu/energy");
    for (int claims = 0; claims < 2; ++claims) {
        Tap("modal_energy/free/claim");
        Tap("modal_show_rewards");
        game->Pass(2);  // the icons fly
    }
    EXPECT_FALSE(PlayedGame::Find("modal_energy/free/claim")->Find<Button>()->IsInteractable());
    Single<DeviceClock>().Advance(12 * 60 * 60);
    game->Pass(2);
    Tap("modal_energy/free/claim");
    EXPECT_TRUE(IsShown("modal_show_rewards"));
}

}
