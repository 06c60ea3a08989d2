#pragma once
#include "base/std.h"

// The folders that the game reads from and writes to.
struct Folders {
    Folders();

    std::string assets;   // tables, templates, texts, written by hand
    std::string content;  // pictures, letters, sounds, made by the build
    std::string data;     // the player's own files; created when first written to
};

// Throws std::runtime_error with the path and the reason if the file cannot be read.
std::string ReadFile(const std::string& path);
// Returns nothing if the file does not exist. Throws if it exists and cannot be read.
std::optional<std::string> ReadFileIfThere(const std::string& path);
// Renames a damaged file, so that nothing overwrites it.
void MoveAside(const std::string& path);

// Replaces a file in one step: readers find the old or the new text, never a part. With `toDisk` it returns
// once the text is safe from a power cut. If it fails it throws std::runtime_error and keeps the old file.
void WriteFileSafely(const std::string& path, std::string_view text, bool toDisk = false);

// Waits until a file, or the names in a folder, are safe from a power cut. Returns false if that fails.
bool ForceToDisk(const std::string& path);
