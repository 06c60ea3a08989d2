#include "economy/rewards/resource_routes.h"
#include "economy/store/iap_confirm_service.h"
#include "player/login/firebase_service.h"
#include "tests/captured_log.h"
#include "tests/platform/small_server.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"
#include "windows/service/ui_service.h"

namespace {

using VarloGiftCode::AuthProvider;
using VarloGiftCode::GiftCodeOutbound;

TEST(GiftCodeOutbound, SignsTheCodeInCapitals) {
    Game game;
    Single<DeviceClock>().Hold(DateTime::FromDate(2026, 3, 4, 10));
    GiftCodeOutbound outbound(AuthProvider::ANDROID_DEVICE, "player-1");
    EXPECT_FALSE(outbound.IsValid());
    outbound.Code = " summer26\t";
    EXPECT_EQ(outbound.GetSignature(7), "20player-1SUMMER2671772618400");
    // printf '20player-1SUMMER2671772618400s3cret' | sha256sum
    EXPECT_EQ(outbound.CreateHash("s3cret", 7),
              "b07a60cd2e36ce0686550ab62d85e80d0239a43e5d217568e9f3801a654ae502");
}

class GiftCodeTest : public PlayerTest {
public:
    GiftCodeTest() : PlayerTest({RegisterHeroes}) {
        WorldMessenger::Sub<ShowToastMessage>([this](const ShowToastMessage& message) {
            toasts.push_back(message.Content);
        }).AddTo(subscriptions);
        std::filesystem::copy(Single<Folders>().assets, folder.path,
                              std::filesystem::copy_options::recursive);
        folder.Write("tables/GiftCode.GiftCodeConfigData.json",
                     fmt::format(R"({{"rows": [{{"apiHost": "127.0.0.1", "apiPort": {}, "apiVersion": 3,
                                      "apiSecretKey": "s3cret", "gameId": 7, "cheatGiftCode": "open sesame"}}]}})",
                                 server.port));
        Single<Folders>().assets = folder.path;
        Start();
    }

    // Claims a code that the server answers with `body`. Waits until the player sees something.
    void Claim(const std::string& code, const std::string& body) {
        answer = body;
        toasts.clear();
        size_t asked = server.Requests().size();
        EXPECT_EQ(service.ClaimGiftCode(code).Result().LogicCode, LogicCode::SUCCESS);
        for (int frame = 0; frame < 500 && toasts.empty() && windows.All().empty(); ++frame) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            PassFrame();
        }
        EXPECT_EQ(server.Requests().size(), asked + 1);
    }
    static std::string Grant(const std::string& data) {
        ValueMap fields;
        fields.Append("code", 0);
        fields.Append("data", data);
        return WriteJson(fields);
    }

    std::string answer;
    SmallServer server{[this](const std::string&) { return SmallServer::Reply(answer); }};
    GiftCodeClaimService& service = PlayerService::GiftCodeClaimService();
    std::vector<std::string> toasts;
    SeenWindows windows{{"modal_show_rewards"}};
};

