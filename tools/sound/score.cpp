#include "score.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <regex>
#include <span>

#include "lines.h"

namespace {

const std::map<std::string, int> DrumKeys{
    {"kick", 36},       {"stick", 37},    {"snare", 38},     {"clap", 39},     {"hat", 42},
    {"pedal", 44},      {"open", 46},     {"crash", 49},     {"ride", 51},     {"splash", 55},
    {"tambourine", 54}, {"lowtom", 43},   {"midtom", 47},    {"hightom", 50},  {"bongo", 60},
    {"lowbongo", 61},   {"conga", 63},    {"lowconga", 64},  {"cabasa", 69},   {"maracas", 70},
    {"claves", 75},     {"block", 76},    {"lowblock", 77},  {"triangle", 81}, {"shaker", 82},
    {"sleigh", 83},     {"belltree", 84}, {"castanets", 85}, {"bassdrum", 35}, {"cymbal", 57},
};

const std::map<std::string, double> Dynamics{{"pp", 0.45}, {"p", 0.54},  {"mp", 0.63}, {"mf", 0.72},
                                             {"f", 0.82},  {"ff", 0.92}, {"fff", 1}};

// A named piece of music that voices can play.
struct Material {
    enum Kind { Tune, Figure, Beat } kind = Tune;
    double length = 0;                               // in eighths
    std::vector<Note> notes;                         // tunes
    std::vector<std::vector<std::string>> bars;      // figures: what happens in even steps of each bar
    std::vector<std::pair<int, std::string>> drums;  // beats: key and strokes
};

struct Section {
    std::vector<Chord> chords;
    double length = 0;
    std::vector<Line> parts;
};

class ScoreReader {
public:
    Score Read(const std::filesystem::path& file) {
        ReadFile(file);
        return _score;
    }

private:
    void ReadFile(const std::filesystem::path& file) {
        ReadLines(file, [this](const Line& line) { line.indented ? ReadInside(line) : ReadHead(line); });
    }

    void ReadHead(const Line& line) {
        const auto& what = line.words[0];
        _block = what;
        _name = line.Word(1);
        if (what == "tempo") {
            _score.tempo = line.Number(_name);
        } else if (what == "meter") {
            if (_name != "6/8" && _name != "4/4") throw line.Error("write in 6/8 or 4/4");
            _score.barLength = _name == "6/8" ? 6 : 8;
            _score.beatLength = _name == "6/8" ? 3 : 2;
        } else if (what == "key") {
            _sharps = SharpsOf(_name);
        } else if (what == "use") {
            ReadFile(line.file.parent_path() / line.Word(1));
        } else if (what == "voice") {
            ReadVoice(line);
        } else if (what == "chords") {
            _harmonies[_name] = {};
        } else if (what == "tune" || what == "figure" || what == "beat") {
            _materials[_name].kind = what == "tune"   ? Material::Tune
                                     : what == "beat" ? Material::Beat
                                                      : Material::Figure;
            _tuneReader.emplace(line.words.size() > 2 ? SharpsOf(line.Word(3)) : _sharps, _score.barLength);
        } else if (what == "section") {
            StartSection(line);
        } else if (what == "play" || what == "once") {
            _score.loops = what == "play";
            for (size_t i = 1; i < line.words.size(); i++) PlaySection(line, line.words[i]);
        } else {
            throw line.Error("unknown word " + what);
        }
    }

    void ReadInside(const Line& line) {
        if (_block == "tune") {
            _tuneReader->Read(line);
            _materials[_name].notes = _tuneReader->Notes();
            _materials[_name].length = _tuneReader->Length();
        } else if (_block == "figure") {
            ReadFigure(line, _materials[_name]);
        } else if (_block == "beat") {
            ReadBeat(line, _materials[_name]);
        } else if (_block == "chords") {
            ReadChords(line, _harmonies[_name]);
        } else if (_block == "section") {
            _sections[_name].parts.push_back(line);
        } else {
            throw line.Error("nothing can stand inside " + _block);
        }
    }

    void ReadVoice(const Line& line) {
        const std::map<std::string, double Voice::*> numbers{
            {"program", &Voice::program}, {"volume", &Voice::volume}, {"pan", &Voice::pan},
            {"room", &Voice::room},       {"hold", &Voice::hold},     {"roll", &Voice::roll},
            {"breath", &Voice::breath},   {"bank", &Voice::bank},     {"bite", &Voice::bite},
            {"early", &Voice::early},
        };
        Voice voice{.name = _name};
        for (size_t i = 2; i < line.words.size(); i += 2) {
            const auto &setting = line.words[i], &value = line.Word(i + 1);
            if (setting == "around") {
                voice.around = PitchOf(value);
            } else if (setting == "drums") {
                voice.drums = true;
                voice.program = line.Number(value);
            } else if (const auto number = numbers.find(setting); number != numbers.end()) {
                voice.*number->second = line.Number(value);
            } else {
                throw line.Error("unknown setting " + setting);
            }
        }
        _score.voices.push_back(voice);
    }

