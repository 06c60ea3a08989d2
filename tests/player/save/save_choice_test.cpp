#include "tests/player/save/save_choice.h"

#include "tests/captured_log.h"

// Checks which save is used for a player who has one on this device and one in the cloud, whatever the cloud
// answers.
namespace {

enum class Local { Chosen, Open, NoAuth, Nothing };  // what the device has, and whether a save was chosen
enum class Cloud { Same, Other, Copy, Foreign, Missing, Failing, Slow };  // a copy has the same device id

struct StartCase {
    Local local;
    Cloud cloud;
    LogicCode result;
    bool isChosen;  // after the start
    int gold;
};

TEST_F(SaveChoice, TheStartChoosesTheRightSave) {
    constexpr LogicCode success = LogicCode::SUCCESS;
    constexpr LogicCode ask = LogicCode::DATA_CONFLICTED;
    const StartCase cases[] = {
        {Local::Chosen, Cloud::Same, success, true, 7},
        {Local::Chosen, Cloud::Other, ask, false, 7},
        {Local::Chosen, Cloud::Copy, ask, false, 7},
        {Local::Chosen, Cloud::Foreign, success, true, 7},
        {Local::Chosen, Cloud::Missing, success, true, 7},
        {Local::Chosen, Cloud::Failing, success, true, 7},
        {Local::Chosen, Cloud::Slow, success, true, 7},
        {Local::Open, Cloud::Same, ask, false, 7},
        {Local::Open, Cloud::Other, ask, false, 7},
        {Local::Open, Cloud::Foreign, success, true, 7},
        {Local::Open, Cloud::Missing, success, true, 7},
        {Local::Open, Cloud::Failing, success, false, 7},
        {Local::Open, Cloud::Slow, success, false, 7},
        {Local::NoAuth, Cloud::Same, ask, false, 7},
        {Local::NoAuth, Cloud::Other, ask, false, 7},
        {Local::NoAuth, Cloud::Missing, success, true, 7},
        {Local::NoAuth, Cloud::Failing, success, false, 7},
        {Local::Nothing, Cloud::Same, success, true, 100},
        {Local::Nothing, Cloud::Other, success, true, 100},
        {Local::Nothing, Cloud::Missing, success, true, 0},
        {Local::Nothing, Cloud::Failing, success, false, 0},
        {Local::Nothing, Cloud::Slow, success, false, 0},
    };
    ForEach(cases, [&](const StartCase& each) {
        SCOPED_TRACE(
            fmt::format("device {}, cloud {}", static_cast<int>(each.local), static_cast<int>(each.cloud)));
        {
            PlayedDevice before = On("phone");
            Single<CloudFolder>().isMissing = true;  // keeps the next changes on the device
            before.Await(before.Save().LoadDataPlayer());
            before.SetGold(7);
            before.Auth().SetSelectedConflictData(each.local != Local::Open);
        }
        if (each.local == Local::NoAuth) fs::remove(DataFolder() + "/save/player_auth.es3");
        if (each.local == Local::Nothing) fs::remove_all(DataFolder() + "/save");
        if (each.cloud == Cloud::Other) ChangeDocument("player_auth", "device_id", "the tablet");
        if (each.cloud == Cloud::Copy) ChangeDocument("player_auth", "upload_mark", "of the copy");
        if (each.cloud == Cloud::Foreign) ChangeDocument("player_auth", "_id", "somebody");
        if (each.cloud == Cloud::Missing) RemoveDocuments();
        std::map<std::string, std::string> documents =
            each.cloud == Cloud::Missing ? decltype(documents)() : Documents();

        PlayedDevice device = On("phone");
        CapturedLog log;
        if (each.cloud == Cloud::Failing)
            Single<CloudFolder>().behaviours["player_auth"] = CloudFolder::Behaviour::Failing;
        if (each.cloud == Cloud::Slow) Single<CloudFolder>().behaviours[""] = CloudFolder::Behaviour::Slow;
        DateTime start = Single<DeviceClock>().UtcNow();
        EXPECT_EQ(device.Start(), each.result);
        EXPECT_LT((Single<DeviceClock>().UtcNow() - start).TotalSeconds(), 20);
        EXPECT_EQ(device.Gold(), each.gold);
        if (each.result == LogicCode::SUCCESS) {
            EXPECT_EQ(device.Auth().IsSelectedConflictData(), each.isChosen);
        }
        if (each.cloud == Cloud::Failing || each.cloud == Cloud::Slow) {
            Single<CloudFolder>().behaviours.clear();
            device.SetGold(8);
            device.Save().ForceSaveAll(true);
            device.Pass(70);
            device.Await(device.Save()[AuthCollection].SaveToFireStore());
            // Without a question, only a save that this device has written may be replaced.
            EXPECT_EQ(Documents() == documents, !each.isChosen);
        }
    });
}

// The phone starts without a network, which returns during the game.
TEST_F(SaveChoice, AnotherDevicesSaveIsNotReplacedByAGameThatBeganOffline) {
    ForEach(std::array{"", "device_id", "upload_mark"}, [&](std::string_view changed) {
        bool isOther = !changed.empty();
        if (isOther) ChangeDocument("player_auth", changed, "of the tablet");
        std::map<std::string, std::string> documents = Documents();
        {
            PlayedDevice phone = On("phone");
            Single<Device>().isNetworkReachable = false;
            EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
            phone.SetGold(200);
            Single<Device>().isNetworkReachable = true;
            phone.Pass(130);
            phone.Save().ForceSaveAll(true);
        }
        EXPECT_EQ(Documents() == documents, isOther);
        EXPECT_EQ(On("phone").Start(), isOther ? LogicCode::DATA_CONFLICTED : LogicCode::SUCCESS);
    });
}

// The disk is copied during a game, for example as a backup: before the first upload or after it. The copy
// has the same id.
TEST_F(SaveChoice, ACopyOfTheDiskDoesNotReplaceWhatWasPlayedSince) {
    ForEach(std::array{0, 70}, [&](int secondsBefore) {
        std::string id;
        {
            PlayedDevice phone = On("phone");
            id = Single<Device>().uniqueId;
            EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
            phone.Pass(secondsBefore);
            fs::copy(DataFolder(), DataFolder("copy"), fs::copy_options::recursive);
            phone.SetGold(200);
            phone.Pass(70);
        }
        PlayedDevice copy = On("copy");
        Single<Device>().uniqueId = id;
        EXPECT_EQ(copy.Start(), LogicCode::DATA_CONFLICTED) << secondsBefore;
    });
}

// Uploads wait for each other then, and the game ends before the last one.
TEST_F(SaveChoice, ASlowCloudBringsNoNeedlessQuestion) {
    {
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
        phone.Pass(70);
        Single<CloudFolder>().behaviours[""] = CloudFolder::Behaviour::Slow;
        for (int gold : {200, 201, 202, 203, 204}) {
            phone.SetGold(gold);
            phone.Save().ForceSaveAll(true);
            phone.Pass(11);
        }
    }
    EXPECT_EQ(On("phone").Start(), LogicCode::SUCCESS);
}

// Nothing of it has changed on the phone since.
TEST_F(SaveChoice, TheNextGameRepairsTheSaveInTheCloud) {
    ForEach(std::array{true, false}, [&](bool beginsOnline) {
        RemoveDocuments("player_moneys");
        WriteFileSafely(fs::directory_iterator(CloudFolderPath() + "/documents/player_pet")->path(),
                        "damaged");
        {
            PlayedDevice phone = On("phone");
            Single<Device>().isNetworkReachable = beginsOnline;
            EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
            Single<Device>().isNetworkReachable = true;
            phone.Pass(70);
        }
        PlayedDevice tablet = On("tablet");
        tablet.Start();
        EXPECT_EQ(Bind(tablet), LogicCode::DATA_CONFLICTED);
        tablet.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(tablet.Gold(), 100);
        EXPECT_EQ(tablet.Pets(), "cat");
    });
}

// The file of the money is damaged, the file of the account is not.
TEST_F(SaveChoice, ADamagedCollectionComesBackFromTheCloud) {
    enum class Answer { Found, Failed, Offline, NotMounted };
    ForEach(std::array{Answer::Found, Answer::Failed, Answer::Offline, Answer::NotMounted},
            [&](Answer answer) {
                SCOPED_TRACE(static_cast<int>(answer));
                bool isFound = answer == Answer::Found;
                WriteFileSafely(DataFolder() + "/save/player_moneys.es3", "damaged");
                std::map<std::string, std::string> documents = Documents();
                std::string away = _folder.path + "/away";
                if (answer == Answer::NotMounted) fs::rename(CloudFolderPath(), away);
                {
                    PlayedDevice phone = On("phone");
                    CapturedLog log;
                    if (answer == Answer::Failed)
                        Single<CloudFolder>().behaviours["player_moneys"] = CloudFolder::Behaviour::Failing;
                    Single<Device>().isNetworkReachable = answer != Answer::Offline;
                    EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
                    EXPECT_EQ(phone.Gold(), isFound ? 100 : 0);
                    EXPECT_EQ(phone.Pets(), "cat");
                    if (answer == Answer::NotMounted) fs::rename(away, CloudFolderPath());
                    Single<CloudFolder>().behaviours.clear();
                    Single<Device>().isNetworkReachable = true;
                    phone.SetGold(phone.Gold() + 1);
                    phone.Pass(130);
                }
                EXPECT_EQ(Documents() == documents, !isFound) << "the new collection replaced the old one";
                EXPECT_EQ(On("phone").Start(), isFound ? LogicCode::SUCCESS : LogicCode::DATA_CONFLICTED);
            });
}

TEST_F(SaveChoice, AChoiceThatTheDiskHasNoRoomForIsMadeLater) {
    ForEach(std::array{false, true}, [&](bool isFullToTheEnd) {
        {
            std::optional<FullDisk> full;
            CapturedLog log;
            PlayedDevice tablet = On("tablet");
            tablet.Start();
            tablet.SetGold(5);
            tablet.SetPets("dog");
            EXPECT_EQ(Bind(tablet), LogicCode::DATA_CONFLICTED);
            full.emplace();
            tablet.Save().SelectSnapshotAndSave(false);
            EXPECT_EQ(tablet.Gold(), 100) << "the game goes on with what was chosen";
            tablet.SetGold(101);
            if (!isFullToTheEnd) full.reset();
            tablet.Pass(70);
        }
        PlayedDevice tablet = On("tablet");
        EXPECT_EQ(tablet.Start(), isFullToTheEnd ? LogicCode::DATA_CONFLICTED : LogicCode::SUCCESS);
        EXPECT_EQ(tablet.Gold(), isFullToTheEnd ? 5 : 101);
        EXPECT_EQ(tablet.Pets(), isFullToTheEnd ? "dog" : "cat");
    });
}

// The tablet has written the cloud's save last, and one collection of it cannot be read.
TEST_F(SaveChoice, HalfASaveIsNotOffered) {
    std::vector<std::string> collections;
    {
        PlayedDevice device = On("phone");
        for (const auto& slot : device.Save().Slots()) collections.push_back(slot->CollectionName());
    }
    ASSERT_FALSE(collections.empty());
    ChangeDocument("player_auth", "device_id", "the tablet");
    ForEach(collections, [&](const std::string& collection) {
        SCOPED_TRACE(collection);
        for (auto behaviour : {CloudFolder::Behaviour::Failing, CloudFolder::Behaviour::Slow}) {
            std::map<std::string, std::string> documents = Documents();
            PlayedDevice device = On("phone");
            CapturedLog log;
            Single<CloudFolder>().behaviours[collection] = behaviour;
            EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
            EXPECT_EQ(device.Gold(), 100);
            device.SetGold(100);
            device.Save().ForceSaveAll(true);
            device.Pass(70);
            EXPECT_EQ(Documents(), documents);
        }
        EXPECT_EQ(On("phone").Start(), LogicCode::DATA_CONFLICTED);
    });
}

// A document that is missing or belongs to another player does not count: its collection starts anew.
TEST_F(SaveChoice, CollectionsThatTheCloudLacksStartAnew) {
    ChangeDocument("player_auth", "device_id", "the tablet");
    ForEach(std::array{true, false}, [&](bool isForeign) {
        isForeign ? ChangeDocument("player_moneys", "_id", "somebody") : RemoveDocuments("player_moneys");
        {
            PlayedDevice device = On("phone");
            EXPECT_EQ(device.Start(), LogicCode::DATA_CONFLICTED);
            device.Save().SelectSnapshotAndSave(false);
            EXPECT_FALSE(device.Save()[MoneyCollection].GetSnapshot());
        }
        PlayedDevice device = On("phone");
        EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
        EXPECT_EQ(device.Gold(), 0) << "the rejected money came back";
        EXPECT_EQ(device.Pets(), "cat");
    });
}

// The phone's disk is full, but the cloud has room.
TEST_F(SaveChoice, ASaveThatOnlyTheCloudHasIsOfferedAtTheNextStart) {
    ForEach(std::array{true, false}, [&](bool isFullToTheEnd) {
        std::string file = DataFolder() + "/save/player_moneys.es3";
        std::array obstacles = {file + ".new", file + ".next.new"};
        for (const std::string& obstacle : obstacles) fs::create_directory(obstacle);
        {
            PlayedDevice phone = On("phone");
            CapturedLog log;
            EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
            phone.SetGold(200);
            phone.Pass(70);
            if (!isFullToTheEnd) {
                for (const std::string& obstacle : obstacles) fs::remove(obstacle);
                phone.Pass(70);
            }
        }
        for (const std::string& obstacle : obstacles) fs::remove(obstacle);
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), isFullToTheEnd ? LogicCode::DATA_CONFLICTED : LogicCode::SUCCESS);
        EXPECT_EQ(phone.Gold(), isFullToTheEnd ? 100 : 200);
        if (isFullToTheEnd) phone.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(phone.Gold(), 200);
    });
}

