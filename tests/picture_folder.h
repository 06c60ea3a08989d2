#pragma once
#include <filesystem>

#include "base/std.h"

// Returns build/pictures, which is found from the place of this program, unless PICTURE_FOLDER is set.
inline std::filesystem::path PictureFolder() {
    const char* wish = std::getenv("PICTURE_FOLDER");
    std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
    std::filesystem::path folder =
        wish ? wish : program.parent_path().parent_path().parent_path() / "pictures";
    std::filesystem::create_directories(folder);
    return folder;
}
