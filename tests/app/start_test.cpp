#include "app/start/activity_data_conflict_select.h"
#include "core/text/localize_service.h"
#include "economy/energy/energy_service.h"
#include "economy/gift_code/gift_code_claim_service.h"
#include "economy/money/money_service.h"
#include "engine/audio.h"
#include "engine/tables.h"
#include "growth/gear/gear_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/power_service.h"
#include "growth/skills/skill_service.h"
#include "lobby/popups/home_line.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"
#include "platform/store.h"
#include "player/account/account_service.h"
#include "player/login/login_service.h"
#include "player/save/full_disk_warning.h"
#include "player/save/player_save_load_service.h"
#include "player/settings/setting_tables.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/full_disk.h"
#include "tests/test.h"
#include "words/feature_calls.h"

namespace {

class Start : public testing::Test {
public:
    // Each name is another device of the same player.
    std::string Folder(const std::string& device = "phone") const {
        std::string folder = _folder.path + "/" + device;
        std::filesystem::create_directories(folder);
        std::filesystem::create_directories(_folder.path + "/cloud");
        WriteFileSafely(folder + "/preferences.json", R"({"cloud_folder": ")" + _folder.path + R"(/cloud"})");
        return folder;
    }
    std::string CloudFolder() const { return _folder.path + "/cloud"; }
    void SetSwitches(const std::string& json) const {
        std::filesystem::create_directories(_folder.path + "/cloud/switches");
        WriteFileSafely(_folder.path + "/cloud/switches/game.json", json);
    }

    static int Gems() { return PlayerService::MoneyService().GetMoney(MoneyType::gem); }
    static void AddGems(int count) { PlayerService::MoneyService().AddMoney(MoneyType::gem, count, true); }

private:
    TemporaryFolder _folder;
};

TEST_F(Start, RestoresTheProgressOfANewPlayer) {
    CapturedLog log;
    {
        PlayedGame game(Folder());
        ASSERT_TRUE(game.PassUntilMainScreen());
        EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm");
        EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::energy), 30);
        AddGems(7);
        game.Pass(3);
    }
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), 7);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Start, OpensTheFirstBattleForANewPlayer) {
    PlayedGame game(Folder());
    Single<StartOptions>().beginsInBattle = true;
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_start_game"); }));
    ASSERT_TRUE(game.PassUntil([] { return !IsShown("activity_start_game"); }));
    EXPECT_TRUE(IsShown("screen_campaign")) << "the player has seen it open";
    EXPECT_TRUE(PlayedGame::Find("screen_main_menu")) << "beneath";
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(PlayerService::CampaignService().CurrentLevel(), 0);
}

TEST_F(Start, NeedsNoNetwork) {
    PlayedGame game(Folder());
    Single<Device>().isNetworkReachable = false;
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_LT(static_cast<double>(Single<FrameLoop>().FrameCount()) * PlayedGame::FRAME, 3) << "seconds";
    AddGems(7);
    EXPECT_EQ(Gems(), 7);
}

TEST_F(Start, OffersAnotherTryWhenAServiceFails) {
    CapturedLog log;
    {
        PlayedGame game(Folder());
        PlayerService::Join("EnergyService", {.Initialize = []() -> Task<> {
                                throw std::runtime_error("the energy table is broken");
                                co_return;
                            }});
        ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_pop_up_confirm"); }));
        EXPECT_THAT(log.Text(), testing::HasSubstr("the energy table is broken"));
        game.Pass(1);
        EXPECT_FALSE(IsRestartWanted());
        ASSERT_TRUE(game.Tap("modal_pop_up_confirm/yes"));
        EXPECT_TRUE(game.PassUntil(IsRestartWanted));
    }
    PlayedGame game(Folder());
    EXPECT_TRUE(game.PassUntilMainScreen());
}

