#pragma once
#include "sound.h"

// Plays a recipe. Each line is one layer: a source and its settings (assets/sound/README.md). Returns one
// sound for each step of the recipe.
std::vector<Sound> PlayEffect(const std::filesystem::path& recipe);
