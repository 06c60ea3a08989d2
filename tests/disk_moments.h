#pragma once
#include "tests/temporary_folder.h"

// Records what the disk would hold if the game were killed: copies the game's folder before each file of the
// save is replaced or removed. Only changes by the thread that has created this object are recorded.
class DiskMoments {
public:
    explicit DiskMoments(std::string folder);
    ~DiskMoments();
    DiskMoments(const DiskMoments&) = delete;

    void Take();  // copies the folder now, too
    void Stop();  // later changes are not recorded
    const std::vector<std::unique_ptr<TemporaryFolder>>& All() const { return _moments; }
    // Returns `count` copies: a random choice, and always the latest one.
    std::vector<std::string> Choose(int count) const;
    // Returns how many kills a test tries: KILLS if it is set (KILLS=50 ./test NAME), else `otherwise`.
    static int KillsOr(int otherwise);

    static void OnChange(const char* path);

private:
    std::string _folder;
    std::vector<std::unique_ptr<TemporaryFolder>> _moments;
};
