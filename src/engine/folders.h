#pragma once
#include "base/std.h"

// Where the game finds what ships with it and keeps what it writes.
struct Folders {
    Folders();

    std::string assets;   // tables, templates, texts, written by hand
    std::string content;  // pictures, letters, sounds, made by the build
    std::string data;     // the player's own files; made when first written to
};

// Throws std::runtime_error that names the file and why it cannot be read.
std::string ReadFile(const std::string& path);
// Empty when there is none; one that is there and cannot be read throws, too.
std::optional<std::string> ReadFileIfThere(const std::string& path);
// Gives a file that makes no sense another name, so that nothing overwrites it.
void MoveAside(const std::string& path);

// Replaces a file in one step: whoever reads it finds the old text or the new one, never a part. With
// `toDisk` it returns only when the text is safe from a power cut. Throws std::runtime_error and keeps the
// old file.
void WriteFileSafely(const std::string& path, std::string_view text, bool toDisk = false);

// Returns when what was written to a file, or the names in a folder, are safe from a power cut; false when
// that cannot be had.
bool ForceToDisk(const std::string& path);
