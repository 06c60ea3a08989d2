#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <csignal>
#include <thread>

#include "app/start/data_lock.h"
#include "base/game.h"
#include "engine/folders.h"
#include "player/save/save_files.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace {

// Starts the program itself, with its own data folder and without a display.
class Program : public testing::Test {
public:
    // Kills the program if it is still running.
    ~Program() override {
        if (_id > 0) End(SIGKILL);
    }

    std::string DataFolder() const { return _folder.path + "/data"; }

    // `settings` are arguments of `env`, which starts the program.
    void Start(std::vector<std::string> options, std::vector<std::string> settings = {}) {
        std::vector<std::string> words{"env"};
        std::ranges::move(settings, std::back_inserter(words));
        words.push_back("TUMBLEPACK_DATA=" + DataFolder());
        words.push_back(GAME_PROGRAM);
        std::ranges::move(options, std::back_inserter(words));
        std::vector<char*> arguments;
        for (std::string& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, OutputFile().c_str(),
                                         O_WRONLY | O_CREAT | O_TRUNC, 0600);
        posix_spawn_file_actions_adddup2(&files, STDOUT_FILENO, STDERR_FILENO);
        ASSERT_EQ(posix_spawnp(&_id, "env", &files, nullptr, arguments.data(), environ), 0);
        posix_spawn_file_actions_destroy(&files);
    }
    // Waits until the program has ended, after sending `signal` if it is not 0. Returns the exit code, or
    // minus the signal that has ended the program.
    int End(int signal = 0) {
        if (signal != 0) kill(_id, signal);
        int status = 0;
        waitpid(std::exchange(_id, 0), &status, 0);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -WTERMSIG(status);
    }
    // Returns everything that the program has printed, its log included.
    std::string Output() const { return ReadFile(OutputFile()); }

    // Returns whether the save contains a battle that the player can continue.
    bool IsBattleSaved() const {
        Game game;
        Single<Folders>().data = DataFolder();
        bool isSaved = false;
        SaveFiles().Read("player_campaign", [&](const std::string& text, bool) {
            isSaved = text.find(R"("CampaginPlayCurrent":{)") != text.npos;
        });
        return isSaved;
    }

private:
    std::string OutputFile() const { return _folder.path + "/output"; }

    TemporaryFolder _folder;
    pid_t _id = 0;
};

TEST_F(Program, ANewPlayerReachesTheFirstBattleAndContinuesItLater) {
    Start({});
    for (int waits = 0; waits < 1200 && !IsBattleSaved(); ++waits)
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_TRUE(IsBattleSaved());
    EXPECT_EQ(End(SIGTERM), 0);
    EXPECT_EQ(Output(), "");

    Start({"--frames", "200"});
    EXPECT_EQ(End(), 0);
    EXPECT_EQ(Output(), "shown\n");
    EXPECT_TRUE(IsBattleSaved());
    std::string events = ReadFile(DataFolder() + "/attribution.txt");
    EXPECT_EQ(events.find("first_open"), events.rfind("first_open")) << "taken for another player";
}

TEST_F(Program, ASecondStartSaysThatTheGameIsRunning) {
    DataLock running(DataFolder());
    Start({}, {"-u", "DISPLAY", "-u", "WAYLAND_DISPLAY"});  // with a display, it waits for a click
    EXPECT_EQ(End(), 1);
    EXPECT_THAT(Output(), testing::HasSubstr("The game is running already."));
}

TEST_F(Program, PrintsHelpAndNamesWrongOptionsAndAMissingDisplay) {
    struct Case {
        std::vector<std::string> options, settings;
        int exitCode;
        std::string says;
    };
    std::vector<std::string> noDisplay;
    for (const char* name : {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY"})
        noDisplay.insert(noDisplay.end(), {"-u", name});
    const Case cases[] = {
        {{"--help"}, {}, 0, "Your saves are in " + DataFolder()},
        {{"--help"}, {}, 0, R"({"cloud_folder": ")"},
        {{"--halp"}, {}, 2, "The option --halp is not valid"},
        {{"--frames", "many"}, {}, 2, "The option --frames is not valid"},
        {{}, noDisplay, 1, "There is no display"},
    };
    for (const Case& start : cases) {
        Start(start.options, start.settings);
        EXPECT_EQ(End(), start.exitCode) << start.says;
        EXPECT_THAT(Output(), testing::HasSubstr(start.says));
    }
}

}
