#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "tools/art/shape.h"

// The letters of one font at one size, ready to be baked. All numbers are in units.
struct Letters {
    struct Letter {
        char32_t code;
        double advance;
        Shape shape;  // its pen position is at (0, ascent)
    };
    struct Pair {
        char32_t first, second;
        double delta;
    };
    std::string font;
    double size = 0, ascent = 0, descent = 0, lineHeight = 0, inkDrop = 0;
    std::vector<Letter> letters;
    std::vector<Pair> pairs;
};

// Returns every font and size of the game. `packages` contains the folder @expo-google-fonts.
std::vector<Letters> AllLetters(const std::filesystem::path& packages);

// Returns the words in title letters, as an SVG path that fills the width or the height of a box of 512
// units.
std::string TextAsSvg(const std::filesystem::path& packages, std::string_view text);
