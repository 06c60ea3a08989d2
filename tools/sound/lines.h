#pragma once
#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

// One line of a recipe or score, cut into words, and where it stands. "#" after a space opens a comment.
struct Line {
    std::filesystem::path file;
    int number = 0;
    bool indented = false;
    std::vector<std::string> words;

    std::runtime_error Error(const std::string& message) const;
    double Number(const std::string& word) const;
    const std::string& Word(size_t index) const;
};

// Hands each line that says something to `read`, and tells where it stood when a word made no sense.
void ReadLines(const std::filesystem::path& file, const std::function<void(const Line&)>& read);
std::vector<std::string> Split(const std::string& text, char separator);

// Semitones from C in octave -1 (MIDI), for names like "C4", "F#5" or "Bb3"; std::invalid_argument for
// others.
int PitchOf(const std::string& name);
