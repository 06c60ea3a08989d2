#pragma once
#include "core/sound/audio_utils.h"
#include "engine/object.h"

// Ends the music of a battle and plays the jingle of its result. If `window` is still open afterwards, the
// music of the home begins.
void PlayResultMusic(Component& window, AudioClipName jingle);
