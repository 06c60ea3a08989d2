#include "player/save/save_files.h"
#include "app/start/register_features.h"

#include <sys/mman.h>
#include <sys/wait.h>

#include <csignal>
#include <filesystem>

#include "base/random.h"
#include "engine/input.h"
#include "tests/captured_log.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

namespace fs = std::filesystem;

class SaveFilesTest : public testing::Test {
public:
    // Starts the game again on the same device.
    PlayedDevice Start() const { return PlayedDevice(folder.path, folder.path + "/cloud"); }
    std::string File(const std::string& name = "player_moneys.es3") const {
        return folder.path + "/save/" + name;
    }
    static int LoadGold(PlayedDevice& device) {
        device.Await(device.Save()[MoneyCollection].LoadOffline("player"));
        return device.Gold();
    }
    std::vector<std::string> FileNames() const {
        std::vector<std::string> names;
        for (const auto& file : fs::directory_iterator(folder.path + "/save"))
            names.push_back(file.path().filename());
        std::ranges::sort(names);
        return names;
    }

    TemporaryFolder folder;
};

TEST_F(SaveFilesTest, ADamagedFileIsKeptAsideAndTheCopyBeforeItCounts) {
    auto cut = [](std::string& file) { file.resize(file.size() / 2); };
    auto empty = [](std::string& file) { file.clear(); };
    auto scramble = [](std::string& file) { file[file.size() / 2] ^= 1; };
    for (const std::function<void(std::string&)>& damage :
         std::vector<std::function<void(std::string&)>>{cut, empty, scramble}) {
        fs::remove_all(folder.path + "/save");
        {
            PlayedDevice device = Start();
            device.SetGold(1);
            Single<SaveFiles>().ForceToDisk();
            device.SetGold(2);
            fs::copy_file(File("player_moneys.es3.safe"), File("forced"));  // what a power cut would leave
        }
        fs::rename(File("forced"), File("player_moneys.es3.safe"));
        std::string file = ReadFile(File());
        damage(file);
        WriteFileSafely(File(), file);
        {
            PlayedDevice device = Start();
            CapturedLog log;
            EXPECT_EQ(LoadGold(device), 1);
            EXPECT_THAT(log.Text(), testing::HasSubstr("[LOAD FROM DEVICE] Error="));
            device.SetGold(3);
        }
        EXPECT_EQ(ReadFile(File("player_moneys.es3.damaged-1")), file);
        PlayedDevice device = Start();
        EXPECT_EQ(LoadGold(device), 3);
    }
}

TEST_F(SaveFilesTest, AFileThatHoldsSomethingElseIsDamaged) {
    folder.Write("save/player_moneys.es3", R"({"player_gears": {}})");
    PlayedDevice device = Start();
    CapturedLog log;
    EXPECT_EQ(LoadGold(device), 0);
    EXPECT_TRUE(device.Save()[MoneyCollection].IsDeviceCopyLost());
    EXPECT_THAT(FileNames(), testing::ElementsAre("player_moneys.es3.damaged-1"));
}

TEST_F(SaveFilesTest, AForcedFileNeedsNoOlderCopy) {
    {
        PlayedDevice device = Start();
        RegisterPlayerSave();
        device.SetGold(1);
        device.SetGold(2);
        Single<Input>().Add({.kind = InputEvent::Kind::Paused});
        Single<Input>().Deliver();
        EXPECT_THAT(FileNames(), testing::ElementsAre("player_moneys.es3"));
        device.SetGold(3);
        EXPECT_THAT(FileNames(), testing::ElementsAre("player_moneys.es3", "player_moneys.es3.safe"));
    }
    EXPECT_THAT(FileNames(), testing::ElementsAre("player_moneys.es3"));
}

TEST_F(SaveFilesTest, APlainFileOfAnEarlyVersionIsReadAndEncrypted) {
    folder.Write(
        "save/player_moneys.es3",
        R"({"player_moneys": {"PlayerId": "somebody", "Moneys": {"gold": {"MoneyType": 0, "Value": 12}}}})");
    PlayedDevice device = Start();
    EXPECT_EQ(LoadGold(device), 12);
    EXPECT_EQ(device.Save()[MoneyCollection].GetSnapshot()->PlayerId, "player");
    EXPECT_THAT(ReadFile(File()), testing::Not(testing::HasSubstr("gold")));
    EXPECT_EQ(LoadGold(device), 12);
}

