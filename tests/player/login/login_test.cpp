#include "platform/analytics.h"
#include "player/account/account_service.h"
#include "tests/captured_log.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

class LoginTest : public HasFolder, public PlayedDevice, public testing::Test {
public:
    LoginTest() : PlayedDevice(folder.path, "") {}

    LogicCode Login(int authMethod) { return Await(Single<LoginService>().Login(authMethod)).LogicCode; }
    static std::string Id() { return Single<FirebaseService>().GetPlayerId(); }
};

TEST_F(LoginTest, SignsInGuestsAndLinksGoogleAccounts) {
    EXPECT_EQ(Id(), "");
    Start();
    std::string guest = Id();
    EXPECT_NE(guest, "");
    EXPECT_EQ(Login(AuthMethod::LOGIN_GUEST), LogicCode::SUCCESS);
    EXPECT_EQ(Id(), guest);
    EXPECT_FALSE(PlayerAuthService::IsAccountConnectedToAnyProvider());

    CapturedLog log;
    Single<Preferences>().Set("google_account", "none");
    EXPECT_EQ(Login(AuthMethod::LOGIN_GOOGLE), LogicCode::LOGIN_GOOGLE_FAILED);
    Single<Preferences>().Set("google_account", "ann@example.com");
    Single<CloudFolder>().behaviours["accounts"] = CloudFolder::Behaviour::Failing;
    EXPECT_EQ(Login(AuthMethod::LOGIN_GOOGLE), LogicCode::BINDING_GOOGLE_FAILED);
    Single<CloudFolder>().behaviours.clear();
    EXPECT_EQ(Id(), guest);

    EXPECT_EQ(Login(AuthMethod::LOGIN_AUTO), LogicCode::SUCCESS);
    EXPECT_EQ(Id(), guest) << "linking keeps the id";
    EXPECT_EQ(Single<FirebaseService>().GetEmail(), "ann@example.com");
    EXPECT_TRUE(PlayerAuthService::IsAccountConnected(AuthBinding::google));
    EXPECT_FALSE(PlayerAuthService::IsAccountConnected(AuthBinding::apple));

    Single<LoginService>().SignOut();
    EXPECT_EQ(Id(), "");
    EXPECT_EQ(Login(AuthMethod::LOGIN_GUEST), LogicCode::SUCCESS);
    EXPECT_NE(Id(), guest);
    EXPECT_EQ(Login(AuthMethod::LOGIN_GOOGLE), LogicCode::SUCCESS);
    EXPECT_EQ(Id(), guest) << "Google signs in as the account that it is linked to";

    EXPECT_EQ(Await(Single<FirebaseService>().UnbindingGoogleAccount()).LogicCode, LogicCode::SUCCESS);
    EXPECT_FALSE(PlayerAuthService::IsAccountConnected(AuthBinding::google));
    EXPECT_EQ(Await(Single<FirebaseService>().UnbindingGoogleAccount()).LogicCode, LogicCode::FAILED);
}

TEST_F(LoginTest, OnlyGuestsCanSignInWithoutANetwork) {
    Single<Device>().isNetworkReachable = false;
    CapturedLog log;
    const std::pair<int, LogicCode> cases[] = {{AuthMethod::LOGIN_GUEST, LogicCode::SUCCESS},
                                               {AuthMethod::LOGIN_AUTO, LogicCode::SUCCESS},
                                               {AuthMethod::LOGIN_GOOGLE, LogicCode::NEED_CONNECT_INTERNET},
                                               {AuthMethod::LOGIN_APPLE, LogicCode::NEED_CONNECT_INTERNET},
                                               {5, LogicCode::NEED_CONNECT_INTERNET}};
    for (auto [method, code] : cases) EXPECT_EQ(Login(method), code) << method;
    Single<Device>().isNetworkReachable = true;
    EXPECT_EQ(Login(5), LogicCode::FAILED);
    EXPECT_EQ(log.Text(), "Login 5 is not implemented");
}

class NoMail : public Accounts {
    Task<> SendEmailVerification(std::string) override { throw std::runtime_error("no mail today"); }
};

TEST_F(LoginTest, AMailThatCannotBeSentDoesNotStopTheLogin) {
    Single<Folders>();
    Game::Current().Provide<Accounts>(std::make_unique<NoMail>());
    Start();
    CapturedLog log;
    EXPECT_EQ(Login(AuthMethod::LOGIN_GOOGLE), LogicCode::SUCCESS);
    EXPECT_EQ(log.Text(), "no mail today");
}

class FullReport : public Analytics {
    void SetUserProperty(const std::string&, const std::string&) override {
        throw std::runtime_error("the disk is full");
    }
};

TEST_F(LoginTest, AReportThatCannotBeWrittenDoesNotLoseTheAccount) {
    Start();
    std::string guest = Id();
    PlayedDevice nextStart(folder.path, "");
    Game::Current().Provide<Analytics>(std::make_unique<FullReport>());
    CapturedLog log;
    nextStart.Start();
    EXPECT_EQ(Id(), guest);
}

class SlowGoogle : public GoogleSignIn {
    Task<GoogleUser> SignIn() override {
        co_await RealSeconds(3);
        throw std::runtime_error("closed");
        co_return GoogleUser();
    }
};