// As after a start as another user: the account exists but cannot be read.
TEST_F(SaveChoice, AnAccountThatCannotBeReadIsNotReplaced) {
    std::string account = DataFolder() + "/account.json", kept = account + ".kept";
    fs::rename(account, kept);
    fs::create_symlink(account, account);
    {
        PlayedDevice phone = On("phone");
        CapturedLog log;
        EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
        phone.SetGold(101);
        EXPECT_THAT(log.Text(), testing::HasSubstr(account));
    }
    fs::rename(kept, account);
    PlayedDevice phone = On("phone");
    EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
    EXPECT_TRUE(PlayerAuthService::IsAccountConnectedToAnyProvider());
    EXPECT_EQ(phone.Gold(), 101);
}

// While the phone reads the whole save, the tablet buys a dog.
class BusyCloud : public CloudDocuments {
    Task<std::optional<ValueMap>> Get(std::string collection, std::string id) override {
        std::optional<ValueMap> fields = co_await CloudDocuments::Get(collection, id);
        if (collection != "player_moneys" || std::exchange(_isBought, true)) co_return fields;
        ValueMap money = *fields;
        money.Find("moneys")->As<ValueMap>()->Find("gold")->As<ValueMap>()->Set("money_value", 1);
        std::optional<ValueMap> pets = co_await CloudDocuments::Get("player_pet", id);
        pets->Find("data")->As<ValueMap>()->Set("name", "dog");
        co_await Change({{"player_moneys", id, money}, {"player_pet", id, *pets}});
        co_return fields;
    }
    bool _isBought = false;
};

