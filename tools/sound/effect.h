#pragma once
#include "sound.h"

// Plays a recipe: one layer a line, a source followed by its settings (assets/sound/README.md). Gives one
// sound for each of its steps.
std::vector<Sound> PlayEffect(const std::filesystem::path& recipe);
