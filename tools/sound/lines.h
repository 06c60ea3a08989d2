#pragma once
#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

// One line of a recipe or score: its words, and its place in the file. "#" after a space begins a comment.
struct Line {
    std::filesystem::path file;
    int number = 0;
    bool indented = false;
    std::vector<std::string> words;

    std::runtime_error Error(const std::string& message) const;
    double Number(const std::string& word) const;
    const std::string& Word(size_t index) const;
};

// Calls `read` for each line that contains words. If `read` throws std::invalid_argument, the new error names
// the line.
void ReadLines(const std::filesystem::path& file, const std::function<void(const Line&)>& read);
std::vector<std::string> Split(const std::string& text, char separator);

// Returns the semitones from C in octave -1 (MIDI), for names like "C4", "F#5" or "Bb3". Throws
// std::invalid_argument for others.
int PitchOf(const std::string& name);
