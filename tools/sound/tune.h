#pragma once
#include <string>
#include <vector>

#include "lines.h"

// Times are in eighth notes.
struct Note {
    double start = 0, length = 0;
    int pitch = 0;
    double force = 1;  // 1 is a plain note at full strength
    bool isMelody = false;
};

// Returns how many letters of the scale a key like "D" or "Cm" raises, in the order "FCGDAEB"; below 0 it
// lowers them.
int SharpsOf(std::string key);

// Reads tunes in the letters that folk musicians write: "c2 ^d e'3/2 z [ce]4 | ...".
class TuneReader {
public:
    TuneReader(int sharps, double barLength) : _sharps(sharps), _barLength(barLength) {}

    void Read(const Line& line);

    const std::vector<Note>& Notes() const { return _notes; }
    double Length() const { return _time; }

private:
    void CloseBar(const Line& line) const;
    void ReadNote(const Line& line);
    void ReadGrace(const Line& line);
    void Add(int pitch, double length);
    int ReadPitch(const Line& line);
    double ReadLength();
    int ReadCount();

    int _sharps;
    double _barLength;
    std::vector<Note> _notes;
    double _time = 0;
    bool _tied = false;
    std::string _text;  // the word that is being read
    size_t _at = 0;
};
