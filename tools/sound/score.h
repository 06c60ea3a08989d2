#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "harmony.h"
#include "tune.h"

// One instrument: its sound, its place, and all notes that it plays.
struct Voice {
    std::string name;
    double program = 0, bank = 0;  // of the sound font
    bool drums = false;
    double volume = 80, pan = 0, room = 30;  // per cent; pan from -100 (left) to 100
    double hold = 0.95;                      // share of a note's length that sounds
    double roll = 0;                         // seconds between the notes of a chord
    double breath = 0;                       // how much long notes swell
    double bite = 0;                         // seconds of a slow start that each note skips
    double early = 0;                        // seconds ahead of the beat, for instruments that sound late
    int around = 60;                         // the pitch around which its chords lie
    std::vector<Note> notes;
};

// A piece of music as it is written in assets/sound/music (see the README there).
struct Score {
    double tempo = 120;  // beats per minute
    double barLength = 8, beatLength = 2;
    double length = 0;
    bool loops = true;  // false for a jingle that rings out
    std::vector<Voice> voices;
    std::vector<Chord> chords;

    double Seconds(double eighths) const { return eighths / beatLength * 60 / tempo; }
};

Score ReadScore(const std::filesystem::path& file);

// Prints what a musician would ask about: half steps that clash on a beat, and the range of each voice.
void PrintDoubts(const Score& score);
