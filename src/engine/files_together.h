#pragma once
#include "base/std.h"

// Replaces and removes files all at once: whatever happens meanwhile, a full disk or a power cut, afterwards
// every one of them is new or none.
//
// The new texts wait beside the old files, under names of their own, and count from the moment at which their
// list is on the disk. From there on only names change, which needs no room.
class FilesTogether {
public:
    // By path, seen from the folder of the list; empty for a file that goes.
    using Changes = std::map<std::string, std::optional<std::string>>;

    // Several games that share a folder need a list each: what waits is named after it.
    explicit FilesTogether(const std::string& list);

    // Returns when all of it is safe from a power cut. Throws std::runtime_error when there is no room: then
    // nothing has changed.
    void Change(const Changes& changes) const;
    // Ends what an interrupted run has begun; before anybody reads or writes one of these files.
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
