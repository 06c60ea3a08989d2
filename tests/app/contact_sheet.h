#pragma once
#include "base/std.h"

struct SheetPicture {
    std::string name;
    std::string file;  // pictures without their file are left out
};

// Draws all pictures side by side at half size, with their names.
void DrawContactSheet(const std::vector<SheetPicture>& pictures, const std::string& file);

// Joins pictures of equal size side by side in one small JPEG file.
void JoinPictures(const std::vector<std::string>& pictures, const std::string& jpegFile);
