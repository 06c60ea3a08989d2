#include "platform/crash_reports.h"

#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "base/game.h"
#include "engine/folders.h"

namespace {

// Everything is prepared before a crash, because a signal handler must not allocate memory.
struct Watched {
    int signal;
    struct sigaction previous;
};
Watched watched[] = {{SIGSEGV, {}}, {SIGABRT, {}}, {SIGFPE, {}}, {SIGILL, {}}, {SIGBUS, {}}};
char reportPath[4096];
int watchers = 0;  // games that want reports

void StopWatching() {
    for (const Watched& entry : watched) sigaction(entry.signal, &entry.previous, nullptr);
}

void WriteReport(int signal) {
    int file = open(reportPath, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file >= 0) {
        void* frames[64];
        backtrace_symbols_fd(frames, backtrace(frames, 64), file);
        close(file);
    }
    // Restores the previous handlers: the game ends as it would without this one, once this returns.
    StopWatching();
    raise(signal);
}

}

CrashReports::~CrashReports() { CrashReports::SetCollectionEnabled(false); }

void CrashReports::SetCollectionEnabled(bool isEnabled) {
    if (isEnabled == _isEnabled) return;
    if (!isEnabled) {
        _isEnabled = false;
        if (--watchers == 0) StopWatching();
        return;
    }
    const std::string& folder = Single<Folders>().data;
    std::filesystem::create_directories(folder);
    std::string path = folder + "/crash.txt";
    if (path.size() >= sizeof(reportPath))
        throw std::runtime_error("no crash reports: the data folder's name is too long");
    path.copy(reportPath, path.size());
    reportPath[path.size()] = 0;
    void* first;
    backtrace(&first, 1);  // the first call loads a library

    _isEnabled = true;
    if (watchers++ > 0) return;
    struct sigaction action{};
    action.sa_handler = WriteReport;
    for (Watched& entry : watched) sigaction(entry.signal, &action, &entry.previous);
}