TEST_F(Start, SaysWhyASaveCannotBeRead) {
    std::string file = Folder() + "/save/player_moneys.es3";
    std::filesystem::create_directories(file);
    CapturedLog log;
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_pop_up_confirm"); }));
    EXPECT_THAT(Read("modal_pop_up_confirm/message"),
                testing::HasSubstr("player_moneys.es3: Is a directory"));
    EXPECT_THAT(log.Text(), testing::HasSubstr(file));
}

TEST_F(Start, CanBeClosedWhenTheSaveFolderCannotBeRead) {
    std::filesystem::create_directories(Folder() + "/save/next.json");
    CapturedLog log;
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_pop_up_confirm"); }));
    EXPECT_TRUE(FullDiskWarning::CanQuit());
}

TEST_F(Start, TellsPlayersWhileTheDiskIsFull) {
    std::vector<std::string> toasts;
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    ISubscription subscription = WorldMessenger::Sub<ShowToastMessage>(
        [&](const ShowToastMessage& message) { toasts.push_back(message.Content); });
    EXPECT_TRUE(FullDiskWarning::CanQuit());
    {
        FullDisk full;
        CapturedLog log;
        AddGems(7);
        game.Pass(2);
        EXPECT_EQ(Read("modal_pop_up_confirm/message"), Localized("progress_not_saved"));
        EXPECT_EQ(Single<FrameLoop>().TimeScale(), 0) << "a battle goes on behind the window";
        ASSERT_TRUE(game.Tap("modal_pop_up_confirm/yes"));
        game.Pass(1);
        EXPECT_FALSE(FullDiskWarning::CanQuit());
        game.Pass(1);
        EXPECT_EQ(Read("modal_pop_up_confirm/message"), Localized("confirm_quit_unsaved"));
        EXPECT_EQ(Single<FrameLoop>().TimeScale(), 0) << "a battle goes on behind the question";
        ASSERT_TRUE(game.Tap("modal_pop_up_confirm/no"));
        game.Pass(1);
        EXPECT_FALSE(FullDiskWarning::CanQuit()) << "the first answer was no";
        EXPECT_TRUE(FullDiskWarning::CanQuit()) << "the window was closed twice";
        game.Pass(1);
    }
    EXPECT_TRUE(toasts.empty());
    game.Pass(2);
    EXPECT_THAT(toasts, testing::ElementsAre(Localized("progress_saved")));
    EXPECT_FALSE(IsShown("modal_pop_up_confirm")) << "the question has no meaning any more";
}

TEST_F(Start, WorksWithoutABrokenOverlay) {
    struct WithoutParts : ActivityView {};
    CapturedLog log;
    PlayedGame game(Folder());
    Single<ComponentTypes>().Register<WithoutParts>("ActivityPreviewItem");
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_FALSE(IsShown("splash"));
    EXPECT_THAT(log.Text(), testing::HasSubstr("activity_preview_item"));
}

TEST_F(Start, AsksOnlyOldVersionsToUpdate) {
    struct Case {
        const char* wanted;
        const char* store;
    };
    for (const Case& each : {Case{"99.0.0", "https://example.org/game"}, {"99.0.0", ""}, {"ninety", ""}}) {
        SetSwitches(fmt::format(R"({{"game_version": "{}"}})", each.wanted));
        CapturedLog log;
        PlayedGame game(Folder());
        Single<Device>().appVersion = "1.2.9";
        const_cast<LinkConfigData&>(Single<Tables>().Load<LinkConfigData>()).desktopStore = each.store;
        if (each.wanted == std::string_view("ninety")) {
            EXPECT_TRUE(game.PassUntilMainScreen()) << "an invalid switch locks no player out";
            continue;
        }
        ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_force_update"); }));
        game.Pass(3);
        EXPECT_EQ(Read("activity_force_update/version"), "1.2.9 => 99.0.0");
        EXPECT_TRUE(UIController::FindLayer(UiConstant::Screens)->Entries().empty());
        bool hasLink = *each.store;
        EXPECT_EQ(game.Tap("activity_force_update/update"), hasLink);
        EXPECT_EQ(IsShown("activity_force_update/hint"), !hasLink);
        EXPECT_EQ(Single<DeviceActions>().webAddress, each.store);
    }
}