TEST_F(GiftCodeTest, AClaimIsSignedAndPaid) {
    std::vector<std::string> products;
    IAPConfirmService::Join(IAPProductType::gem, {.Grant = [&](const std::string& id) {
                                products.push_back(id);
                                return true;
                            }});
    CapturedLog log;
    Claim(" Summer26", Grant(R"({"campaign": 3, "iap_pack": "gem_1", "items": [
        {"type": 0, "id": 1, "number": 50}, {"type": 0, "id": 1, "number": -5}, {"type": 99, "id": 1, "number": 1},
        {"type": 0, "id": 88, "number": 1}, {"type": 0, "id": 2, "number": 300}]})"));
    auto [shown] = windows.All().front().args.Read<std::vector<ResourceItem>>();
    ASSERT_EQ(shown.size(), 2u);
    EXPECT_EQ(shown[0].ToString(), "ResourceItem, money, 1, 50, none, 0");
    EXPECT_EQ(shown[1].ToString(), "ResourceItem, money, 2, 300, none, 0");
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), 50);
    EXPECT_THAT(products, testing::ElementsAre("gem_1"));
    EXPECT_EQ(log.lines.size(), 3u);  // one for each item that cannot be granted

    GiftCodeOutbound signedBefore(AuthProvider::ANDROID_DEVICE, "player-1");
    signedBefore.Code = "SUMMER26";
    std::string request = server.Requests().back();
    EXPECT_THAT(request, testing::StartsWith("POST /giftcode/claim "));
    EXPECT_THAT(request, testing::HasSubstr("\r\napi_version: 3\r\n"));
    EXPECT_THAT(request, testing::EndsWith(
                             "auth_provider=20&auth_token=player-1&code=%20Summer26&game_id=7&create_time=" +
                             std::to_string(signedBefore.CreateTime) +
                             "&hash=" + signedBefore.CreateHash("s3cret", 7)));
}

