#include "tests/disk_moments.h"

#include <fcntl.h>
#include <unistd.h>

#include "base/random.h"

namespace {

thread_local DiskMoments* recording = nullptr;

}

DiskMoments::DiskMoments(std::string folder) : _folder(std::move(folder)) { recording = this; }
DiskMoments::~DiskMoments() { Stop(); }

void DiskMoments::Stop() {
    if (recording == this) recording = nullptr;
}

void DiskMoments::Take() {
    // Copying the folder must not start further copies.
    DiskMoments* paused = std::exchange(recording, nullptr);
    std::error_code error;
    do {  // the thread that forces files to the disk may have removed one meanwhile
        auto copy = std::make_unique<TemporaryFolder>();
        std::filesystem::copy(_folder, copy->path, std::filesystem::copy_options::recursive, error);
        if (!error) _moments.push_back(std::move(copy));
    } while (error == std::errc::no_such_file_or_directory);
    recording = paused;
}

std::vector<std::string> DiskMoments::Choose(int count) const {
    Random random(1);
    std::vector<std::string> folders;
    while (--count > 0) {
        folders.push_back(_moments[random.Range(0, static_cast<int>(_moments.size()))]->path);
    }
    folders.push_back(_moments.back()->path);
    return folders;
}

int DiskMoments::KillsOr(int otherwise) {
    const char* kills = std::getenv("KILLS");
    return kills ? std::atoi(kills) : otherwise;
}

void DiskMoments::OnChange(const char* path) {
    if (recording && std::string_view(path).starts_with(recording->_folder + "/save/")) recording->Take();
}

// These replace the functions of the C library.
extern "C" int rename(const char* from, const char* to) noexcept {
    DiskMoments::OnChange(to);
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" int unlink(const char* path) noexcept {
    DiskMoments::OnChange(path);
    return unlinkat(AT_FDCWD, path, 0);
}
