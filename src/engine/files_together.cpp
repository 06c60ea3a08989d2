#include "engine/files_together.h"

#include <unistd.h>

#include <filesystem>

#include "base/value.h"
#include "engine/folders.h"

FilesTogether::FilesTogether(const std::string& list)
    : _list(list),
      _folder(std::filesystem::path(list).parent_path()),
      _mark(std::filesystem::path(list).stem()) {}

void FilesTogether::Change(const Changes& changes) const {
    try {
        Prepare(changes);
    } catch (const std::exception&) {
        for (const auto& change : changes) unlink(WaitingPathOf(change.first).c_str());
        throw;
    }
    for (const auto& [file, text] : changes) Take(file, text.has_value());
    ForceFolders(changes);
    if (unlink(_list.c_str()) == 0) ForceToDisk(_folder);
}

void FilesTogether::Prepare(const Changes& changes) const {
    ValueMap list;
    for (const auto& [file, text] : changes) {
        list.Append(file, text.has_value());
        if (!text) continue;
        WriteFileSafely(WaitingPathOf(file), *text);
        if (!ForceToDisk(WaitingPathOf(file)))
            throw std::runtime_error(file + " cannot be forced to the disk");
    }
    if (changes.size() < 2) return;  // a single file is renamed in one step
    ForceFolders(changes);
    WriteFileSafely(_list, WriteJson(list), true);
}

void FilesTogether::Finish() const {
    std::optional<std::string> text = ReadFileIfThere(_list);
    if (!text) return;
    Value list;
    try {
        list = ParseJson(*text);
    } catch (const std::exception&) {
    }
    if (!list.As<ValueMap>()) {
        MoveAside(_list);
        return;
    }
    for (const auto& [file, isThere] : *list.As<ValueMap>()) Take(file, isThere == Value(true));
    ForceFolders(*list.As<ValueMap>());
    unlink(_list.c_str());
    ForceToDisk(_folder);
}

// Puts one prepared change in place. If its file is missing, that was done before the interruption.
void FilesTogether::Take(const std::string& file, bool isThere) const {
    std::string path = PathOf(file);
    int result = isThere ? rename(WaitingPathOf(file).c_str(), path.c_str()) : unlink(path.c_str());
    if (result == 0 || errno == ENOENT) return;
    throw std::runtime_error(fmt::format("{}: {}", path, std::strerror(errno)));
}

template <class Files>
void FilesTogether::ForceFolders(const Files& files) const {
    std::set<std::string> folders;
    for (const auto& [file, change] : files)
        folders.insert(std::filesystem::path(PathOf(file)).parent_path());
    for (const std::string& folder : folders) ForceToDisk(folder);
}
