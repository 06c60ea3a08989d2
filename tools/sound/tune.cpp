#include "tune.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>

int SharpsOf(std::string key) {
    const bool minor = key.ends_with('m');
    if (minor) key.pop_back();
    const int fifths = (PitchOf(key + "4") + (minor ? 3 : 0)) * 7 % 12;
    return fifths > 6 ? fifths - 12 : fifths;
}

void TuneReader::Read(const Line& line) {
    for (const auto& word : line.words) {
        if (word == "|") {
            CloseBar(line);
            continue;
        }
        _text = word;
        _at = 0;
        while (_at < _text.size()) ReadNote(line);
    }
    CloseBar(line);
}

void TuneReader::CloseBar(const Line& line) const {
    const double bars = _time / _barLength;
    if (std::abs(bars - std::round(bars)) > 1e-6)
        throw line.Error(fmt::format("a bar ends after {:.2f} bars", bars));
}

void TuneReader::ReadNote(const Line& line) {
    if (_text[_at] == '{') return ReadGrace(line);
    std::vector<int> pitches;
    if (_text[_at] == '[') {
        for (_at++; _at < _text.size() && _text[_at] != ']';) pitches.push_back(ReadPitch(line));
        _at++;
    } else if (_text[_at] == 'z') {
        _at++;
    } else {
        pitches.push_back(ReadPitch(line));
    }
    const double length = ReadLength();
    for (int pitch : pitches) Add(pitch, length);
    _time += length;
    _tied = _at < _text.size() && _text[_at] == '-';
    if (_tied) _at++;
}

// Reads a grace note: "{g}f2" is a quick g just before the f.
void TuneReader::ReadGrace(const Line& line) {
    constexpr double length = 0.3;
    for (_at++; _at < _text.size() && _text[_at] != '}';)
        _notes.push_back({_time - length, length, ReadPitch(line), 0.85, true});
    _at++;
}

void TuneReader::Add(int pitch, double length) {
    const auto tied = std::ranges::find_if(_notes, [&](const Note& note) {
        return _tied && note.pitch == pitch && std::abs(note.start + note.length - _time) < 1e-6;
    });
    if (tied != _notes.end())
        tied->length += length;
    else
        _notes.push_back({_time, length, pitch, 1, true});
}

int TuneReader::ReadPitch(const Line& line) {
    std::optional<int> accidental;
    for (; _at < _text.size() && std::string("^_=").find(_text[_at]) != std::string::npos; _at++)
        accidental = accidental.value_or(0) + (_text[_at] == '^') - (_text[_at] == '_');
    const char letter = _at < _text.size() ? _text[_at++] : '?';
    const char upper = letter & ~0x20;
    if (upper < 'A' || upper > 'G') throw line.Error(fmt::format("'{}' holds no note at {}", _text, _at));
    int pitch = PitchOf(std::string(1, upper) + (letter == upper ? "4" : "5"));
    const int place = static_cast<int>(std::string("FCGDAEB").find(upper));
    pitch += accidental.value_or((place < _sharps) - (6 - place < -_sharps));
    for (; _at < _text.size() && (_text[_at] == '\'' || _text[_at] == ','); _at++)
        pitch += _text[_at] == ',' ? -12 : 12;
    return pitch;
}

double TuneReader::ReadLength() {
    const double count = ReadCount();
    if (_at >= _text.size() || _text[_at] != '/') return count;
    _at++;
    return count / ReadCount();
}

int TuneReader::ReadCount() {
    int count = 0;
    while (_at < _text.size() && _text[_at] >= '0' && _text[_at] <= '9')
        count = count * 10 + _text[_at++] - '0';
    return count ? count : 1;
}