TEST_F(SaveFilesTest, AFailedWriteIsRepeatedAsSoonAsThereIsRoom) {
    for (bool isLate : {false, true}) {
        {
            PlayedDevice device = Start();
            device.SetGold(1);
            Single<SaveFiles>().ForceToDisk();
            CapturedLog log;
            {
                FullDisk full;
                device.SetGold(2);
                // Another purchase happens meanwhile.
                Single<SaveFiles>().WriteTogether([&] { device.SetPets("cat"); });
                device.Pass(5);
            }
            EXPECT_EQ(log.lines.size(), 2) << log.Text();
            EXPECT_THAT(log.Text(),
                        testing::HasSubstr("[SAVE TO DEVICE] Collection Name=player_moneys Error="));
            EXPECT_EQ(device.Gold(), 2) << "the game goes on with what it holds";
            if (!isLate) device.Pass(2);
            EXPECT_EQ(LoadGold(device), isLate ? 1 : 2);
        }
        PlayedDevice device = Start();
        EXPECT_EQ(LoadGold(device), 2);
        EXPECT_THAT(FileNames(), testing::ElementsAre("player_moneys.es3", "player_pet.es3"));
    }
}

// A start as another user leaves such files, too. Once they can be read again, the whole save is back.
TEST_F(SaveFilesTest, ASaveOutOfReachStopsTheStartAndStaysAsItIs) {
    struct Case {
        const char* name;
        const char* textKey;
        std::function<void()> spoil;
    };
    std::string kept = folder.path + "/kept";
    for (const Case& each : {
             Case{"cannot be read", SaveOutOfReach::UNREADABLE, [&] { fs::create_directory(File()); }},
             {"cannot be opened", SaveOutOfReach::UNREADABLE, [&] { fs::create_symlink(File(), File()); }},
             {"another password", SaveOutOfReach::OTHER_PASSWORD,
              [&] {
                  fs::copy_file(kept, File());
                  folder.Write("preferences.json", R"({"save_password": "other"})");
              }},
         }) {
        SCOPED_TRACE(each.name);
        {
            PlayedDevice device = Start();
            device.Start();
            device.SetGold(1);
        }
        std::vector<std::string> files = FileNames();
        fs::rename(File(), kept);
        each.spoil();
        {
            PlayedDevice device = Start();
            CapturedLog log;
            try {
                device.Start();
                ADD_FAILURE() << "a new game began";
            } catch (const SaveOutOfReach& error) {
                EXPECT_STREQ(error.textKey, each.textKey);
                EXPECT_THAT(error.what(), testing::HasSubstr(folder.path + "/save/player_"));
            }
        }
        EXPECT_EQ(FileNames(), files);
        fs::remove(folder.path + "/preferences.json");
        fs::remove(File());
        fs::rename(kept, File());
        PlayedDevice device = Start();
        EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
        EXPECT_EQ(device.Gold(), 1);
    }
}

TEST_F(SaveFilesTest, TheGameRunsEvenIfTheSaveFolderCannotBeCreated) {
    folder.Write("save", "a file stands where the folder should be");
    PlayedDevice device = Start();
    CapturedLog log;
    EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
    device.SetGold(2);
    EXPECT_EQ(device.Gold(), 2);
    EXPECT_THAT(log.Text(), testing::HasSubstr("[SAVE TO DEVICE]"));
}

// Saves all collections of a game again and again until the game is killed. Each start checks that nothing is
// older than the last save that had ended.
class KilledDevice {
public:
    explicit KilledDevice(std::string folder) : _folder(std::move(folder)) {
        int flags = MAP_SHARED | MAP_ANONYMOUS;
        _notes = static_cast<Notes*>(mmap(nullptr, sizeof(Notes), PROT_READ | PROT_WRITE, flags, -1, 0));
    }
    ~KilledDevice() { munmap(_notes, sizeof(Notes)); }

    void Play() {
        _lastRound = _notes->round;
        _game = fork();
        if (_game == 0) SaveForever();
    }
    void Kill(Random& random) {
        while (_notes->round == _lastRound) usleep(100);
        usleep(static_cast<useconds_t>(random.Range(0, 3000)));
        kill(_game, SIGKILL);
        waitpid(_game, nullptr, 0);
    }
    int LostCount() const { return _notes->lost; }

private:
    static constexpr int COUNT = std::size(PlayerCollectionName::SAVE_ORDER);
    struct Notes {  // stay when a game is killed
        int round;
        int lost;
        std::array<int, COUNT> saved;
    };

