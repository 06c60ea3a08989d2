#include "engine/device.h"

#include "base/game.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "tests/captured_log.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

// Returns the id that the game gives this machine at its next start.
std::string Start(const std::string& dataFolder, const std::string& machineId) {
    Game game;
    Single<Folders>().data = dataFolder;
    return Device::MakeUniqueId(machineId);
}

TEST(DeviceId, OnlyMachinesWithoutAnIdDrawOne) {
    EXPECT_EQ(Start("/data", "0123abcd\n"), "db180fb628125e9a12479c060e2e06e3")
        << "what every save in the cloud names";
    TemporaryFolder phone, tablet;
    for (const char* empty : {"", "\n"}) {
        std::string id = Start(phone.path, empty);
        EXPECT_EQ(id.size(), 32u);
        EXPECT_EQ(Start(phone.path, empty), id);
        EXPECT_NE(Start(tablet.path, empty), id);
    }
}

TEST(Preferences, ADamagedFileIsKeptUnderAnotherName) {
    TemporaryFolder folder;
    Game game;
    Single<Folders>().data = folder.path;
    folder.Write("preferences.json", R"({"save_password": "mine",)");
    CapturedLog log;
    Single<Preferences>().Set("language", "es");
    Single<Preferences>().Flush();
    EXPECT_EQ(log.lines.size(), 1u);
    EXPECT_EQ(ReadFile(folder.path + "/preferences.json.damaged-1"), R"({"save_password": "mine",)");
    EXPECT_THAT(ReadFile(folder.path + "/preferences.json"), testing::HasSubstr("es"));
}

// As after a start as another user.
TEST(Preferences, AFileThatCannotBeReadIsNotReplaced) {
    TemporaryFolder folder;
    std::string file = folder.path + "/preferences.json";
    std::filesystem::create_symlink(file, file);
    Game game;
    Single<Folders>().data = folder.path;
    CapturedLog log;
    Single<Preferences>().Set("language", "es");
    Single<Preferences>().Flush();
    EXPECT_TRUE(std::filesystem::is_symlink(file));
    EXPECT_EQ(log.lines.size(), 2u);
}

}
