#pragma once

#include <filesystem>
#include <vector>

#include "tools/art/bake.h"
#include "tools/art/letters.h"

struct SheetPicture {
    const Shape* shape;
    const Cutout* cutout;
};

// Draws one PNG for each atlas, with all its pictures and their names.
void WriteSheets(const std::filesystem::path& folder, const std::vector<SheetPicture>& pictures,
                 const Letters& font);