    // Chords share their bar evenly. "Dm*3 G*5" gives three eighths to the first and five to the second.
    void ReadChords(const Line& line, Section& harmony) {
        std::vector<std::pair<std::string, double>> shares;
        const auto closeBar = [&] {
            double whole = 0;
            for (const auto& [name, share] : shares) whole += share;
            for (const auto& [name, share] : shares) {
                Chord chord = ChordOf(name);
                chord.length = _score.barLength * share / whole;
                chord.start = harmony.length;
                harmony.length += chord.length;
                harmony.chords.push_back(chord);
            }
            shares.clear();
        };
        for (const auto& word : line.words) {
            const auto parts = Split(word, '*');
            if (word == "|")
                closeBar();
            else
                shares.emplace_back(parts[0], parts.size() > 1 ? line.Number(parts[1]) : 1);
        }
        closeBar();
    }

    void ReadFigure(const Line& line, Material& figure) {
        figure.bars.emplace_back();
        for (const auto& word : line.words) {
            static const std::regex known(R"([-.~]|([a-h*]|1?[0-9])[,']*(\+([a-h*]|1?[0-9])[,']*)*!?)");
            if (word == "|")
                figure.bars.emplace_back();
            else if (std::regex_match(word, known))
                figure.bars.back().push_back(word);
            else
                throw line.Error(fmt::format("a figure knows no '{}'", word));
        }
        figure.length = figure.bars.size() * _score.barLength;
    }

    void ReadBeat(const Line& line, Material& beat) {
        if (!DrumKeys.contains(line.words[0])) throw line.Error("unknown drum " + line.words[0]);
        std::string strokes;
        size_t bars = 1;
        for (size_t i = 1; i < line.words.size(); i++) {
            if (line.words[i] == "|")
                bars++;
            else
                strokes += line.words[i];
        }
        beat.drums.emplace_back(DrumKeys.at(line.words[0]), strokes);
        if (beat.length > 0 && beat.length != bars * _score.barLength)
            throw line.Error("the drums differ in length");
        beat.length = bars * _score.barLength;
    }

    // Reads "section NAME CHORDS ...": a section that uses the named chords one after the other.
    void StartSection(const Line& line) {
        Section section;
        for (size_t i = 2; i < line.words.size(); i++) {
            if (!_harmonies.contains(line.words[i])) throw line.Error("unknown chords " + line.words[i]);
            const Section& harmony = _harmonies.at(line.words[i]);
            for (Chord chord : harmony.chords) {
                chord.start += section.length;
                section.chords.push_back(chord);
            }
            section.length += harmony.length;
        }
        if (section.chords.empty()) throw line.Error("a section needs chords");
        _sections[_name] = section;
    }

    void PlaySection(const Line& line, const std::string& name) {
        if (!_sections.contains(name)) throw line.Error("unknown section " + name);
        const Section& section = _sections.at(name);
        for (Chord chord : section.chords) {
            chord.start += _score.length;
            _score.chords.push_back(chord);
        }
        for (const Line& part : section.parts) PlayPart(part, section);
        _score.length += section.length;
    }

    void PlayPart(const Line& part, const Section& section);
    void PlayTune(const Material& tune, int shift, double start, Voice& voice);
    void PlayFigure(const Material& figure, int shift, double start, double end, const Section& section,
                    Voice& voice);
    void PlayBeat(const Material& beat, double start, double end, Voice& voice);

