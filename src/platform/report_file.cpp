#include "platform/report_file.h"

#include <filesystem>

#include "base/game.h"
#include "engine/folders.h"

void ReportFile::Open() {
    std::filesystem::path path = std::filesystem::path(Single<Folders>().data) / _name;
    std::filesystem::create_directories(path.parent_path());
    if (_file.is_open()) {
        _file.close();
        std::filesystem::rename(path, path.string() + ".old");
    }
    _file.open(path, std::ios::app);
    _file.seekp(0, std::ios::end);
}

void ReportFile::Add(std::string_view what, const ValueMap& values) {
    if (!_file.is_open() || _file.tellp() > MAX_SIZE) Open();
    _file << Single<DeviceClock>().UtcNow().ToText() << ' ' << what;
    if (!values.empty()) _file << ' ' << WriteJson(values);
    _file << '\n' << std::flush;
    if (_file) return;
    _file = {};
    throw std::runtime_error(_name + " cannot be written");
}
