#pragma once
#include "score.h"
#include "sound.h"

// Plays a score through a sound font, with the small liberties of living players. The end rings on
// into the start, so the piece can go round for hours.
Sound PlayMusic(const Score& score, const std::filesystem::path& font);