TEST_F(SaveChoice, ANewDeviceLoadsACompleteSave) {
    fs::remove_all(DataFolder() + "/save");
    PlayedDevice phone = On("phone");
    Game::Current().Provide<CloudDocuments>(std::make_unique<BusyCloud>());
    EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
    EXPECT_EQ(phone.Gold(), 1);
    EXPECT_EQ(phone.Pets(), "dog");
}

struct Side {
    bool isLocal;
    int gold;
    std::string pets;
};

// The save that the player has chosen is there at the next start, even if the game is closed at once.
TEST_F(SaveChoice, AChoiceIsKeptEvenIfTheGameEndsAtOnce) {
    // The tablet has more gold but no pets; the save of the phone, in the cloud, has a cat.
    const Side sides[] = {{true, 500, ""}, {false, 100, "cat"}};
    ForEach(sides, [&](const Side& side) {
        SCOPED_TRACE(side.isLocal ? "device" : "cloud");
        {
            PlayedDevice tablet = On("tablet");
            EXPECT_EQ(tablet.Start(), LogicCode::SUCCESS);
            tablet.SetGold(500);
            EXPECT_EQ(Bind(tablet), LogicCode::DATA_CONFLICTED);
            tablet.Save().SelectSnapshotAndSave(side.isLocal);
        }
        {
            PlayedDevice tablet = On("tablet");
            EXPECT_EQ(tablet.Start(), LogicCode::SUCCESS);
            EXPECT_EQ(tablet.Gold(), side.gold);
            EXPECT_EQ(tablet.Pets(), side.pets);
        }
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED) << "the tablet wrote last";
        phone.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(phone.Gold(), side.gold);
        EXPECT_FALSE(phone.Save().IsStart) << "after a choice at the start this run uploads only on request";
    });
}