// A phone with 100 gems and a tablet with 7, both linked to one account. The tablet has saved last.
class StartWithTwoDevices : public Start, public testing::WithParamInterface<bool> {
public:
    StartWithTwoDevices() {
        PlayOn("phone", 100, 0);
        PlayOn("tablet", 7, 10);
    }

    void PlayOn(const std::string& device, int gems, double later) {
        PlayedGame game(Folder(device));
        EXPECT_TRUE(game.PassUntilMainScreen());
        game.Pass(later);
        AddGems(gems);
        GrowStronger();
        Task<AccountService::Answer> link = Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE);
        EXPECT_TRUE(game.PassUntil([&] { return link.IsDone(); }));
        if (link.Result()->LogicCode == LogicCode::DATA_CONFLICTED) {
            Single<PlayerSaveLoadService>().SelectSnapshotAndSave(true);
        }
        game.Pass(3);
    }

    // Adds something of each kind that is read again when the save changes.
    void GrowStronger() {
        PlayerService::SkillService().CheatUpgradeSkill(StatType::attack, 5);
        for (int piece = 0; piece < 3; ++piece) {
            PlayerService::GearService().EarnGear(1, GearRarity::common, 0, GearType::helmet);
        }
        PlayerService::GearService().QuickEquip();
        constexpr int attackComesWith = 40;
        PlayerService::PetService().SetLevelPet(1, attackComesWith);
        PlayerService::ReloadData();
        power = PlayerService::PowerService().currentPower;
    }
    float power = 0;  // of the hero on the phone and on the tablet

    // Signs in on a device that has played without an account. The longest way to the account begins in the
    // tower's window.
    static void SignIn(PlayedGame& game) {
        UIService::OpenActivity(ActivityType::activity_tower).Forget();
        game.Pass(1);
        for (const char* button :
             {"activity_tower/settings", "modal_setting/account", "modal_account/google"}) {
            ASSERT_TRUE(game.Tap(button)) << button;
            game.Pass(1);
        }
    }
    static void Choose(PlayedGame& game, bool isDevice) {
        EXPECT_TRUE(game.PassUntil([] { return IsShown("activity_data_conflict_select"); }));
        game.Pass(1);
        std::string side = isDevice ? "device" : "cloud";
        EXPECT_TRUE(game.Tap("activity_data_conflict_select/" + side + "/select"));
        game.Pass(1);
        EXPECT_TRUE(game.Tap("modal_pop_up_confirm/yes"));
    }
};

TEST_P(StartWithTwoDevices, KeepsTheSaveThatThePlayerChooses) {
    bool isDevice = GetParam();
    int chosen = isDevice ? 100 : 7;
    {
        PlayedGame game(Folder());
        ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_data_conflict_select"); }));
        game.Pass(1);
        EXPECT_TRUE(IsShown("activity_data_conflict_select/cloud/newer"));
        EXPECT_FALSE(IsShown("activity_data_conflict_select/device/newer"));
        ASSERT_TRUE(game.Tap("activity_data_conflict_select/cloud/select"));
        game.Pass(1);
        ASSERT_TRUE(game.Tap("modal_pop_up_confirm/no"));
        game.Pass(1);
        Choose(game, isDevice);
        ASSERT_TRUE(game.PassUntilMainScreen());
        EXPECT_EQ(Gems(), chosen);
        EXPECT_FALSE(Single<PlayerSaveLoadService>().IsStart);
        AddGems(3);
        game.Pass(3);
    }
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), chosen + 3);
}

// The purchase was paid, and the game ended before it granted anything.
TEST_P(StartWithTwoDevices, APurchaseIsGrantedToTheChosenSave) {
    WriteFileSafely(Folder() + "/store.json", R"([{"id": "sale-1", "productId": "gem_1"}])");
    int gems = (GetParam() ? 100 : 7) + 80;
    {
        PlayedGame game(Folder());
        Choose(game, GetParam());
        ASSERT_TRUE(game.PassUntilMainScreen());
        game.Pass(3);
        EXPECT_EQ(Gems(), gems);
        EXPECT_TRUE(Single<Store>().Unconfirmed().empty());
    }
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(3);
    EXPECT_EQ(Gems(), gems);
}

