#pragma once
#include "base/std.h"

// Changes and removes several files in one step: even after a full disk or a power cut, either all changes
// are there or none.
//
// The new texts are first written beside the old files, under temporary names. The changes count from the
// moment when the list of them is on the disk. After that files are only renamed, which needs no free space.
class FilesTogether {
public:
    // The new text by path, relative to the folder of the list. Without a text the file is removed.
    using Changes = std::map<std::string, std::optional<std::string>>;

    // `list` is the path of the list file. Its name marks the temporary files, so several games that share a
    // folder need a list each.
    explicit FilesTogether(const std::string& list);

    // Returns once all changes are safe from a power cut. Throws std::runtime_error if there is no room; then
    // nothing has changed.
    void Change(const Changes& changes) const;
    // Completes the changes of a run that was interrupted. Call it before these files are read or written.
    void Finish() const;

private:
    std::string PathOf(const std::string& file) const { return _folder + "/" + file; }
    std::string WaitingPathOf(const std::string& file) const { return PathOf(file) + "." + _mark; }
    void Prepare(const Changes& changes) const;
    void Take(const std::string& file, bool isThere) const;
    template <class Files>
    void ForceFolders(const Files& files) const;

    std::string _list;
    std::string _folder;
    std::string _mark;
};
