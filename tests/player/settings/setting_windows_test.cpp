#include "core/text/localize_service.h"
#include "economy/gift_code/gift_code_config_data.h"
#include "economy/money/money_service.h"
#include "engine/audio.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "engine/tables.h"
#include "platform/cloud_folder.h"
#include "platform/remote_switches.h"
#include "player/account/account_service.h"
#include "player/save/player_auth_service.h"
#include "player/settings/setting_tables.h"
#include "tests/app/played_game.h"
#include "tests/platform/small_server.h"
#include "tests/test.h"
#include "ui/button.h"
#include "words/feature_calls.h"

namespace {

// A player who opens the settings and continues from there by taps.
class SettingWindowsTest : public testing::Test {
public:
    void StartGame(const std::string& language = "en", int giftServerPort = 0) {
        game.reset();
        toasts.clear();
        game.emplace(folder.path, 270, 480, language);
        auto& giftCodes = const_cast<GiftCodeConfigData&>(Single<Tables>().Load<GiftCodeConfigData>());
        giftCodes.giftCodeApi = {.apiHost = "127.0.0.1", .apiPort = giftServerPort};
        subscription = WorldMessenger::Sub<ShowToastMessage>(
            [this](const ShowToastMessage& message) { toasts.push_back(message.Content); });
        ASSERT_TRUE(game->PassUntilMainScreen());
    }
    void OpenSettings() {
        EXPECT_TRUE(Tap("screen_main_menu/menu/open"));
        EXPECT_TRUE(Tap("screen_main_menu/menu/settings"));
    }
    bool Tap(std::string_view path) {
        bool isTapped = game->Tap(path);
        game->Pass(1);
        return isTapped;
    }
    void Type(const std::string& text) {
        Single<Input>().Add({.kind = InputEvent::Kind::Text, .text = text});
        game->PassFrame();
    }

    TemporaryFolder folder;
    std::optional<PlayedGame> game;
    ISubscription subscription;
    std::vector<std::string> toasts;
};

using testing::ElementsAre;

TEST_F(SettingWindowsTest, ASwitchIsStillOffAtTheNextStart) {
    StartGame();
    OpenSettings();
    auto handle = [] { return PlayedGame::Find("music/handle")->Find<UiRect>()->position.x; };
    float on = handle();
    EXPECT_TRUE(Tap("modal_setting/music"));
    EXPECT_EQ(Single<AudioPlayer>().MusicVolume(), 0);
    EXPECT_EQ(Single<AudioPlayer>().LastSounds().back(), "button_click");
    EXPECT_EQ(handle(), -on);

    StartGame();
    OpenSettings();
    EXPECT_EQ(Single<AudioPlayer>().MusicVolume(), 0);
    EXPECT_EQ(handle(), -on);
    EXPECT_FALSE(IsShown("music/on"));
    EXPECT_TRUE(IsShown("sound/on"));
}

TEST_F(SettingWindowsTest, OnlyButtonsThatLeadSomewhereAreShown) {
    StartGame();
    OpenSettings();
    std::string id = PlayerService::PlayerAuthService().GetPlayerId();
    EXPECT_EQ(Read("modal_setting/player_id"), id);
    EXPECT_TRUE(Tap("modal_setting/copy"));
    EXPECT_EQ(Single<DeviceActions>().clipboard, id);
    EXPECT_THAT(toasts, ElementsAre("Copied"));
    for (std::string_view link : {"support", "policy"}) {
        EXPECT_TRUE(Tap(fmt::format("modal_setting/{}", link)));
        std::string page = ReadFile(std::exchange(Single<DeviceActions>().webAddress, ""));
        for (const char* language : {"en", "es"})
            EXPECT_THAT(page, testing::HasSubstr(fmt::format("<section id=\"{}\"", language)));
    }
    EXPECT_EQ(toasts.back(), "No browser? The page is assets/pages/privacy.html in the game's folder.");

    EXPECT_TRUE(IsShown("modal_setting/coupon"));
    EXPECT_TRUE(Tap("modal_setting/close"));
    const_cast<LinkConfigData&>(Single<Tables>().Load<LinkConfigData>()) = {};
    ValueMap defaults;
    defaults.Append("version_disable_coupon", Single<Device>().appVersion);
    Single<RemoteSwitches>().SetDefaults(std::move(defaults));
    OpenSettings();
    for (std::string_view button : {"coupon", "support", "policy", "community"}) {
        EXPECT_FALSE(IsShown(fmt::format("modal_setting/{}", button))) << button;
    }
}

TEST_F(SettingWindowsTest, TheCommunityPageShipsWithItsGift) {
    StartGame();
    OpenSettings();
    int gems = PlayerService::MoneyService().GetMoney(MoneyType::gem);
    EXPECT_TRUE(IsShown("modal_setting/community/reward"));
    EXPECT_TRUE(Tap("modal_setting/community"));
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), gems + 25);
    EXPECT_THAT(ReadFile(Single<DeviceActions>().webAddress), testing::HasSubstr("25 gems"));
    EXPECT_THAT(toasts, testing::IsEmpty());  // it would cover the gift
}

