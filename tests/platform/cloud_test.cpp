#include <sys/wait.h>

#include <filesystem>

#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "platform/background_work.h"
#include "platform/cloud_documents.h"
#include "platform/cloud_folder.h"
#include "tests/full_disk.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

namespace fs = std::filesystem;

class CloudTest : public testing::Test {
public:
    CloudTest() { Single<Folders>().data = folder.path + "/data"; }

    static ValueMap Fields(int number) {
        ValueMap fields;
        fields.Set("number", number);
        fields.Set("padding", std::string(200, 'x'));
        return fields;
    }
    static CloudDocument Document(const char* collection) { return {collection, "player"}; }
    static int Read(const char* collection) {
        std::optional<ValueMap> fields = Document(collection).Get().Result();
        return fields ? static_cast<int>(*fields->Find("number")->As<int64_t>()) : 0;
    }
    std::string Documents() const { return folder.path + "/data/cloud/documents"; }
    size_t CountFiles() const {
        return static_cast<size_t>(
            std::ranges::count_if(fs::recursive_directory_iterator(Documents()),
                                  [](const auto& file) { return !file.is_directory(); }));
    }

    TemporaryFolder folder;
    Game game;
    CloudDocuments& documents = Single<CloudDocuments>();
};

TEST_F(CloudTest, DocumentsKeepTheirFieldsAndStayInTheirFolder) {
    ValueMap fields;
    fields.Set("whole", 7);
    fields.Set("real", 7.0);
    fields.Set("never", DateTime());
    fields.Set("list", ValueList{Value(true), Value(), Value("text")});
    // Ids come from players and developers. None of them may lead out of the folder.
    for (const char* id : {"a", "../../escape", "..", "A b/c", ""}) {
        CloudDocument document("players", id);
        if (!*id) {
            EXPECT_THROW(document.Set(fields).Result(), std::invalid_argument);
            continue;
        }
        document.Set(fields).Result();
        EXPECT_EQ(document.Get().Result(), fields);
        document.Delete().Result();
        EXPECT_FALSE(document.Get().Result());
    }
    for (const auto& entry : fs::directory_iterator(folder.path)) EXPECT_EQ(entry.path().filename(), "data");
}

TEST_F(CloudTest, OnlyADocumentThatDoesNotExistCountsAsMissing) {
    Document("moneys").Set(Fields(1)).Result();
    for (const char* damaged : {"", "{", R"({"number": 1)", "[]"}) {
        WriteFileSafely(Documents() + "/moneys/player.json", damaged);
        EXPECT_THROW(Document("moneys").Get().Result(), DamagedDocument) << damaged;
    }
    fs::rename(folder.path + "/data/cloud", folder.path + "/gone");
    EXPECT_THROW(Document("pets").Get().Result(), std::runtime_error);
    EXPECT_THROW(Document("pets").Set(Fields(1)).Result(), std::runtime_error);
    EXPECT_FALSE(fs::exists(folder.path + "/data/cloud"));

    Game other;  // its cloud folder is not mounted yet
    Single<Folders>().data = folder.path + "/other";
    Single<Preferences>().Set("cloud_folder", folder.path + "/disk");
    EXPECT_THROW(Document("pets").Get().Result(), std::runtime_error);
    fs::create_directory(folder.path + "/disk");
    EXPECT_FALSE(Document("pets").Get().Result());
}

TEST_F(CloudTest, AFolderOfTheGamesOwnIsNotShared) {
    EXPECT_FALSE(Single<CloudFolder>().IsShared());
    const std::pair<std::string, bool> places[] = {{folder.path + "/data/../data/copy", false},
                                                   {folder.path + "/data", false},
                                                   {folder.path + "/data-of-all", true},
                                                   {folder.path + "/disk", true}};
    for (const auto& [place, isShared] : places) {
        Single<Preferences>().Set("cloud_folder", place);
        EXPECT_EQ(CloudFolder().IsShared(), isShared) << place;
    }
}