TEST_P(StartWithTwoDevices, ReloadsAroundTheSaveChosenInTheAccountWindow) {
    PlayedGame game(Folder("new phone"));
    ASSERT_TRUE(game.PassUntilMainScreen());
    AddGems(1);
    const float beginner = PlayerService::PowerService().currentPower;
    EXPECT_GT(power, beginner + 250);
    SignIn(game);
    Choose(game, GetParam());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_reload_game"); }));
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), GetParam() ? 1 : 7);
    EXPECT_FLOAT_EQ(PlayerService::PowerService().currentPower, GetParam() ? beginner : power);
    EXPECT_TRUE(IsShown("sheet_campaign"));
    EXPECT_TRUE(PlayedGame::CanTouchMainScreen()) << "a window of the old save is still open";
    EXPECT_EQ(PlayerService::GearService().IsGearMergeable(), !GetParam());
    PlayerService::EnergyService().SpendEnergy(SpendSource::campaign, "");
    auto energy = [] { return PlayerService::MoneyService().GetMoney(MoneyType::energy); };
    int left = energy();
    Single<DeviceClock>().Advance(60 * 60);
    game.Pass(2);
    EXPECT_GT(energy(), left);
}

// A code only works once, so its gift must not go to the save that the player gives up.
TEST_P(StartWithTwoDevices, AGiftThatArrivesDuringTheChoiceGoesToTheChosenSave) {
    std::filesystem::create_directories(CloudFolder() + "/gift_codes");
    WriteFileSafely(CloudFolder() + "/gift_codes/SUMMER26.json",
                    R"({"items": [{"type": 0, "id": 1, "number": 50}], "until": "2030-01-01"})");
    PlayedGame game(Folder("new phone"));
    ASSERT_TRUE(game.PassUntilMainScreen());
    AddGems(1);
    SignIn(game);
    ASSERT_TRUE(IsShown("activity_data_conflict_select"));
    PlayerService::GiftCodeClaimService().ClaimGiftCode("summer26").Forget();
    game.Pass(1);
    EXPECT_EQ(Gems(), 1);
    Choose(game, GetParam());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_reload_game"); }));
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), (GetParam() ? 1 : 7) + 50);
    EXPECT_TRUE(IsShown("modal_show_rewards"));
}

// The tablet plays on while the phone still asks which save to keep.
TEST_P(StartWithTwoDevices, AsksAgainIfTheOtherDeviceHasSavedSince) {
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_data_conflict_select"); }));
    for (const auto& file : std::filesystem::directory_iterator(CloudFolder() + "/documents/player_moneys")) {
        Value document = ParseJson(ReadFile(file.path()));
        Value& gems = *document.As<ValueMap>()->Find("moneys")->As<ValueMap>()->Find("gem");
        gems.As<ValueMap>()->Set("money_value", 9);
        document.As<ValueMap>()->Set("last_save_time", DateTime::FromDate(2030, 1, 1));  // by a wrong clock
        WriteFileSafely(file.path(), WriteJson(document));
    }
    Choose(game, GetParam());
    game.Pass(1);
    EXPECT_EQ(Read("modal_pop_up_confirm/message"), Localized("cloud_save_changed"));
    ASSERT_TRUE(game.Tap("modal_pop_up_confirm/yes"));
    game.Pass(1);
    EXPECT_FALSE(IsShown("activity_data_conflict_select/cloud/newer"));
    Choose(game, GetParam());
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), GetParam() ? 100 : 9);
}

