#pragma once
#include "base/std.h"

// Where the game finds what ships with it and keeps what it writes.
struct Folders {
    Folders();

    std::string assets;   // tables, templates, texts, written by hand
    std::string content;  // pictures, letters, sounds, made by the build
    std::string data;     // the player's own files; made when first written to
};

// Throws std::runtime_error naming a file that cannot be read.
std::string ReadFile(const std::string& path);

// Replaces a file in one step: whoever reads it finds the old text or the new one, never a part. With
// `toDisk` it returns only when the text is safe from a power cut. Throws std::runtime_error and keeps the
// old file.
void WriteFileSafely(const std::string& path, std::string_view text, bool toDisk = false);
