#include "base/random.h"
#include "player/account/account_service.h"
#include "tests/captured_log.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

// Two devices of one player, who plays sometimes on one and sometimes on the other, links them at some time,
// and has a bad network. The disk of one can be a copy of the other's: then both have the same id. In all
// cases a device finds at its next start what it has saved, and the cloud's save is replaced only by the
// device that wrote it last, or because the player chose so.
class TwoDevices {
public:
    TwoDevices(uint64_t seed, bool haveSameId) : _random(seed), _haveSameId(haveSameId) {}

    void Play() {
        std::string name = Chance(2) ? "phone" : "tablet";
        std::string before = CloudMoneys();
        bool isChosen = PlayOn(name);
        if (CloudMoneys() == before && !isChosen) return;
        EXPECT_TRUE(isChosen || _lastWriter == name);
        _lastWriter = name;
    }

private:
    bool Chance(int oneOf) { return _random.Range(0, oneOf) == 0; }

    // Returns true if the cloud's save was replaced because the player chose so.
    bool PlayOn(const std::string& name) {
        PlayedDevice device(_folder.path + "/" + name, _folder.path + "/cloud");
        CapturedLog log;
        if (_haveSameId) Single<Device>().uniqueId = "copy";
        Disturb();
        LogicCode code = device.Start();
        auto own = device.Save()[MoneyCollection].SnapshotFromDevice();
        EXPECT_EQ(own ? own->GetMoney(MoneyType::gold) : 0, _gold[name]);
        if (code == LogicCode::SUCCESS) {
            device.SetGold(_gold[name] = ++_earned);
            Single<Device>().isNetworkReachable = true;
            Single<CloudFolder>().behaviours.clear();
            device.Pass(130);
            if (PlayerAuthService::IsAccountConnectedToAnyProvider() || !Chance(3)) return false;
            code = device.Await(Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE))->LogicCode;
            if (code == LogicCode::SUCCESS) return true;
        }
        if (Chance(4)) return false;  // the player quits without an answer
        device.Save().SelectSnapshotAndSave(Chance(2));
        _gold[name] = device.Gold();
        return true;
    }

    void Disturb() {
        auto& behaviours = Single<CloudFolder>().behaviours;
        if (Chance(6)) Single<Device>().isNetworkReachable = false;
        if (Chance(6)) behaviours["player_auth"] = CloudFolder::Behaviour::Failing;
        if (Chance(6)) behaviours["player_moneys"] = CloudFolder::Behaviour::Failing;
        if (Chance(6)) behaviours[""] = CloudFolder::Behaviour::Slow;
    }

    // Returns the money in the cloud. Each sum is earned only once, so it identifies its save.
    std::string CloudMoneys() const {
        std::filesystem::path documents = _folder.path + "/cloud/documents/player_moneys";
        if (!std::filesystem::exists(documents)) return "";
        Value document = ParseJson(ReadFile(std::filesystem::directory_iterator(documents)->path()));
        return WriteJson(*document.As<ValueMap>()->Find("moneys"));
    }

    TemporaryFolder _folder;
    Random _random;
    bool _haveSameId;
    std::map<std::string, int> _gold;  // on each device
    int _earned = 0;
    std::string _lastWriter;
};

TEST(SaveOfTwoDevices, IsNeverReplacedUnseen) {
    for (uint64_t seed = 0; seed < 30; ++seed) {
        SCOPED_TRACE(seed);
        TwoDevices devices(seed, seed % 2 == 1);
        for (int run = 0; run < 12; ++run) devices.Play();
    }
}

}
