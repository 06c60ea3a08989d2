#include "player/save/save_files.h"

#include "core/text/localize_service.h"
#include "tests/captured_log.h"
#include "tests/player/save/save_choice.h"
#include "tests/windows/seen_windows.h"
#include "windows/service/dialog_data.h"

namespace {

// The tablet has taken over the phone's account and has earned a million gold. The phone still has 100 gold,
// and must never replace the million without a question.
class OldPhone : public SaveChoice {
public:
    static constexpr int MILLION = 1'000'000;

    OldPhone() {
        PlayedDevice tablet = On("tablet");
        tablet.Start();
        EXPECT_EQ(Bind(tablet), LogicCode::DATA_CONFLICTED);
        tablet.Save().SelectSnapshotAndSave(false);
        PlayOnTablet(tablet, MILLION);
    }

    static void PlayOnTablet(PlayedDevice& tablet, int gold) {
        tablet.SetGold(gold);
        tablet.Pass(70);
    }
    void Damage(std::string_view collection, std::string_view text) const {
        fs::path folder = CloudFolderPath() + "/documents/" + std::string(collection);
        WriteFileSafely(fs::directory_iterator(folder)->path(), text);
    }
    void ExpectChoiceOfTheMillion() const {
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
        phone.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(phone.Gold(), MILLION);
        EXPECT_EQ(phone.Pets(), "cat");
    }
};

struct Unreadable {
    const char* name;
    std::function<void(const OldPhone& test)> spoil;
};

TEST_F(OldPhone, DoesNotReplaceASaveThatItCannotRead) {
    auto damage = [](const char* collection, const char* text) {
        return [=](const OldPhone& test) { test.Damage(collection, text); };
    };
    const Unreadable cases[] = {
        {"an empty account", damage("player_auth", "")},
        {"half an account", damage("player_auth", R"({"_id": "pl)")},
        {"an account without a single field", damage("player_auth", "{}")},
        {"half of the money", damage("player_moneys", R"({"moneys": {)")},
        {"money of another kind", damage("player_moneys", R"({"moneys": 7})")},
        {"fields of a newer version",
         [](const OldPhone& test) { test.ChangeDocument("player_moneys", "rubies", 7); }},
        {"an account of a newer version",
         [](const OldPhone& test) { test.ChangeDocument("player_auth", "guild", "cats"); }},
        {"no cloud folder", [](const OldPhone& test) { fs::remove_all(test.CloudFolderPath()); }},
        {"a disk that is not mounted",
         [](const OldPhone& test) {
             fs::remove_all(test.CloudFolderPath());
             fs::create_directory(test.CloudFolderPath());
         }},
    };
    ForEach(cases, [&](const Unreadable& each) {
        SCOPED_TRACE(each.name);
        std::map<std::string, std::string> documents = Documents();
        std::string whole = _folder.path + "/whole";
        fs::copy(CloudFolderPath(), whole, fs::copy_options::recursive);
        {
            PlayedDevice phone = On("phone");
            CapturedLog log;
            each.spoil(*this);
            EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
            EXPECT_EQ(phone.Gold(), 100);
            phone.SetGold(101);
            phone.Pass(70);
            fs::remove_all(CloudFolderPath());
            fs::rename(whole, CloudFolderPath());
            phone.Pass(130);
            phone.Save().ForceSaveAll(true);
        }
        EXPECT_EQ(Documents(), documents);
        ExpectChoiceOfTheMillion();
    });
}

struct Repair {
    const char* damaged;
    bool isWanted;
    bool isPhoneEmpty;
    LogicCode result;
    int cloudGold;          // that the player can have afterwards
    bool isMended = false;  // by another device, while the question is open
};

TEST_F(OldPhone, ThePlayerMayReplaceASaveThatStaysDamaged) {
    const Repair cases[] = {
        {"player_auth", true, false, LogicCode::DATA_CONFLICTED, MILLION},
        {"player_auth", true, true, LogicCode::SUCCESS, MILLION},
        {"player_moneys", true, false, LogicCode::DATA_CONFLICTED, 0},
        {"player_moneys", true, false, LogicCode::DATA_CONFLICTED, MILLION, true},
        {"player_auth", false, false, LogicCode::SUCCESS, 100},
        {"player_moneys", false, false, LogicCode::SUCCESS, 100},
    };
    ForEach(cases, [&](const Repair& each) {
        SCOPED_TRACE(fmt::format("{} {} {}", each.damaged, each.isWanted, each.isPhoneEmpty));
        std::map<std::string, std::string> whole = Documents();
        Damage(each.damaged, "{");
        std::map<std::string, std::string> documents = Documents();
        if (each.isPhoneEmpty) fs::remove_all(DataFolder() + "/save");
        PlayedDevice phone = On("phone");
        CapturedLog log;
        SeenWindows windows({"modal_pop_up_confirm"});
        phone.Await(Single<FirebaseService>().Initialize(true));
        Task<ResultCode> start = phone.Save().LoadDataPlayer();
        phone.Pass(10);
        ASSERT_EQ(windows.All().size(), 1u);
        for (const auto& [file, text] : whole) {
            if (each.isMended) WriteFileSafely(file, text);
        }
        auto [question] = windows.All().front().args.Read<ModalConfirmData>();
        each.isWanted ? question.onYesClick() : question.onNoClick();
        EXPECT_EQ(phone.Await(std::move(start)).LogicCode, each.result);
        if (each.result == LogicCode::DATA_CONFLICTED) phone.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(phone.Gold(), each.cloudGold);
        EXPECT_EQ(phone.Pets(), "cat");
        phone.Pass(70);
        EXPECT_EQ(Documents() == documents, !each.isWanted);
    });
}

// The phone slept while the tablet played, and continues where it was.
TEST_F(OldPhone, NoticesAfterASleepThatAnotherDeviceHasSaved) {
    {
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
        phone.Save().SelectSnapshotAndSave(true);
    }
    {
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::SUCCESS);
        phone.Pass(70);
        {
            PlayedDevice tablet = On("tablet");
            EXPECT_EQ(tablet.Start(), LogicCode::DATA_CONFLICTED);
            tablet.Save().SelectSnapshotAndSave(true);
            PlayOnTablet(tablet, MILLION);
        }
        std::map<std::string, std::string> documents = Documents();
        std::vector<std::string> toasts;
        ISubscription subscription = WorldMessenger::Sub<ShowToastMessage>(
            [&](const ShowToastMessage& message) { toasts.push_back(message.Content); });
        Single<DeviceClock>().Advance(3 * 86400);
        phone.SetGold(102);
        phone.Pass(130);
        phone.Save().ForceSaveAll(true);
        EXPECT_EQ(Documents(), documents);
        EXPECT_THAT(toasts, testing::ElementsAre(Localized("cloud_save_elsewhere")));
    }
    ExpectChoiceOfTheMillion();
}

TEST_F(OldPhone, AnOpenChoiceDoesNotRestoreAnOutdatedSave) {
    ForEach(std::array{true, false}, [&](bool hasNetwork) {
        PlayedDevice phone = On("phone");
        CapturedLog log;
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
        EXPECT_TRUE(phone.Await(phone.Save().IsOfferStillGood()));
        {
            PlayedDevice tablet = On("tablet");
            EXPECT_EQ(tablet.Start(), LogicCode::SUCCESS);
            PlayOnTablet(tablet, 2 * MILLION);
        }
        std::map<std::string, std::string> documents = Documents();
        Single<Device>().isNetworkReachable = hasNetwork;
        EXPECT_EQ(phone.Await(phone.Save().IsOfferStillGood()), !hasNetwork);
        phone.Save().SelectSnapshotAndSave(false);
        EXPECT_EQ(phone.Gold(), hasNetwork ? 2 * MILLION : MILLION);
        Single<Device>().isNetworkReachable = true;
        phone.Pass(130);
        // Without an answer from the cloud, the choice counts on the phone only.
        EXPECT_EQ(Documents() == documents, !hasNetwork);
    });
}

TEST_F(OldPhone, AChoiceReplacesTheWholeSaveOrNothing) {
    {
        PlayedDevice phone = On("phone");
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
        phone.Save()[PetCollection].DeleteDataOffline();  // the chosen save has no pets
    }
    std::map<std::string, std::string> documents = Documents();
    {
        PlayedDevice phone = On("phone");
        CapturedLog log;
        EXPECT_EQ(phone.Start(), LogicCode::DATA_CONFLICTED);
        Single<CloudFolder>().behaviours["player_moneys"] = CloudFolder::Behaviour::Failing;
        phone.Save().SelectSnapshotAndSave(true);
        phone.Await(phone.Save()[AuthCollection].SaveToFireStore());
        phone.Pass(70);
        EXPECT_EQ(Documents(), documents);
        Single<CloudFolder>().behaviours.clear();
        phone.Pass(70);
    }
    PlayedDevice tablet = On("tablet");
    EXPECT_EQ(tablet.Start(), LogicCode::DATA_CONFLICTED);
    tablet.Save().SelectSnapshotAndSave(false);
    EXPECT_EQ(tablet.Gold(), 100);
    EXPECT_EQ(tablet.Pets(), "") << "the rejected pets came along";
}

// An older version of the game starts on this device.
TEST_F(SaveChoice, ASaveOfANewerVersionIsNotWrittenByAnOlderOne) {
    std::string file = DataFolder() + "/save/player_moneys.es3";
    for (const char* money : {R"("Moneys": {}, "Rubies": 7)",  // an unknown field, or an unknown currency
                              R"("Moneys": {"Rubies": {"MoneyType": 99, "Value": 7, "BonusValue": 0}})"}) {
        WriteFileSafely(file, fmt::format(R"({{"player_moneys": {{{}}}}})", money));
        PlayedDevice phone = On("phone");
        CapturedLog log;
        EXPECT_THROW(phone.Start(), SaveOutOfReach) << money;
        EXPECT_THAT(ReadFile(file), testing::HasSubstr("Rubies"));
    }
}

}
