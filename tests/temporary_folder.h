#pragma once
#include <filesystem>
#include <fstream>

#include "base/std.h"

// A new folder, which is removed together with this object.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "tumblepack-XXXXXX").string();
        path = mkdtemp(name.data());
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }

    void Write(const std::string& file, std::string_view text) const {
        std::filesystem::path full = std::filesystem::path(path) / file;
        std::filesystem::create_directories(full.parent_path());
        std::ofstream(full, std::ios::binary) << text;
    }

    std::string path;
};

// A folder that outlives the game of a test, if this is the first base of the test.
struct HasFolder {
    TemporaryFolder folder;
};
