#include "engine/folders.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <sstream>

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

std::string ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error(path + " cannot be read");
    std::ostringstream text;
    text << file.rdbuf();
    return std::move(text).str();
}

namespace {

// A file that is written and closed, or throws and leaves nothing behind.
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

void WriteFileSafely(const std::string& path, std::string_view text, bool toDisk) {
    std::filesystem::path folder = std::filesystem::path(path).parent_path();
    std::error_code ignored;  // opening the file tells what is wrong
    std::filesystem::create_directories(folder, ignored);
    NewFile file(path + ".new");
    file.Write(text);
    if (toDisk) file.Sync();
    file.MoveTo(path);
    if (!toDisk) return;
    // The new name is safe only when its folder is.
    int directory = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (directory < 0) return;
    fsync(directory);
    close(directory);
}
