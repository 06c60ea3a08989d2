#pragma once
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "tests/temporary_folder.h"

// Tries things out in copies of the running game: a moment is reached once, and each thing begins there anew.
// A copy has its own files, so the game must keep its own in FOLDER.
class GameCopies {
public:
    static constexpr const char* FOLDER = "player";

    GameCopies() { std::filesystem::current_path(_folder.path); }
    ~GameCopies() { std::filesystem::current_path(_before); }
    GameCopies(const GameCopies&) = delete;

    // Gives what `call` returns in a copy, which ends then, or how the copy ended before.
    template <class Call>
    std::string Try(Call call) const {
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

private:
    // Ends also with what `call` throws, or there would be two programs that go on with the tests.
    template <class Call>
    [[noreturn]] void Live(Call& call, int answer) const noexcept {
        constexpr unsigned longest = 120;  // seconds
        alarm(longest);
        std::string folder = fmt::format("{}/copy-{}", _folder.path, getpid());
        std::filesystem::create_directories(folder);
        std::filesystem::copy(FOLDER, folder + "/" + FOLDER, std::filesystem::copy_options::recursive);
        std::filesystem::current_path(folder);
        std::string text = call();
        // Threads and windows belong to the game that goes on: nothing is cleared away.
        _exit(write(answer, text.data(), text.size()) == static_cast<ssize_t>(text.size()) ? 0 : 1);
    }

    TemporaryFolder _folder;
    std::filesystem::path _before = std::filesystem::current_path();
};