    Score _score;
    int _sharps = 0;
    std::string _block, _name;
    std::optional<TuneReader> _tuneReader;
    std::map<std::string, Material> _materials;
    std::map<std::string, Section> _harmonies, _sections;
};

// A change of loudness inside a part: steady, or growing until the next one.
struct Swell {
    double start, from, to;
};

std::optional<Swell> ReadSwell(const std::string& word, double start) {
    const auto stops = Split(word, '<');
    if (!Dynamics.contains(stops[0]) || !Dynamics.contains(stops.back())) return {};
    return Swell{start, Dynamics.at(stops[0]), Dynamics.at(stops.back())};
}

void ApplySwells(const std::vector<Swell>& swells, double end, std::span<Note> notes) {
    for (Note& note : notes) {
        size_t i = swells.size() - 1;
        while (i > 0 && swells[i].start > note.start + 1e-6) i--;
        const double until = i + 1 < swells.size() ? swells[i + 1].start : end;
        const double share = std::clamp((note.start - swells[i].start) / (until - swells[i].start), 0.0, 1.0);
        note.force *= std::lerp(swells[i].from, swells[i].to, share);
    }
}

// "name*3+12": what to play, how often, how many half steps higher.
struct Item {
    std::string name;
    int count = 0, shift = 0;
};

Item ReadItem(const Line& line, const std::string& word) {
    Item item;
    const size_t shift = word.find_first_of("+-"), count = word.find('*');
    item.name = word.substr(0, std::min(shift, count));
    if (count != std::string::npos) item.count = line.Number(word.substr(count + 1, shift - count - 1));
    if (shift != std::string::npos) item.shift = line.Number(word.substr(shift + (word[shift] == '+')));
    return item;
}

void ScoreReader::PlayPart(const Line& part, const Section& section) {
    const auto voice = std::ranges::find(_score.voices, part.words[0], &Voice::name);
    if (voice == _score.voices.end()) throw part.Error("unknown voice " + part.words[0]);
    const size_t first = voice->notes.size();
    const double end = _score.length + section.length;
    std::vector<Swell> swells{{_score.length, Dynamics.at("mf"), Dynamics.at("mf")}};
    double time = _score.length;
    for (size_t i = 1; i < part.words.size(); i++) {
        if (const auto swell = ReadSwell(part.words[i], time)) {
            swells.push_back(*swell);
            continue;
        }
        const Item item = ReadItem(part, part.words[i]);
        if (item.name == "rest") {
            time += std::max(1, item.count) * _score.barLength;
            continue;
        }
        if (!_materials.contains(item.name)) throw part.Error("unknown " + item.name);
        const Material& material = _materials.at(item.name);
        // Tunes are counted in whole rounds, figures and beats in bars. Without a count, figures and beats
        // fill the section.
        const bool isTune = material.kind == Material::Tune;
        const double length = std::max(1, item.count) * (isTune ? material.length : _score.barLength);
        const double until = isTune || item.count > 0 ? time + length : end;
        if (until > end + 1e-6) throw part.Error(item.name + " runs past the section");
        if (material.kind == Material::Figure) PlayFigure(material, item.shift, time, until, section, *voice);
        if (material.kind == Material::Beat) PlayBeat(material, time, until, *voice);
        if (material.kind == Material::Tune)
            for (double start = time; start < until - 1e-6; start += material.length)
                PlayTune(material, item.shift, start, *voice);
        time = until;
    }
    ApplySwells(swells, end, std::span(voice->notes).subspan(first));
}

void ScoreReader::PlayTune(const Material& tune, int shift, double start, Voice& voice) {
    for (Note note : tune.notes) {
        note.start += start;
        note.pitch += shift;
        voice.notes.push_back(note);
    }
}

void ScoreReader::PlayBeat(const Material& beat, double start, double end, Voice& voice) {
    for (const auto& [key, strokes] : beat.drums) {
        const double step = beat.length / strokes.size();
        for (size_t i = 0; start + i * step < end - 1e-6; i++) {
            const char stroke = strokes[i % strokes.size()];
            if (stroke == '.') continue;
            const double force = stroke == 'X' ? 1.2 : stroke == 'o' ? 0.6 : 0.9;
            voice.notes.push_back({start + i * step, step, key, force});
        }
    }
}

void ScoreReader::PlayFigure(const Material& figure, int shift, double start, double end,
                             const Section& section, Voice& voice) {
    Hand hand(voice.around);
    const Chord* held = nullptr;
    std::string word;
    size_t first = voice.notes.size();  // of the notes that are held now
    for (size_t bar = 0; start + bar * _score.barLength < end - 1e-6; bar++) {
        const auto& steps = figure.bars[bar % figure.bars.size()];
        const double length = _score.barLength / steps.size();
        for (size_t i = 0; i < steps.size(); i++) {
            const double time = start + bar * _score.barLength + i * length;
            const double place = time - _score.length + 1e-6;
            const Chord& chord = *(std::ranges::upper_bound(section.chords, place, {}, &Chord::start) - 1);
            // "~" holds the notes until the chord changes.
            if (steps[i] == "-" || (steps[i] == "~" && held == &chord)) {
                for (size_t n = first; n < voice.notes.size(); n++) voice.notes[n].length += length;
                continue;
            }
            first = voice.notes.size();
            if (steps[i] == ".") continue;
            if (steps[i] != "~") word = steps[i];
            if (held != &chord) hand.Take(chord);
            held = &chord;
            const double force = word.ends_with('!') ? 1.2 : 1;
            for (int pitch : hand.Play(word)) voice.notes.push_back({time, length, pitch + shift, force});
        }
    }
}

}

Score ReadScore(const std::filesystem::path& file) {
    Score score = ScoreReader().Read(file);
    if (score.length == 0) throw std::runtime_error(file.string() + " plays nothing");
    return score;
}
