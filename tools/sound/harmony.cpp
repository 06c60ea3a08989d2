#include "harmony.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "lines.h"

namespace {

const std::map<std::string, std::vector<int>> ChordKinds{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},           {"7", {0, 4, 7, 10}},    {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},        {"m6", {0, 3, 7, 9}},    {"sus4", {0, 5, 7}},
    {"sus2", {0, 2, 7}},     {"7sus4", {0, 5, 7, 10}},   {"add9", {0, 2, 4, 7}},  {"madd9", {0, 2, 3, 7}},
    {"dim", {0, 3, 6}},      {"dim7", {0, 3, 6, 9}},     {"m7b5", {0, 3, 6, 10}}, {"aug", {0, 4, 8}},
    {"5", {0, 7}},           {"7b9", {0, 4, 7, 10, 13}},
};

std::vector<int> Spread(const Chord& chord, size_t turn, int base) {
    std::vector<int> notes;
    for (size_t i = 0; i < chord.intervals.size(); i++)
        notes.push_back(base + chord.root + chord.intervals[i] % 12 + (i < turn ? 12 : 0));
    std::ranges::sort(notes);
    return notes;
}

}

Chord ChordOf(const std::string& name) {
    const auto parts = Split(name, '/');
    const size_t rootLength = parts[0].size() > 1 && (parts[0][1] == '#' || parts[0][1] == 'b') ? 2 : 1;
    const auto kind = ChordKinds.find(parts[0].substr(rootLength));
    if (kind == ChordKinds.end()) throw std::invalid_argument("'" + name + "' is no chord");
    Chord chord{.name = name, .intervals = kind->second};
    chord.root = PitchOf(parts[0].substr(0, rootLength) + "4") % 12;
    chord.bass = parts.size() > 1 ? PitchOf(parts[1] + "4") % 12 : chord.root;
    return chord;
}

void Hand::Take(const Chord& chord) {
    _chord = chord;
    std::vector<int> best;
    double least = 1e9;
    for (size_t turn = 0; turn < chord.intervals.size(); turn++) {
        for (int octave = -1; octave <= 1; octave++) {
            const auto notes = Spread(chord, turn, _around - _around % 12 + 12 * octave);
            const double effort = Effort(notes);
            if (effort >= least) continue;
            least = effort;
            best = notes;
        }
    }
    _notes = best;
}

std::vector<int> Hand::Play(const std::string& word) const {
    std::vector<int> notes;
    for (const std::string& name : Split(word, '+')) {
        const int octaves = static_cast<int>(std::ranges::count(name, '\'') - std::ranges::count(name, ','));
        if (name[0] == '*') {
            for (int note : _notes) notes.push_back(note + 12 * octaves);
        } else if (name[0] >= 'a') {
            notes.push_back(Finger(name[0] - 'a') + 12 * octaves);
        } else {
            notes.push_back(AboveBass(std::stoi(name)) + 12 * octaves);
        }
    }
    return notes;
}

// Fingers beyond the top of the chord repeat it an octave higher.
int Hand::Finger(size_t index) const {
    return _notes[index % _notes.size()] + 12 * static_cast<int>(index / _notes.size());
}

// Returns the first, third, fifth or seventh note of the chord, counted up from its bass. 8, 10 and 12 lie an
// octave higher.
int Hand::AboveBass(int degree) const {
    const int bass = _around + (_chord.bass - _around % 12 + 12) % 12;
    const int octave = degree > 7 ? 12 : 0;
    const size_t place = (degree - 1) % 7 / 2;
    if (place == 0 || place >= _chord.intervals.size()) return bass + octave;
    return bass + (_chord.root + _chord.intervals[place] - _chord.bass + 12) % 12 + octave;
}

double Hand::Effort(const std::vector<int>& notes) const {
    double middle = 0;
    for (int note : notes) middle += static_cast<double>(note) / notes.size();
    double effort = std::abs(middle - _around) * (_notes.empty() ? 1 : 0.5);
    for (size_t i = 0; i < std::min(notes.size(), _notes.size()); i++)
        effort += std::abs(notes[i] - _notes[i]);
    // Notes that are a half step apart sound muddy.
    for (size_t i = 1; i < notes.size(); i++) effort += notes[i] - notes[i - 1] == 1 ? 20 : 0;
    return effort;
}
