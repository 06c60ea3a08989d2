#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

#include "tools/art/icon_set.h"

// The colour of every outline.
inline constexpr uint32_t inkColour = 0xFF2B1B3D;

// An icon as SVG, in the style of the game.
struct Look {
    std::string svg;
    bool outline = false;  // the outline must still be drawn around its silhouette
};

// Composes icons; see IconSource for the recipes.
class LookMaker {
public:
    explicit LookMaker(const std::filesystem::path& packages);

    // Callable from any thread. Throws on an unknown recipe.
    Look Compose(const std::string& recipe);

private:
    // The name may begin with "g:" where only silhouettes are allowed.
    std::string Silhouette(std::string_view name);

    std::filesystem::path _packages;
    IconSet _emoji, _silhouettes;
};
