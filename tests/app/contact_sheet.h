#pragma once
#include "base/std.h"

struct SheetPicture {
    std::string name;
    std::string file;  // left out when it does not exist
};

// All of them side by side in half their size, with their names.
void DrawContactSheet(const std::vector<SheetPicture>& pictures, const std::string& file);
