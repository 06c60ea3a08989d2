#pragma once
#include <string>
#include <vector>

struct Chord {
    double start = 0, length = 0;  // in eighth notes
    std::string name;
    int root = 0, bass = 0;      // 0 to 11
    std::vector<int> intervals;  // above the root
};

// Reads names like "Em7" or "D/F#". Throws if the name is unknown.
Chord ChordOf(const std::string& name);

// Spreads chords around a pitch, each as close as possible to the one before.
class Hand {
public:
    explicit Hand(int around) : _around(around) {}

    void Take(const Chord& chord);

    // Returns the notes that one word of a figure names. Numbers count from the bass, "a" to "h" are the
    // fingers of the hand, "*" is the whole hand. "," and "'" shift by an octave, "+" joins notes.
    std::vector<int> Play(const std::string& word) const;

private:
    int Finger(size_t index) const;
    int AboveBass(int degree) const;
    double Effort(const std::vector<int>& notes) const;

    int _around;
    Chord _chord;
    std::vector<int> _notes;
};