TEST_F(SaveChoice, RunningServicesCannotBringTheRejectedSaveBack) {
    PlayedDevice tablet = On("tablet");
    tablet.Start();
    auto money = std::make_shared<PlayerMoneyCollection>();
    auto pets = std::make_shared<RawPlayerCollection>();
    tablet.Save()[MoneyCollection].SaveData(money);
    Bind(tablet);
    tablet.Save().SelectSnapshotAndSave(false);
    money->SetMoney(MoneyType::gold, 9999);
    tablet.Save()[MoneyCollection].SaveData(money);
    tablet.Save()[PetCollection].SaveData(pets);
    EXPECT_EQ(tablet.Gold(), 100);
    EXPECT_EQ(tablet.Pets(), "cat");
    tablet.SetGold(101);  // changes a record of the new save
    EXPECT_EQ(tablet.Gold(), 101);
}

TEST_F(SaveChoice, AnUnfinishedChoiceIsAskedAgain) {
    {
        PlayedDevice tablet = On("tablet");
        tablet.Start();
        tablet.SetGold(5);
        EXPECT_EQ(Bind(tablet), LogicCode::DATA_CONFLICTED);
        tablet.Pass(70);
    }
    PlayedDevice tablet = On("tablet");
    EXPECT_EQ(tablet.Start(), LogicCode::DATA_CONFLICTED);
    EXPECT_EQ(tablet.Gold(), 5);
    tablet.Save().SelectSnapshotAndSave(false);
    EXPECT_EQ(tablet.Gold(), 100) << "the phone's save was replaced before anybody chose";
}

