#include <filesystem>

#include "base/messenger.h"
#include "player/account/account_service.h"
#include "player/save/player_document.h"
#include "tests/captured_log.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"
#include "windows/service/ui_service.h"

namespace {

// A player who has started the game, and the documents of this player in the cloud.
class UploadTest : public HasFolder, public PlayedDevice, public testing::Test {
public:
    UploadTest() : PlayedDevice(folder.path, "") { Start(); }

    LogicCode Bind() { return Await(Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE))->LogicCode; }
    std::optional<ValueMap> Document(const std::string& collection, std::string id = "") {
        if (id.empty()) id = Single<FirebaseService>().GetPlayerId();
        return Await(Single<CloudDocuments>().Get(collection, id));
    }
    int64_t GoldInCloud() {
        std::optional<ValueMap> document = Document("player_moneys");
        if (!document) return -1;
        const ValueMap& gold = *document->Find("moneys")->As<ValueMap>()->Find("gold")->As<ValueMap>();
        return *gold.Find("money_value")->As<int64_t>();
    }
};

TEST_F(UploadTest, UploadsOnceAMinuteForLinkedAccounts) {
    SetGold(1);
    Save().ForceSaveAll(false);
    Pass(70);
    EXPECT_EQ(GoldInCloud(), -1) << "a guest's save stays on the device";
    EXPECT_EQ(Bind(), LogicCode::SUCCESS);
    EXPECT_EQ(GoldInCloud(), 1);
    Pass(61);
    SetGold(2);
    Pass(50);
    EXPECT_EQ(GoldInCloud(), 1);
    Pass(12);
    EXPECT_EQ(GoldInCloud(), 2);

    SetGold(3);
    Single<Device>().isNetworkReachable = false;
    Pass(120);
    Single<Device>().isNetworkReachable = true;
    EXPECT_EQ(GoldInCloud(), 2);
    Pass(2);
    EXPECT_EQ(GoldInCloud(), 3) << "the minute ran out meanwhile";

    Single<DeviceClock>().Advance(-3600);
    SetGold(33);
    Pass(2);
    EXPECT_EQ(GoldInCloud(), 33) << "a clock that was set back holds nothing up";

    SetGold(4);
    PlayerService::IsCheating() = true;
    Save().ForceSaveAll(false);
    EXPECT_EQ(GoldInCloud(), 33);
    Save().ForceSaveAll(true);
    EXPECT_EQ(GoldInCloud(), 4);
}

TEST_F(UploadTest, DeletionStartsWithTheCloud) {
    SetGold(1);
    Bind();
    std::string id = Single<FirebaseService>().GetPlayerId();
    AccountService& accounts = Single<AccountService>();
    {
        CapturedLog log;
        Single<CloudFolder>().behaviours["player_gears"] = CloudFolder::Behaviour::Failing;
        EXPECT_EQ(Await(accounts.DeleteAccount())->LogicCode, LogicCode::FAILED);
        Single<CloudFolder>().behaviours.clear();
    }
    EXPECT_EQ(GoldInCloud(), 1) << "what was deleted until then is back";
    SetGold(2);
    Await(Save()[MoneyCollection].LoadOffline(id));
    EXPECT_EQ(Gold(), 2) << "after a failure the game goes on saving";
    Pass(70);
    EXPECT_EQ(GoldInCloud(), 2);

    EXPECT_EQ(Await(accounts.DeleteAccount())->LogicCode, LogicCode::SUCCESS);
    SetGold(3);  // the services are still running
    Pass(70);
    EXPECT_FALSE(Document("player_moneys", id));
    EXPECT_TRUE(std::filesystem::is_empty(folder.path + "/save"));
    EXPECT_EQ(Single<FirebaseService>().GetPlayerId(), "");
    EXPECT_FALSE(Await(accounts.Bind(AuthMethod::LOGIN_GOOGLE))) << "only quitting is left";
}

TEST_F(UploadTest, ADeveloperLoadsAnotherPlayersSave) {
    SetGold(1);
    Bind();
    std::string id = Single<FirebaseService>().GetPlayerId();
    EXPECT_EQ(Await(Save().CheatLoadData("nobody")).LogicCode, LogicCode::FAILED);
    EXPECT_EQ(Gold(), 1);
    Pass(70);
    EXPECT_FALSE(Document("player_moneys", "nobody"));

    for (const char* collection : {"player_auth", "player_moneys"}) {
        ValueMap document = *Document(collection);
        document.Set("_id", "friend");
        if (Value* moneys = document.Find("moneys")) {
            moneys->As<ValueMap>()->Find("gold")->As<ValueMap>()->Set("money_value", 77);
        }
        Await(CloudDocument(collection, "friend").Set(document));
    }
    EXPECT_EQ(Await(Save().CheatLoadData("friend")).LogicCode, LogicCode::SUCCESS);
    EXPECT_EQ(Gold(), 77);
    SetGold(78);
    Pass(70);
    EXPECT_EQ(GoldInCloud(), 1) << "the developer's own save";
}

TEST_F(UploadTest, ExportAndImport) {
    std::vector<std::string> toasts;
    auto subscription = WorldMessenger::Sub<ShowToastMessage>(
        [&](const ShowToastMessage& message) { toasts.push_back(message.Content); });
    SetGold(1);
    Await(Save().BindDataToSave("../before the boss"));
    SetGold(2);
    SetPets("dog");
    auto living = Save()[MoneyCollection].GetSnapshot();
    std::vector<bool> answers;
    auto answer = [&](bool isLoaded) { answers.push_back(isLoaded); };
    Await(Save().LoadDataFromServerAdmin("nothing", answer));
    EXPECT_EQ(Gold(), 2);
    Await(Save().LoadDataFromServerAdmin("../before the boss", answer));
    EXPECT_EQ(Gold(), 1);
    EXPECT_EQ(Pets(), "dog") << "the export has no pets";
    Save()[MoneyCollection].SaveData(living);
    EXPECT_EQ(Gold(), 1) << "the service has not taken the new record yet";
    EXPECT_THAT(answers, testing::ElementsAre(false, true));
    EXPECT_THAT(toasts, testing::ElementsAre("Save data to server success", "Data is null"));
}

}
