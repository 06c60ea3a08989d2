#pragma once
#include "base/std.h"

struct SheetPicture {
    std::string name;
    std::string file;  // left out when it does not exist
};

// All of them side by side in half their size, with their names.
void DrawContactSheet(const std::vector<SheetPicture>& pictures, const std::string& file);

// Pictures of equal size side by side in a file with strong compression, to be looked at elsewhere.
void JoinPictures(const std::vector<std::string>& pictures, const std::string& jpegFile);
