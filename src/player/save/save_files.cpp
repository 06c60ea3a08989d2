#include "player/save/save_files.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>

#include "base/game.h"
#include "base/log.h"
#include "engine/folders.h"
#include "engine/preferences.h"

namespace {

// The preference "save_password" replaces it; files written with another one cannot be read.
std::string Password() {
    std::string chosen = Single<Preferences>().Get("save_password");
    return chosen.empty() ? "velor5870" : chosen;
}

bool ForceFile(const std::string& path) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    bool isForced = fsync(file) == 0;
    close(file);
    return isForced;
}

// A folder that cannot be looked into holds nothing for us.
bool Exists(const std::string& path) {
    std::error_code ignored;
    return std::filesystem::exists(path, ignored);
}

bool Move(const std::string& from, const std::string& to) { return rename(from.c_str(), to.c_str()) == 0; }

void MoveAside(const std::string& path) {
    std::string aside;
    for (int number = 1; aside.empty() || Exists(aside); ++number) {
        aside = fmt::format("{}.damaged-{}", path, number);
    }
    Move(path, aside);
}

}

SaveFiles::SaveFiles() : _folder(Single<Folders>().data + "/save"), _cipher(Password()) {
    if (!Exists(NextListPath())) return;
    // An earlier run ended before it had moved all that it wrote together.
    Guarded([&] { TakeNext(*ParseJson(ReadFile(NextListPath())).As<ValueMap>()); });
}

SaveFiles::~SaveFiles() {
    {
        std::scoped_lock lock(_mutex);
        _isEnding = true;
    }
    _changed.notify_all();
    if (_worker.joinable()) _worker.join();
    ForceToDisk();
}

void SaveFiles::Write(const std::string& name, std::string_view text) {
    if (_isClosed) return;
    if (_together) {
        (*_together)[name] = text;
        return;
    }
    std::string file = _cipher.Encrypt(text);
    std::scoped_lock lock(_mutex);
    // The file on the disk is whole: it stays until the new one is, too.
    bool isMoved = !_unforced.contains(name) && Move(PathOf(name), SafePathOf(name));
    try {
        WriteFileSafely(PathOf(name), file);
    } catch (const std::exception&) {
        if (isMoved) Move(SafePathOf(name), PathOf(name));
        throw;
    }
    MarkUnforced(name);
}

void SaveFiles::MarkUnforced(const std::string& name) {
    _unforced[name] = ++_writeCount;
    if (!_worker.joinable()) _worker = std::thread([this] { Work(); });
    _changed.notify_all();
}

bool SaveFiles::Read(const std::string& name, const Take& take) {
    std::scoped_lock lock(_mutex);
    bool hasSafe = Exists(SafePathOf(name));
    bool hasAny = hasSafe || Exists(PathOf(name));
    if (ReadCopy(PathOf(name), take)) {
        if (hasSafe) MarkUnforced(name);  // an earlier run ended before it was forced
        return true;
    }
    if (hasSafe && ReadCopy(SafePathOf(name), take)) {
        Move(SafePathOf(name), PathOf(name));
        return true;
    }
    if (hasAny) _lost.insert(name);
    return false;
}

bool SaveFiles::ReadCopy(const std::string& path, const Take& take) {
    if (!Exists(path)) return false;
    try {
        std::string file = ReadFile(path);
        bool isEncrypted = SaveCipher::IsEncrypted(file);
        take(isEncrypted ? _cipher.Decrypt(file) : file, isEncrypted);
        return true;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("[LOAD FROM DEVICE] Error={}: {}", path, error.what()));
        MoveAside(path);
        return false;
    }
}

void SaveFiles::Remove(const std::string& name) {
    if (_together) {
        (*_together)[name].clear();
        return;
    }
    std::scoped_lock lock(_mutex);
    _unforced.erase(name);
    // The older copy first: alone it would be taken for the newest.
    std::filesystem::remove(SafePathOf(name));
    std::filesystem::remove(PathOf(name));
}

bool SaveFiles::WriteTogether(const std::function<void()>& work) {
    _together.emplace();
    bool isDone = Guarded(work);
    Together files = std::move(*_together);
    _together.reset();
    if (!isDone) return false;
    std::scoped_lock lock(_mutex);
    ValueMap list;
    if (Guarded([&] { list = PrepareNext(files); })) {
        TakeNext(list);
        return true;
    }
    for (const auto& file : files) unlink(NextPathOf(file.first).c_str());
    return false;
}

// The new files wait beside the old ones. They count from the moment at which their list is on the disk.
ValueMap SaveFiles::PrepareNext(const Together& files) {
    ValueMap list;
    for (const auto& [name, text] : files) {
        list.Append(name, !text.empty());
        if (text.empty()) continue;
        WriteFileSafely(NextPathOf(name), _cipher.Encrypt(text));
        if (!ForceFile(NextPathOf(name))) throw std::runtime_error(name + " cannot be forced to the disk");
    }
    WriteFileSafely(NextListPath(), WriteJson(list), true);
    return list;
}

// Only moves and removes, which needs no room. May end halfway and begin again.
void SaveFiles::TakeNext(const ValueMap& list) {
    for (const auto& [name, isThere] : list) {
        _unforced.erase(name);
        unlink(SafePathOf(name).c_str());
        if (isThere == Value(true)) {
            Move(NextPathOf(name), PathOf(name));
        } else {
            unlink(PathOf(name).c_str());
        }
    }
    ForceFile(_folder);
    unlink(NextListPath().c_str());
    ForceFile(_folder);
}

void SaveFiles::ForceToDisk() {
    Unforced files;
    {
        std::scoped_lock lock(_mutex);
        files = _unforced;
    }
    Force(files);  // even without any: a removed file must not come back
}

void SaveFiles::Force(const Unforced& files) {
    std::vector<Unforced::value_type> forced;
    for (const auto& file : files) {
        if (ForceFile(PathOf(file.first))) forced.push_back(file);
    }
    if (!ForceFile(_folder)) return;
    std::scoped_lock lock(_mutex);
    for (const auto& [name, number] : forced) {
        auto known = _unforced.find(name);
        // One that was written again meanwhile waits for the next round.
        if (known == _unforced.end() || known->second != number) continue;
        unlink(SafePathOf(name).c_str());
        _unforced.erase(known);
    }
}

void SaveFiles::Work() {
    std::unique_lock lock(_mutex);
    while (!_isEnding) {
        _changed.wait(lock, [&] { return _isEnding || !_unforced.empty(); });
        _changed.wait_for(lock, std::chrono::duration<double>(LONGEST_UNFORCED), [&] { return _isEnding; });
        if (_isEnding) return;
        Unforced files = _unforced;
        lock.unlock();
        Force(files);
        lock.lock();
    }
}
