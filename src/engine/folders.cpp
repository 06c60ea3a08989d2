#include "engine/folders.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>

Folders::Folders() : assets(ASSETS_DIR), content(CONTENT_DIR) {
    auto variable = [](const char* name) {
        const char* value = std::getenv(name);
        return std::string(value ? value : "");
    };
    data = variable("TUMBLEPACK_DATA");
    if (!data.empty()) return;
    std::string home = variable("XDG_DATA_HOME");
    data = (home.empty() ? variable("HOME") + "/.local/share" : home) + "/tumblepack";
}

std::optional<std::string> ReadFileIfThere(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0 && (errno == ENOENT || errno == ENOTDIR)) return std::nullopt;
    std::string text;
    std::array<char, 1 << 16> part;
    ssize_t count = file < 0 ? -1 : 1;
    while (count > 0 || (file >= 0 && count < 0 && errno == EINTR)) {
        count = read(file, part.data(), part.size());
        if (count > 0) text.append(part.data(), static_cast<size_t>(count));
    }
    int reason = errno;
    if (file >= 0) close(file);
    if (count < 0) throw std::runtime_error(fmt::format("{}: {}", path, std::strerror(reason)));
    return text;
}

std::string ReadFile(const std::string& path) {
    if (std::optional<std::string> text = ReadFileIfThere(path)) return std::move(*text);
    throw std::runtime_error(path + " is not there");
}

void MoveAside(const std::string& path) {
    std::error_code ignored;
    std::string aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside, ignored); ++number) {
        aside = fmt::format("{}.damaged-{}", path, number);
    }
    rename(path.c_str(), aside.c_str());
}

namespace {

// Writes a new file, and removes it again unless MoveTo() succeeds.
class NewFile {
public:
    explicit NewFile(std::string path) : _path(std::move(path)), _file(open(_path.c_str(), FLAGS, 0600)) {
        if (_file < 0) Fail();
    }
    ~NewFile() {
        if (_file >= 0) close(_file);
        if (!_isKept) unlink(_path.c_str());
    }
    void Write(std::string_view text) {
        while (!text.empty()) {
            ssize_t written = write(_file, text.data(), text.size());
            if (written < 0 && errno == EINTR) continue;
            if (written <= 0) Fail();
            text.remove_prefix(static_cast<size_t>(written));
        }
    }
    void Sync() {
        if (fsync(_file) != 0) Fail();
    }
    void MoveTo(const std::string& path) {
        if (close(std::exchange(_file, -1)) != 0) Fail();
        if (rename(_path.c_str(), path.c_str()) != 0) Fail();
        _isKept = true;
    }

private:
    static constexpr int FLAGS = O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC;
    [[noreturn]] void Fail() const {
        throw std::runtime_error(fmt::format("{} cannot be written: {}", _path, std::strerror(errno)));
    }
    std::string _path;
    int _file;
    bool _isKept = false;
};

}

bool ForceToDisk(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    bool isForced = fsync(file) == 0;
    close(file);
    return isForced;
}

void WriteFileSafely(const std::string& path, std::string_view text, bool toDisk) {
    std::filesystem::path folder = std::filesystem::path(path).parent_path();
    std::error_code ignored;  // opening the file reports what is wrong
    std::filesystem::create_directories(folder, ignored);
    NewFile file(path + ".new");
    file.Write(text);
    if (toDisk) file.Sync();
    file.MoveTo(path);
    if (toDisk) ForceToDisk(folder);  // the new name is safe only once its folder is written
}