class NoAnswer : public Accounts {
    Task<> SendEmailVerification(std::string) override { co_await RealSeconds(1000); }
};

// The player has deleted all data on the phone and links the old account again. The game dies before it has
// looked at the save of that account, which came from this very device.
TEST_F(SaveChoice, AGameThatDiesWhileLinkingAsksAtItsNextStart) {
    fs::remove_all(DataFolder());
    {
        PlayedDevice phone = On("phone");
        Game::Current().Provide<Accounts>(std::make_unique<NoAnswer>());
        phone.Start();
        phone.SetGold(5);
        CapturedLog log;
        auto linking = Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE);
        phone.Pass(1);
        ASSERT_FALSE(linking.IsDone());
    }
    PlayedDevice phone = On("phone");
    EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
    EXPECT_EQ(phone.Gold(), 5);
}

TEST_F(SaveChoice, LinkingWhileTheCloudFails) {
    for (const char* collection : {"player_auth", "player_moneys", "lucky_cart"}) {
        SCOPED_TRACE(collection);
        fs::remove_all(DataFolder("tablet"));
        std::map<std::string, std::string> documents = Documents();
        {
            PlayedDevice tablet = On("tablet");
            tablet.Start();
            tablet.SetGold(5);
            CapturedLog log;
            Single<CloudFolder>().behaviours[collection] = CloudFolder::Behaviour::Failing;
            EXPECT_EQ(Bind(tablet), LogicCode::NEED_CONNECT_INTERNET);
            EXPECT_TRUE(tablet.Save().IsStart);
            Single<CloudFolder>().behaviours.clear();
            tablet.Await(tablet.Save()[AuthCollection].SaveToFireStore());
            tablet.Pass(70);
            EXPECT_EQ(Documents(), documents);
        }
        EXPECT_EQ(On("tablet").Start(), LogicCode::DATA_CONFLICTED);
    }
}

TEST(FirstStart, WithoutNetworkOrCloud) {
    for (const char* cloud : {"offline", "missing", "failing", "slow"}) {
        SCOPED_TRACE(cloud);
        TemporaryFolder folder;
        for (int start = 0; start < 3; ++start) {
            PlayedDevice device(folder.path, "");
            CapturedLog log;
            Single<Preferences>().Set("cloud", start == 2 ? "" : cloud);
            Single<CloudFolder>();
            EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
            EXPECT_EQ(device.Gold(), start);
            device.SetGold(start + 1);
            EXPECT_THAT(device.Auth().GetPlayerName(), testing::StartsWith("Player_"));
            device.Pass(70);
        }
    }
}

}
