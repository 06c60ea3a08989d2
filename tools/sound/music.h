#pragma once
#include "score.h"
#include "sound.h"

// Plays a score with a sound font and the small liberties of living players. The end rings on into the start,
// so that the piece can repeat for hours.
Sound PlayMusic(const Score& score, const std::filesystem::path& font);