// The game crashed when the player answered a second question after the first choice had closed the window.
TEST_P(StartWithTwoDevices, AsksOnlyOnceForTwoTaps) {
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_data_conflict_select"); }));
    game.Pass(1);
    for (const char* side : {"cloud", "device"}) {
        const Object& button = PlayedGame::Get(fmt::format("activity_data_conflict_select/{}/select", side));
        Vector2 middle = button.Find<UiRect>()->WorldBox().Center();
        game.Touch(InputEvent::Kind::PointerDown, middle);
        game.Touch(InputEvent::Kind::PointerUp, middle);
    }
    game.Pass(1);
    EXPECT_EQ(UIController::FindLayer(UiConstant::ModalNotification)->Entries().size(), 1);
    ASSERT_TRUE(game.Tap("modal_pop_up_confirm/no"));
    game.Pass(1);
    Choose(game, GetParam());
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Gems(), GetParam() ? 100 : 7);
}

INSTANTIATE_TEST_SUITE_P(Sides, StartWithTwoDevices, testing::Bool(),
                         [](const auto& side) { return side.param ? "Device" : "Cloud"; });

TEST_F(Start, NoWindowOfTheMenuStaysOverABattle) {
    const char *play = "sheet_campaign/play", *energy = "top_bar/energy";
    for (auto [first, second] : {std::pair(play, energy), {energy, play}}) {
        SCOPED_TRACE(first);
        PlayedGame game(Folder(first == play ? "phone" : "tablet"));
        ASSERT_TRUE(game.PassUntilMainScreen());
        game.Pass(1);
        for (const char* button : {first, second}) PlayedGame::Find(button)->Find<Button>()->onClick.Raise();
        game.Pass(6);
        EXPECT_FALSE(IsShown("modal_energy"));
        EXPECT_TRUE(game.Tap("screen_campaign/setting"));
    }
}

TEST_F(Start, ReloadsInAnotherLanguage) {
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    AddGems(7);
    LocalizeService::SelectLocalize({"es", "Español"});
    UIService::OpenActivity(ActivityType::activity_reload_game, {}, {.layer = UiConstant::ActivityLoading})
        .Forget();
    game.Pass(3.9);
    EXPECT_TRUE(IsShown("activity_reload_game"));
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_EQ(Read("screen_main_menu/campaign/name"), "Batalla");
    EXPECT_EQ(Gems(), 7);
}

// After a reload the home asks about unfinished runs, one after the other, once everything more urgent has
// been shown.
TEST_F(Start, OffersToContinueARunAfterMoreUrgentThings) {
    PlayedGame game(Folder());
    ASSERT_TRUE(game.PassUntilMainScreen());
    PlayerService::CampaignService().LoadNewCampaignData();
    PlayerService::ExploreService().LoadNewExplore(1);
    bool isFlying = true;
    Single<HomeLine>().isQuiet = false;
    HomeLine::Join(HomeTurn::new_feature, [&] { return isFlying; });
    UIService::OpenActivity(ActivityType::activity_reload_game, {}, {.layer = UiConstant::ActivityLoading})
        .Forget();
    game.Pass(1);
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(1);
    EXPECT_FALSE(IsShown("activity_confirm_noti"));
    isFlying = false;
    game.Pass(1);
    ASSERT_TRUE(game.Tap("activity_confirm_noti/yes"));
    game.Pass(1);
    EXPECT_TRUE(IsShown("modal_explore"));
    EXPECT_FALSE(IsShown("activity_confirm_noti"));
    UIService::CloseAllModals();
    game.Pass(1);
    ASSERT_TRUE(game.Tap("activity_confirm_noti/yes"));
    ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign"); }));
}

TEST_F(Start, EveryShippedTemplateCanBeBuilt) {
    PlayedGame game(Folder());
    game.PassUntilMainScreen();
    CapturedLog log;
    Templates battle;
    battle.LoadFolder(Single<Folders>().assets + "/templates");
    for (const std::string& key : battle.Keys()) {
        EXPECT_NO_THROW(Instantiate(*Single<Templates>().Find(key)).Destroy()) << key;
    }
    EXPECT_EQ(log.Text(), "");
}

}