TEST_F(SettingWindowsTest, TheCommunityPaysOnce) {
    StartGame();
    auto& links = const_cast<LinkConfigData&>(Single<Tables>().Load<LinkConfigData>());
    links.community = "https://example.org/community";
    int claims = 0;
    Single<FeatureCalls>().CanClaimCommunityReward = [&] { return claims == 0; };
    Single<FeatureCalls>().ClaimCommunityReward = [&] { ++claims; };
    OpenSettings();
    EXPECT_TRUE(IsShown("modal_setting/community/reward"));
    EXPECT_TRUE(Tap("modal_setting/community"));
    EXPECT_FALSE(IsShown("modal_setting/community/reward"));
    EXPECT_EQ(std::exchange(Single<DeviceActions>().webAddress, ""), links.community);
    EXPECT_TRUE(Tap("modal_setting/community"));
    EXPECT_EQ(Single<DeviceActions>().webAddress, links.community);
    EXPECT_EQ(claims, 1);
}

TEST_F(SettingWindowsTest, AnotherLanguageIsAskedForInBothAndKept) {
    StartGame();
    OpenSettings();
    EXPECT_TRUE(Tap("modal_setting/language"));
    game->TapText("modal_select_language/languages", "English");
    game->Pass(1);
    EXPECT_FALSE(IsShown("modal_pop_up_confirm"));  // the game already uses this language

    game->TapText("modal_select_language/languages", "Español");
    game->Pass(1);
    EXPECT_EQ(Read("modal_pop_up_confirm/message"),
              "Change the language? The game will reload.\n\n"
              "¿Cambiar de idioma? El juego se volverá a cargar.");
    EXPECT_TRUE(Tap("modal_pop_up_confirm/no"));
    EXPECT_EQ(LocalizeService::GetLanguageSelected(), "");

    game->TapText("modal_select_language/languages", "Español");
    game->Pass(1);
    EXPECT_TRUE(Tap("modal_pop_up_confirm/yes"));
    ASSERT_TRUE(game->PassUntilMainScreen());
    EXPECT_TRUE(UIService::IsCloseAllModals());
    OpenSettings();
    EXPECT_EQ(Read("modal_setting/language/label"), "Idioma");
    StartGame();
    EXPECT_EQ(LocalizeService::GetSelectedLocale().code, "es");
}

TEST_F(SettingWindowsTest, AnAccountIsLinkedOnce) {
    StartGame();
    OpenSettings();
    EXPECT_TRUE(Tap("modal_setting/account"));
    EXPECT_FALSE(IsShown("modal_account/apple"));
    EXPECT_FALSE(IsShown("modal_account/delete"));

    Single<Preferences>().Set("google_account", "none");  // the player closes the sign-in
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_THAT(toasts, ElementsAre("The Google sign-in did not work"));
    EXPECT_EQ(Read("modal_account/google/label"), "Google");

    Single<Preferences>().Set("google_account", "");
    Single<CloudFolder>().behaviours["google"] = CloudFolder::Behaviour::Slow;
    EXPECT_TRUE(game->Tap("modal_account/google"));
    game->Pass(0.5);
    EXPECT_TRUE(IsShown("modal_account/busy"));
    EXPECT_FALSE(game->Tap("modal_account/google"));
    EXPECT_TRUE(game->PassUntil([] { return !IsShown("modal_account/busy"); }, 60));
    game->Pass(1);
    EXPECT_EQ(Read("modal_account/google/label"), "Connected");
    EXPECT_FALSE(PlayedGame::Find("modal_account/google")->Find<Button>()->IsInteractable());
    EXPECT_EQ(toasts.back(), "You are signed in");
    EXPECT_FALSE(IsShown("modal_setting"));
}

// As --help says: both devices have played by themselves before they share a folder.
TEST_F(SettingWindowsTest, ProgressIsSafeOnlyInASharedFolder) {
    auto openAccount = [this] {
        StartGame();
        OpenSettings();
        EXPECT_TRUE(Tap("modal_setting/account"));
        return Read("modal_account/hint");
    };
    EXPECT_THAT(openAccount(), testing::HasSubstr("only on this computer"));
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_EQ(Read("modal_account/google/label"), "Connected");
    EXPECT_THAT(Read("modal_account/hint"), testing::HasSubstr("only on this computer"));

    TemporaryFolder shared, otherDevice;
    std::filesystem::copy(folder.path + "/cloud", shared.path, std::filesystem::copy_options::recursive);
    auto share = [&] {
        Single<Preferences>().Set("cloud_folder", shared.path);
        Single<Preferences>().Flush();
    };
    share();
    EXPECT_THAT(openAccount(), testing::HasSubstr("safe in the cloud"));
    game.reset();
    std::swap(folder.path, otherDevice.path);
    StartGame();
    share();
    openAccount();
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_TRUE(IsShown("activity_data_conflict_select"));
}