TEST_F(LoginTest, OneLinkAtATimeAndUploadsRestMeanwhile) {
    Game::Current().Provide<GoogleSignIn>(std::make_unique<SlowGoogle>());
    Start();
    CapturedLog log;
    AccountService& accounts = Single<AccountService>();
    auto first = accounts.Bind(AuthMethod::LOGIN_GOOGLE);
    EXPECT_TRUE(accounts.IsBusy());
    EXPECT_FALSE(Save().IsStart);
    EXPECT_FALSE(Await(accounts.Bind(AuthMethod::LOGIN_GOOGLE)));
    EXPECT_EQ(Await(std::move(first))->LogicCode, LogicCode::LOGIN_GOOGLE_FAILED);
    EXPECT_FALSE(accounts.IsBusy());
    EXPECT_TRUE(Save().IsStart);
}

class Apple : public AppleSignIn {
public:
    bool IsSupported() const override { return true; }
    Task<AppleUser> QuickLogin(std::string) override { throw std::runtime_error("never signed in"); }
    Task<AppleUser> Login(std::string nonce) override {
        nonces.push_back(nonce);
        if (isClosed) throw std::runtime_error("closed");
        co_return AppleUser{"ann", "code"};
    }
    std::vector<std::string> nonces;
    bool isClosed = true;
};

TEST_F(LoginTest, AppleIsNotAvailableOnThisDevice) {
    EXPECT_EQ(Await(FirebaseAppleLogin().LoginApple()).LogicCode, LogicCode::FAILED);
    Start();
    EXPECT_EQ(Login(AuthMethod::LOGIN_APPLE), LogicCode::FAILED) << "not in this version";
}

TEST_F(LoginTest, AppleLinksOrSignsInItsOwner) {
    Apple& apple = static_cast<Apple&>(Game::Current().Provide<AppleSignIn>(std::make_unique<Apple>()));
    FirebaseAppleLogin login;
    Start();
    std::string first = Id();
    CapturedLog log;
    EXPECT_EQ(Await(login.LoginApple()).LogicCode, LogicCode::BINDING_APPLE_FAILED);
    apple.isClosed = false;
    EXPECT_EQ(Await(login.LoginApple()).LogicCode, LogicCode::SUCCESS);
    EXPECT_TRUE(PlayerAuthService::IsAccountConnected(AuthBinding::apple));
    Single<LoginService>().SignOut();
    Login(AuthMethod::LOGIN_GUEST);
    EXPECT_EQ(Await(login.LoginApple()).LogicCode, LogicCode::SUCCESS);
    EXPECT_EQ(Id(), first);
    EXPECT_NE(apple.nonces[0], apple.nonces[1]);
    EXPECT_EQ(apple.nonces[0].size(), 64);
    EXPECT_THAT(FirebaseAppleUtils::GenerateRawNonce(), testing::MatchesRegex("[0-9A-VX-Za-z._-]{32}"));
}

TEST_F(LoginTest, SwitchesCountFromTheStartOn) {
    VlFirebaseRemoteConfig config;
    CapturedLog log;
    Single<CloudFolder>().behaviours["switches"] = CloudFolder::Behaviour::Slow;
    Await(config.Initialize());
    EXPECT_FALSE(config.FetchCompleted);
    EXPECT_EQ(config.GetStringValue(RemoteConfigParam::GAME_VERSION), "0.0.00");
    EXPECT_EQ(config.GetLongValue(RemoteConfigParam::GAME_PLAY_CONFIG), 1);
    EXPECT_EQ(config.GetStringValue(RemoteConfigParam::VERSION_USER_AB_TEST), "");

    Single<CloudFolder>().behaviours.clear();
    folder.Write("cloud/switches/game.json", R"({"game_version": "1.2.0", "game_play_config": "two"})");
    Await(config.Initialize());
    EXPECT_TRUE(config.FetchCompleted);
    EXPECT_EQ(config.GetStringValue(RemoteConfigParam::GAME_VERSION), "1.2.0");
    EXPECT_THROW(config.GetLongValue(RemoteConfigParam::GAME_PLAY_CONFIG), std::invalid_argument);

    PlayedDevice nextStart(folder.path, "");
    EXPECT_EQ(config.GetStringValue(RemoteConfigParam::GAME_VERSION), "1.2.0")
        << "kept for a start without a network";
}

TEST_F(LoginTest, TheRecordKeepsTheHighestVersion) {
    Single<Device>().appVersion = "1.2.3";
    auto record = PlayerAuthHelper::CreateNewPlayerAuth();
    EXPECT_EQ(record->PlayerName, fmt::format("Player_{}", Single<DeviceClock>().UtcNow().UnixSeconds()));
    EXPECT_EQ(record->VersionRegister, "1.2.3");
    const std::array<std::string, 3> logins[] = {{"1.2.3", "1.1.0", "1.2.3"},
                                                 {"1.2.3", "1.3.0", "1.3.0"},
                                                 {"", "1.0.0", "1.0.0"},
                                                 {"beta", "1.0.0", "1.0.0"}};
    for (const auto& [last, now, expected] : logins) {
        record->LastVersionPlay = last;
        Single<Device>().appVersion = now;
        record->OnLogin();
        EXPECT_EQ(record->LastVersionPlay, expected);
    }

    Save()[AuthCollection].SaveData(record);
    const std::tuple<std::string, std::string, bool> tests[] = {
        {"1.2.3", "", true}, {"1.2.3", "1.2.3", true}, {"1.2.3", "1.3.0", false}, {"beta", "1.0.0", false}};
    for (const auto& [registered, first, isInTest] : tests) {
        record->VersionRegister = registered;
        Single<RemoteSwitches>().SetDefaults(
            *ParseJson(fmt::format(R"({{"version_user_ab_test": "{}"}})", first)).As<ValueMap>());
        EXPECT_EQ(Auth().IsPlayerAbTest(), isInTest) << registered << " " << first;
    }
}

}