TEST_F(CloudTest, SeveralDocumentsChangeTogether) {
    Document("gears").Set(Fields(1)).Result();
    Document("moneys").Set(Fields(1)).Result();
    CloudDocuments::States changes = {
        {"gears", "player", Fields(2)}, {"moneys", "player", std::nullopt}, {"pets", "player", Fields(2)}};
    {
        FullDisk full;
        EXPECT_THROW(documents.Change(changes).Result(), std::runtime_error);
    }
    EXPECT_FALSE(documents.Change(changes, {{"gears", "player", Fields(7)}}).Result());
    EXPECT_FALSE(documents.Change(changes, {{"pets", "player", Fields(1)}}).Result());
    EXPECT_EQ(Read("gears"), 1);
    EXPECT_EQ(Read("moneys"), 1);
    EXPECT_EQ(Read("pets"), 0);
    EXPECT_EQ(CountFiles(), 2u);
    EXPECT_TRUE(documents.Change(changes, {{"gears", "player", Fields(1)}, {"pets", "player", {}}}).Result());
    EXPECT_EQ(Read("gears"), 2);
    EXPECT_EQ(Read("moneys"), 0);
    EXPECT_EQ(Read("pets"), 2);
}

TEST_F(CloudTest, AnyDeviceCompletesAChangeThatAnotherHasBegun) {
    Document("gears").Set(Fields(1)).Result();
    folder.Write("data/cloud/documents/next-tablet.json",
                 R"({"gears/player.json": true, "pets/player.json": false})");
    folder.Write("data/cloud/documents/gears/player.json.next-tablet", WriteJson(Fields(2)));
    folder.Write("data/cloud/documents/pets/player.json", WriteJson(Fields(1)));
    EXPECT_EQ(Read("pets"), 0);
    EXPECT_EQ(Read("gears"), 2);
    EXPECT_EQ(CountFiles(), 1u);
}

// Both devices count in the same documents. If one of them overwrote a step of the other, the sum would be
// too small.
TEST_F(CloudTest, TwoDevicesAtOnceNeverWriteOverEachOther) {
    constexpr int steps = 15;
    auto count = [&] {
        std::optional<ValueMap> before = Document("gears").Get().Result();
        ValueMap after = Fields(before ? static_cast<int>(*before->Find("number")->As<int64_t>()) + 1 : 1);
        CloudDocuments::States changes = {{"gears", "player", after}, {"moneys", "player", after}};
        return documents.Change(changes, {{"gears", "player", before}}).Result();
    };
    std::array<pid_t, 2> devices;
    for (pid_t& device : devices) {
        device = fork();
        if (device != 0) continue;
        Single<Device>().uniqueId = std::to_string(getpid());
        for (int taken = 0; taken < steps;) Guarded([&] { taken += count(); });
        _exit(0);
    }
    for (pid_t device : devices) waitpid(device, nullptr, 0);
    EXPECT_EQ(Read("gears"), 2 * steps);
    EXPECT_EQ(Read("moneys"), 2 * steps);
}

TEST(BackgroundThread, WorksInOrderAndUntilTheEnd) {
    std::vector<int> done;
    std::vector<std::string> reports;
    {
        Game game;
        BackgroundThread thread;
        auto job = [&](int number) {
            return [&done, number] {
                usleep(1000);
                done.push_back(number);
                if (number == 2) throw std::runtime_error("broken");
                return number;
            };
        };
        Task<int> first = thread.Do(job(1)), second = thread.Do(job(2));
        for (int frame = 0; frame < 5000 && !second.IsDone(); ++frame) {
            usleep(1000);
            Single<TaskLoop>().Step(0, 0);
        }
        EXPECT_EQ(first.Result(), 1);
        EXPECT_THROW(second.Result(), std::runtime_error);
        for (int number : {3, 4}) thread.Do(job(number)).Forget();
    }
    EXPECT_THAT(done, testing::ElementsAre(1, 2, 3, 4));
}

}
