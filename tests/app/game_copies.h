#pragma once
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "tests/temporary_folder.h"

// Tries several things from the same moment of a game: each one runs in a copy of the running process. A copy
// has its own files, so the game must keep its files in FOLDER.
class GameCopies {
public:
    static constexpr const char* FOLDER = "player";

    GameCopies() { std::filesystem::current_path(_folder.path); }
    ~GameCopies() { std::filesystem::current_path(_before); }
    GameCopies(const GameCopies&) = delete;

    // Runs `call` in a copy, which then ends. Returns the result, or how the copy has crashed.
    template <class Call>
    std::string Try(Call call) const {
        std::string result = TryOnce(call);
        // If another thread held a lock when the process was copied, the copy waits for it forever.
        return result == TimedOut() ? TryOnce(call) : result;
    }

private:
    static std::string TimedOut() { return fmt::format("ended by signal {}", SIGALRM); }

    template <class Call>
    std::string TryOnce(Call& call) const {
        std::array<int, 2> pipe{};
        if (::pipe(pipe.data()) != 0) throw std::runtime_error("no pipe");
        pid_t copy = fork();
        if (copy == 0) Live(call, pipe[1]);
        close(pipe[1]);
        std::string text;
        std::array<char, 4096> part;
        for (ssize_t count = 0; (count = read(pipe[0], part.data(), part.size())) > 0;) {
            text.append(part.data(), static_cast<size_t>(count));
        }
        close(pipe[0]);
        int status = 0;
        waitpid(copy, &status, 0);
        std::filesystem::remove_all(fmt::format("{}/copy-{}", _folder.path, copy));
        if (WIFSIGNALED(status)) return fmt::format("ended by signal {}", WTERMSIG(status));
        return status == 0 ? text : fmt::format("ended with {}", WEXITSTATUS(status));
    }

    // `noexcept`: an exception must end the copy. Otherwise the copy would run the remaining tests, too.
    template <class Call>
    [[noreturn]] void Live(Call& call, int answer) const noexcept {
        constexpr unsigned longest = 60;  // seconds
        alarm(longest);
        std::string folder = fmt::format("{}/copy-{}", _folder.path, getpid());
        std::filesystem::create_directories(folder);
        std::filesystem::copy(FOLDER, folder + "/" + FOLDER, std::filesystem::copy_options::recursive);
        std::filesystem::current_path(folder);
        std::string text = call();
        // Ends without destructors: threads and windows belong to the original game.
        _exit(write(answer, text.data(), text.size()) == static_cast<ssize_t>(text.size()) ? 0 : 1);
    }

    TemporaryFolder _folder;
    std::filesystem::path _before = std::filesystem::current_path();
};
