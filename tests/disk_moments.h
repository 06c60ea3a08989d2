#pragma once
#include "tests/temporary_folder.h"

// What a game that is killed would leave: copies of its folder, taken before each file of its save is
// replaced or removed. The thread that records is the one that is watched.
class DiskMoments {
public:
    explicit DiskMoments(std::string folder);
    ~DiskMoments();
    DiskMoments(const DiskMoments&) = delete;

    void Take();  // also now
    void Stop();  // what is written from now on leaves no copies
    const std::vector<std::unique_ptr<TemporaryFolder>>& All() const { return _moments; }
    // Some of them, and the last one.
    std::vector<std::string> Choose(int count) const;
    // How many kills a test tries: KILLS=50 ./test NAME tries more.
    static int KillsOr(int otherwise);

    static void OnChange(const char* path);

private:
    std::string _folder;
    std::vector<std::unique_ptr<TemporaryFolder>> _moments;
};
