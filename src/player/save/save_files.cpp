#include "player/save/save_files.h"

#include <unistd.h>

#include <filesystem>

#include "base/game.h"
#include "base/log.h"
#include "engine/folders.h"
#include "engine/preferences.h"

namespace {

// The preference "save_password" replaces the default password. Files with another password cannot be read.
std::string Password() {
    std::string chosen = Single<Preferences>().Get("save_password");
    return chosen.empty() ? "velor5870" : chosen;
}

// Turns every error of `work` into a SaveOutOfReach. This adds the path, so it is removed from the message
// first.
template <class Work>
auto Reach(const std::string& path, Work work) {
    try {
        return work();
    } catch (const std::exception& error) {
        std::string problem = error.what();
        if (problem.starts_with(path + ": ")) problem.erase(0, path.size() + 2);
        throw SaveOutOfReach(SaveOutOfReach::UNREADABLE, path, problem);
    }
}

bool Move(const std::string& from, const std::string& to) { return rename(from.c_str(), to.c_str()) == 0; }

}

SaveOutOfReach::SaveOutOfReach(const char* textKey, const std::string& path, std::string problem)
    : std::runtime_error(path + ": " + problem),
      textKey(textKey),
      fileName(std::filesystem::path(path).filename()),
      problem(std::move(problem)) {}

SaveFiles::SaveFiles()
    : _folder(Single<Folders>().data + "/save"), _cipher(Password()), _filesTogether(_folder + "/next.json") {
    Reach(_folder + "/next.json", [this] { _filesTogether.Finish(); });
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
    bool isFirst = _unwritten.empty();
    try {
        if (isFirst) WriteNow(name, text);
    } catch (const std::exception&) {
        _unwritten[name] = text;
        throw;
    }
    if (isFirst) return;
    _unwritten[name] = text;
    if (!WriteAgain()) throw std::runtime_error("there is still no room");
}

void SaveFiles::WriteNow(const std::string& name, std::string_view text) {
    std::string file = _cipher.Encrypt(text);
    std::scoped_lock lock(_mutex);
    // The file on the disk is whole. It is kept until the new one is safe too.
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
    Copy newest = ReadCopy(PathOf(name), take);
    if (newest == Copy::Taken) {
        if (access(SafePathOf(name).c_str(), F_OK) == 0) MarkUnforced(name);  // not forced by an earlier run
        return true;
    }
    Copy safe = ReadCopy(SafePathOf(name), take);
    if (safe == Copy::Taken) {
        Move(SafePathOf(name), PathOf(name));
        return true;
    }
    if (newest == Copy::Damaged || safe == Copy::Damaged) _lost.insert(name);
    return false;
}

SaveFiles::Copy SaveFiles::ReadCopy(const std::string& path, const Take& take) {
    std::optional<std::string> file = Reach(path, [&] { return ReadFileIfThere(path); });
    if (!file) return Copy::Missing;
    bool isEncrypted = SaveCipher::IsEncrypted(*file);
    bool isOpen = !isEncrypted;
    try {
        std::string text = isEncrypted ? _cipher.Decrypt(*file) : *file;
        isOpen = true;
        take(text, isEncrypted);
        return Copy::Taken;
    } catch (const SaveOutOfReach&) {
        throw;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("[LOAD FROM DEVICE] Error={}: {}", path, error.what()));
    }
    if (!isOpen && !CanOpenOthers(path)) {
        throw SaveOutOfReach(SaveOutOfReach::OTHER_PASSWORD, path, "does not open, like all others");
    }
    MoveAside(path);
    return Copy::Damaged;
}

// True if another file opens, or if there is no other. If none opens, the password is wrong, not the files.
bool SaveFiles::CanOpenOthers(const std::string& path) const {
    bool isAlone = true;
    for (const auto& entry : std::filesystem::directory_iterator(_folder)) {
        std::string other = entry.path();
        if (other == path || !(other.ends_with(".es3") || other.ends_with(".safe"))) continue;
        std::optional<std::string> file = ReadFileIfThere(other);
        if (!file || !SaveCipher::IsEncrypted(*file)) continue;
        isAlone = false;
        try {
            _cipher.Decrypt(*file);
            return true;
        } catch (const std::exception&) {
        }
    }
    return isAlone;
}

void SaveFiles::Remove(const std::string& name) {
    if (_together) {
        (*_together)[name].reset();
        return;
    }
    _unwritten.erase(name);
    std::scoped_lock lock(_mutex);
    _unforced.erase(name);
    // Removes the older copy first: alone, it would count as the newest.
    std::filesystem::remove(SafePathOf(name));
    std::filesystem::remove(PathOf(name));
}

bool SaveFiles::WriteTogether(const std::function<void()>& work) {
    if (_together) return Guarded(work);  // joins the outer WriteTogether()
    _together.emplace();
    bool isDone = Guarded(work);
    Texts texts = std::move(*_together);
    _together.reset();
    if (!isDone) return false;
    texts.merge(_unwritten);
    _unwritten = std::move(texts);
    bool isWritten = WriteAgain();
    if (!isWritten) LogHelper::LogError("[SAVE TO DEVICE] There is no room for a whole save");
    return isWritten;
}

bool SaveFiles::WriteAgain() {
    if (_unwritten.empty() || _isClosed) return true;
    FilesTogether::Changes changes;
    for (const auto& [name, text] : _unwritten) {
        changes[name + ".es3.safe"] = std::nullopt;  // alone, it would count as the newest
        auto& file = changes[name + ".es3"];
        if (text) file = _cipher.Encrypt(*text);
    }
    std::scoped_lock lock(_mutex);
    try {
        _filesTogether.Change(changes);
    } catch (const std::exception&) {
        return false;  // the first attempt has logged the reason
    }
    for (const auto& written : _unwritten) _unforced.erase(written.first);
    _unwritten.clear();
    return true;
}

void SaveFiles::ForceToDisk() {
    WriteAgain();
    Unforced files;
    {
        std::scoped_lock lock(_mutex);
        files = _unforced;
    }
    Force(files);  // even without files: a removed file must not come back
}

void SaveFiles::Force(const Unforced& files) {
    std::vector<Unforced::value_type> forced;
    for (const auto& file : files) {
        if (::ForceToDisk(PathOf(file.first))) forced.push_back(file);
    }
    if (!::ForceToDisk(_folder)) return;
    std::scoped_lock lock(_mutex);
    for (const auto& [name, number] : forced) {
        auto known = _unforced.find(name);
        // A file that was written again in the meantime waits for the next round.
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