// Items that are handed out one by one could stop the game for seconds if there were too many. Items that no
// feature accepts must not look like gifts.
TEST_F(GiftCodeTest, ShowsOnlyGrantedItemsAndLimitsTheirNumber) {
    std::vector<int> afkSeconds;
    ResourceRoutes::Join(ResourceType::bonus_time_afk_reward,
                         {.Add = [&](const ResourceItem& item) { afkSeconds.push_back(item.Quantity); }});
    std::string blueprints = R"({"type": 4, "number": 2000000000})",
                time = R"({"type": 12, "number": 86400})";
    std::string gems = R"({"type": 0, "id": 1, "number": 2})", unknown = R"({"type": 99, "number": 1})";
    std::string endless = unknown;
    for (int item = 0; item < 20'000; ++item) endless += "," + unknown;
    struct Case {
        std::string items;
        size_t shown;
        bool isSorry;
    };
    for (const Case& each : {Case{time, 1, false},
                             {gems + "," + blueprints, 500, false},
                             {endless, 0, true},
                             {unknown, 0, true},
                             {R"({"type": 2, "id": 101, "number": 1})", 1, false},
                             {R"({"type": 2, "id": 9999, "number": 1})", 0, true},
                             {R"({"type": 3, "id": 1, "number": 1})", 0, true},  // no feature accepts weapons
                             {"", 0, false}}) {
        CapturedLog log;
        SCOPED_TRACE(each.items.substr(0, 100));
        toasts.clear();
        Pass(1);  // no window opens while another one is opening
        size_t before = windows.All().size();
        service.OnClaimGiftCode(0, R"({"items": [)" + each.items + "]}");
        ASSERT_EQ(windows.All().size() - before, each.shown > 0 ? 1u : 0u);
        EXPECT_THAT(toasts, testing::SizeIs(each.isSorry ? 1 : 0));
        if (each.shown == 0) continue;
        auto [shown] = windows.All().back().args.Read<std::vector<ResourceItem>>();
        EXPECT_EQ(shown.size(), each.shown);
    }
    EXPECT_THAT(afkSeconds, testing::ElementsAre(86400));
}

// The player started the game without a network, which is there now.
TEST_F(GiftCodeTest, ANewPlayerIsSignedInFirst) {
    Single<PlayerSaveLoadService>()[AuthCollection].GetSnapshot()->PlayerId.clear();
    Single<FirebaseService>().Initialize(false).Forget();
    Claim("a", R"({"code": 51})");
    EXPECT_THAT(server.Requests().back(),
                testing::HasSubstr("&auth_token=" + Single<FirebaseService>().GetPlayerId() + "&"));
    EXPECT_NE(Single<FirebaseService>().GetPlayerId(), "");
}

TEST_F(GiftCodeTest, EveryOtherAnswerShowsAToast) {
    auto text = [](const char* key) { return LocalizeService::GetLocalizedString(key); };
    CapturedLog log;
    Claim("a", R"({"code": 51, "data": null})");
    EXPECT_THAT(toasts, testing::ElementsAre(text("gift_code_error_51")));
    for (const char* unreadable : {"", "<html>"}) {
        Claim("a", unreadable);
        EXPECT_THAT(toasts, testing::ElementsAre(text("gift_code_error_1")));
    }
    for (const std::string& data : {"", "null", "[1]"}) {
        Claim("a", Grant(data));
        EXPECT_THAT(toasts, testing::ElementsAre(text("logic_code_122")));
    }
    EXPECT_THAT(log.Text(), testing::Not(testing::HasSubstr("s3cret")));
}

TEST_F(GiftCodeTest, EmptyAndDeveloperCodesAreNotSent) {
    CapturedLog log;
    Single<Device>().isNetworkReachable = false;
    EXPECT_EQ(service.ClaimGiftCode("").Result().LogicCode, LogicCode::GIFT_CODE_IS_EMPTY);
    EXPECT_EQ(service.ClaimGiftCode("summer").Result().LogicCode, LogicCode::NEED_CONNECT_INTERNET);
    EXPECT_EQ(service.ClaimGiftCode("open sesame").Result().LogicCode, LogicCode::SUCCESS);
    EXPECT_TRUE(PlayerService::IsCheating());
    service.ClaimGiftCode("open sesame").Result();
    EXPECT_THAT(toasts, testing::ElementsAre("Cheat ACTIVE", "Cheat NOT ACTIVE"));
    EXPECT_TRUE(std::exchange(LogHelper::ShowLog, false));
    EXPECT_TRUE(server.Requests().empty());
}

// Each code of the cloud folder serves a player once.
TEST_F(PlayerTest, WithoutAServerTheCloudFolderAnswers) {
    std::string toast;
    WorldMessenger::Sub<ShowToastMessage>([&](const ShowToastMessage& message) {
        toast = message.Content;
    }).AddTo(subscriptions);
    Start();
    SeenWindows windows{{"modal_show_rewards"}};
    auto claim = [&](const char* code) {
        toast.clear();
        PlayerService::GiftCodeClaimService().ClaimGiftCode(code).Result();
        PassFrame();
        return toast;
    };
    auto error = [](int code) { return Localized(fmt::format("gift_code_error_{}", code)); };
    auto gems = [] { return PlayerService::MoneyService().GetMoney(MoneyType::gem); };
    EXPECT_EQ(claim("summer26"), error(50));
    EXPECT_EQ(claim("../account"), error(50));

    for (const char* mistaken : {R"({"items": [{"type": 0, "id": 1, "number)",
                                 R"({"item": [{"type": 0, "id": 1, "number": 50}]})"}) {
        folder.Write("cloud/gift_codes/SUMMER26.json", mistaken);
        CapturedLog log;
        EXPECT_EQ(claim("summer26"), error(2));
        EXPECT_THAT(log.Text(), testing::HasSubstr("gift_codes/SUMMER26.json"));
    }
    folder.Write("cloud/gift_codes/SUMMER26.json",
                 R"({"items": [{"type": 0, "id": 1, "number": 50}], "until": "2026-03-04"})");
    EXPECT_EQ(claim("summer26"), "");
    EXPECT_EQ(windows.All().size(), 1u);
    EXPECT_EQ(gems(), 50);
    EXPECT_EQ(claim("summer26"), error(51));

    Single<PlayerSaveLoadService>()[AuthCollection].GetSnapshot()->PlayerId = "player-2";
    EXPECT_EQ(claim("summer26"), "");
    EXPECT_EQ(gems(), 100);
    clock.Advance(24 * 3600);
    Single<PlayerSaveLoadService>()[AuthCollection].GetSnapshot()->PlayerId = "player-3";
    EXPECT_EQ(claim("summer26"), error(52));
    EXPECT_EQ(gems(), 100);
}

}