TEST_F(SettingWindowsTest, ALinkCanBeTriedAgainIfItsSaveDidNotArrive) {
    StartGame();
    OpenSettings();
    EXPECT_TRUE(Tap("modal_setting/account"));
    auto& cloud = Single<CloudFolder>().behaviours;
    cloud["player_auth"] = CloudFolder::Behaviour::Failing;
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_TRUE(PlayerAuthService::IsAccountConnected(AuthBinding::google));
    EXPECT_EQ(Read("modal_account/google/label"), "Try Again");
    cloud.clear();
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_EQ(Read("modal_account/google/label"), "Connected");
}

TEST_F(SettingWindowsTest, ALinkGoesOnWithoutItsWindow) {
    StartGame();
    OpenSettings();
    EXPECT_TRUE(Tap("modal_setting/account"));
    Single<CloudFolder>().behaviours["google"] = CloudFolder::Behaviour::Slow;
    EXPECT_TRUE(Tap("modal_account/google"));
    EXPECT_TRUE(Tap("modal_account/close"));
    EXPECT_TRUE(Tap("modal_setting/close"));
    UIService::OpenModalAsync(ModalType::modal_energy).Forget();
    EXPECT_TRUE(game->PassUntil([this] { return !toasts.empty(); }, 60));
    game->Pass(1);
    EXPECT_THAT(toasts, ElementsAre("You are signed in"));
    EXPECT_TRUE(IsShown("modal_energy"));
}

TEST_F(SettingWindowsTest, AnAccountWithASaveBringsItAlongIfThePlayerWants) {
    auto link = [this] {
        OpenSettings();
        EXPECT_TRUE(Tap("modal_setting/account"));
        EXPECT_TRUE(Tap("modal_account/google"));
        game->Pass(1);
    };
    StartGame();
    PlayerService::MoneyService().AddMoney(MoneyType::gem, 7, true);
    link();
    game.reset();
    for (const auto& entry : std::filesystem::directory_iterator(folder.path)) {
        if (entry.path().filename() != "cloud") std::filesystem::remove_all(entry.path());
    }

    StartGame();  // a new device
    link();
    EXPECT_TRUE(Tap("activity_data_conflict_select/cloud/select"));
    EXPECT_TRUE(Tap("modal_pop_up_confirm/yes"));
    ASSERT_TRUE(game->PassUntilMainScreen());
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), 7);
    EXPECT_TRUE(UIService::IsCloseAllModals() && UIService::IsCloseAllModals(UiConstant::ModalPreview));
}

TEST_F(SettingWindowsTest, AGiftCodeStaysUntilItIsOnItsWay) {
    std::atomic<bool> isAnswering = false;
    SmallServer server([&](const std::string&) {
        while (!isAnswering) std::this_thread::yield();
        return SmallServer::Reply(R"({"code": 50})");
    });
    StartGame("en", server.port);
    OpenSettings();
    EXPECT_TRUE(Tap("modal_setting/coupon"));
    EXPECT_TRUE(Tap("modal_coupon/claim"));
    EXPECT_THAT(toasts, ElementsAre());
    EXPECT_TRUE(Tap("modal_coupon/field"));
    Type("  ");
    EXPECT_TRUE(Tap("modal_coupon/claim"));
    EXPECT_THAT(toasts, ElementsAre("Please type a gift code"));

    Single<Device>().isNetworkReachable = false;
    EXPECT_TRUE(Tap("modal_coupon/field"));
    Type("Tumble");
    EXPECT_TRUE(Tap("modal_coupon/claim"));
    EXPECT_EQ(toasts.back(), "Please connect to the internet");
    EXPECT_EQ(Read("modal_coupon/field/text"), "  Tumble");

    Single<Device>().isNetworkReachable = true;
    EXPECT_TRUE(Tap("modal_coupon/claim"));
    EXPECT_EQ(Read("modal_coupon/field/text"), "");
    EXPECT_TRUE(IsShown("modal_coupon/waiting"));
    isAnswering = true;
    EXPECT_TRUE(game->PassUntil([] { return !IsShown("modal_coupon/waiting"); }, 600));
    EXPECT_EQ(toasts.back(), "There is no such code");
}

}