    [[noreturn]] void SaveForever() {
        PlayedDevice device(_folder, _folder + "/cloud");
        std::array<SaveLoadService<RawPlayerCollection>*, COUNT> slots;
        CapturedLog log;
        for (int index = 0; index < COUNT; ++index) {
            slots[index] =
                dynamic_cast<SaveLoadService<RawPlayerCollection>*>(device.Save().Slots()[index].get());
            if (slots[index]) Check(*slots[index], _notes->saved[index]);
        }
        if (!log.lines.empty()) ++_notes->lost;
        for (int round = _lastRound + 1;; ++round) {
            for (int index = 0; index < COUNT; ++index) {
                if (!slots[index]) continue;
                auto record = std::make_shared<RawPlayerCollection>();
                record->Data.Set("round", round);
                record->Data.Set("padding", std::string(static_cast<size_t>(round * 37 % 3000), 'x'));
                slots[index]->SaveData(record);
                _notes->saved[index] = round;
            }
            _notes->round = round;
        }
    }
    void Check(SaveLoadService<RawPlayerCollection>& slot, int saved) {
        slot.LoadOffline("player").Forget();
        auto record = slot.GetSnapshot();
        if (saved > 0 && (!record || *record->Data.Find("round")->As<int64_t>() < saved)) ++_notes->lost;
    }

    std::string _folder;
    Notes* _notes;
    int _lastRound = 0;
    pid_t _game = 0;
};

TEST_F(SaveFilesTest, KillsWhileSavingLoseNothing) {
    Random random(7);
    std::deque<KilledDevice> devices;
    for (int index = 0; index < 20; ++index) devices.emplace_back(fmt::format("{}/{}", folder.path, index));
    for (int kill = 0; kill <= 10; ++kill) {
        for (KilledDevice& device : devices) {
            device.Play();
            device.Kill(random);
        }
    }
    for (const KilledDevice& device : devices) EXPECT_EQ(device.LostCount(), 0);
}

// Starts a process that writes ten files together, again and again, until it is killed.
pid_t StartToWriteTogether(const SaveFilesTest& test) {
    pid_t game = fork();
    if (game != 0) return game;
    PlayedDevice device = test.Start();
    auto& files = Single<SaveFiles>();
    for (int round = 1;; ++round) {
        files.WriteTogether([&] {
            for (int name = 0; name < 10; ++name) {
                bool isGone = name == 9 && round % 2 == 0;
                isGone ? files.Remove("9") : files.Write(std::to_string(name), std::to_string(round));
            }
        });
    }
}

TEST_F(SaveFilesTest, GroupsOfWritesCanBeNested) {
    PlayedDevice device = Start();
    auto& files = Single<SaveFiles>();
    EXPECT_TRUE(files.WriteTogether([&] {
        files.Write("price", "1");
        EXPECT_TRUE(files.WriteTogether([&] { files.Write("reward", "1"); }));
        EXPECT_FALSE(fs::exists(File("price.es3")));
    }));
    EXPECT_TRUE(fs::exists(File("price.es3")) && fs::exists(File("reward.es3")));
}

TEST_F(SaveFilesTest, AGroupOfWritesCountsAsAWholeOrNotAtAll) {
    Random random(7);
    for (int kill = 0; kill < 40; ++kill) {
        pid_t game = StartToWriteTogether(*this);
        while (!fs::exists(File("0.es3"))) usleep(100);
        usleep(static_cast<useconds_t>(random.Range(0, 10000)));
        ::kill(game, SIGKILL);
        waitpid(game, nullptr, 0);

        PlayedDevice device = Start();
        std::map<std::string, std::string> texts;
        for (int name = 0; name < 10; ++name) {
            Single<SaveFiles>().Read(std::to_string(name), [&](const std::string& text, bool) {
                texts[std::to_string(name)] = text;
            });
        }
        bool isNinthGone = std::stoi(texts["0"]) % 2 == 0;
        ASSERT_EQ(texts.size(), isNinthGone ? 9 : 10);
        for (const auto& [name, text] : texts) ASSERT_EQ(text, texts["0"]) << name;
    }
}

}
