#include "effect.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numbers>
#include <random>

#include "lines.h"

namespace {

constexpr double Pi = std::numbers::pi;

// Values that a setting passes through, evenly spread; "800>200" is heard as an even slide.
struct Slide {
    std::vector<double> stops;

    double At(double share) const {
        const double place = std::clamp(share, 0.0, 1.0) * (stops.size() - 1);
        const size_t stop = std::min<size_t>(place, stops.size() - 1);
        const double next = stops[std::min(stop + 1, stops.size() - 1)];
        return stops[stop] * std::pow(next / stops[stop], place - stop);
    }
};

// The tones of a struck body: multiples of its pitch, each with its strength. `haste` says how much faster
// than the lowest one it dies away.
struct Partial {
    double ratio, strength, haste;
};
const std::map<std::string, std::vector<Partial>> Bodies{
    {"sine", {{1, 1, 0}}},
    {"bell", {{1, 1, 0}, {2, 0.5, 2}, {3.01, 0.28, 5}, {4.17, 0.2, 8}, {5.43, 0.12, 14}}},
    {"coin", {{1, 1, 0}, {1.5, 0.3, 1}, {2.74, 0.5, 3}, {4.1, 0.25, 7}, {5.9, 0.15, 12}}},
    {"wood", {{1, 1, 0}, {2.02, 0.15, 6}, {3.93, 0.4, 10}, {9.2, 0.12, 25}}},
    {"steel",
     {{1, 0.6, 0},
      {1.47, 0.7, 0},
      {2.09, 0.6, 1},
      {2.56, 0.6, 1},
      {3.39, 0.5, 3},
      {4.08, 0.4, 4},
      {5.7, 0.3, 6}}},
    {"string",
     {{1, 1, 0}, {2, 0.6, 2}, {3, 0.45, 4}, {4, 0.3, 6}, {5, 0.25, 8}, {6, 0.15, 11}, {7, 0.1, 14}}},
};

// The three resonances of a small throat.
const std::map<std::string, std::array<double, 3>> Vowels{
    {"a", {950, 1450, 3100}}, {"e", {560, 2200, 3000}}, {"i", {340, 2700, 3500}},
    {"o", {560, 1000, 2900}}, {"u", {390, 800, 2700}},
};

struct Layer {
    std::string source;
    std::vector<Slide> pitches;  // one after the other, `every` seconds
    std::vector<double> levels{0};
    double every = 0.08;
    double at = 0, attack = 0.002, hold = 0, fade = 0.2;
    double glide = 0;  // seconds until slides arrive; 0 means the whole length
    double wobbleRate = 0, wobbleDepth = 0;
    double drive = 0, pan = 0, wide = 0, sharpness = 0.8;
    Slide low, high, band;
    std::array<Slide, 3> throat;

    double Length() const { return attack + hold + fade; }
};

// A filter that keeps its shape while its frequency slides.
class Filter {
public:
    void Step(double in, double frequency, double sharpness) {
        const double g = std::tan(Pi * std::min(frequency, SampleRate * 0.45) / SampleRate);
        const double damping = 1 / sharpness;
        const double band = (_first + g * (in - _second)) / (1 + g * (g + damping));
        low = _second + g * band;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        middle = band * damping;
        high = in - middle - low;
    }

    double low = 0, middle = 0, high = 0;

private:
    double _first = 0, _second = 0;
};

// One struck, blown or sung note of a layer.
class Tone {
public:
    Tone(const Layer& layer, const Slide& pitch, unsigned seed)
        : _layer(layer), _pitch(pitch), _random(seed) {
        if (const auto body = Bodies.find(layer.source); body != Bodies.end()) _body = &body->second;
        if (_body) _phases.resize(_body->size());
    }

    double At(double time) {
        const double share = time / (_layer.glide > 0 ? _layer.glide : _layer.Length());
        double out = Filtered(Raw(time, share), share);
        if (_layer.drive > 0) out = std::tanh(out * (1 + _layer.drive)) / std::tanh(1 + _layer.drive);
        return out * Envelope(time);
    }

private:
    double Raw(double time, double share) {
        if (_layer.source == "noise") return Noise();
        const double wobble = std::sin(2 * Pi * _layer.wobbleRate * time) * _layer.wobbleDepth;
        const double step = _pitch.At(share) * std::exp2(wobble / 12) / SampleRate;
        if (_body) return Struck(time, step);
        _phase += step;
        _phase -= std::floor(_phase);
        if (_layer.source == "triangle") return 1 - 4 * std::abs(_phase - 0.5);
        if (_layer.source == "square") return Saw(_phase, step) - Saw(std::fmod(_phase + 0.5, 1), step);
        if (_layer.source == "saw") return Saw(_phase, step);
        return Sung(share, Saw(_phase, step) + 0.08 * Noise());
    }

    double Struck(double time, double step) {
        double sum = 0;
        for (size_t i = 0; i < _body->size(); i++) {
            const auto [ratio, strength, haste] = (*_body)[i];
            if (step * ratio > 0.45) continue;
            _phases[i] += step * ratio;
            _phases[i] -= std::floor(_phases[i]);
            sum += std::sin(2 * Pi * _phases[i]) * strength * std::exp(-haste * time / _layer.fade);
        }
        return sum;
    }

    // A saw wave with rounded edges, which does not whistle.
    static double Saw(double phase, double step) {
        double out = 2 * phase - 1;
        if (phase < step) {
            const double x = phase / step;
            out -= 2 * x - x * x - 1;
        } else if (phase > 1 - step) {
            const double x = (phase - 1) / step;
            out -= x * x + 2 * x + 1;
        }
        return out;
    }

    double Sung(double share, double breath) {
        constexpr std::array strengths{1.0, 0.6, 0.25};
        double sum = 0;
        for (size_t i = 0; i < 3; i++) {
            _throat[i].Step(breath, _layer.throat[i].At(share), 7);
            sum += _throat[i].middle * strengths[i];
        }
        return sum;
    }

    double Filtered(double out, double share) {
        if (!_layer.low.stops.empty()) {
            _low.Step(out, _layer.low.At(share), _layer.sharpness);
            out = _low.low;
        }
        if (!_layer.high.stops.empty()) {
            _high.Step(out, _layer.high.At(share), _layer.sharpness);
            out = _high.high;
        }
        if (!_layer.band.stops.empty()) {
            _band.Step(out, _layer.band.At(share), _layer.sharpness);
            out = _band.middle;
        }
        return out;
    }

    // The envelope ends at 0, so that no layer is cut off.
    double Envelope(double time) const {
        if (time < _layer.attack) return 0.5 - 0.5 * std::cos(Pi * time / _layer.attack);
        const double gone = std::max(0.0, time - _layer.attack - _layer.hold) / _layer.fade;
        return gone < 1 ? std::exp(-3.5 * gone) * (1 - gone) : 0;
    }

    double Noise() { return 2.0 * (_random() - _random.min()) / (_random.max() - _random.min()) - 1; }

    const Layer& _layer;
    const Slide& _pitch;
    std::minstd_rand _random;
    const std::vector<Partial>* _body = nullptr;
    std::vector<double> _phases;
    double _phase = 0;
    Filter _low, _high, _band;
    std::array<Filter, 3> _throat;
};

struct Recipe {
    std::vector<Layer> layers;
    double roomSeconds = 0.5, roomLevel = -60;
    double gain = 0;  // decibels above the usual loudness of effects
    std::vector<double> steps{0};
};

Slide ReadSlide(const Line& line, const std::string& text) {
    Slide slide;
    for (const auto& stop : Split(text, '>')) {
        const bool isNote = stop[0] >= 'A' && stop[0] <= 'G';
        slide.stops.push_back(isNote ? 440 * std::exp2((PitchOf(stop) - 69) / 12.0) : line.Number(stop));
        if (slide.stops.back() <= 0) throw line.Error("a slide runs over values above 0");
    }
    return slide;
}

void ReadVowels(const Line& line, const std::string& text, Layer& layer) {
    for (const auto& vowel : Split(text, '>')) {
        if (!Vowels.contains(vowel)) throw line.Error("unknown vowel " + vowel);
        for (size_t i = 0; i < 3; i++) layer.throat[i].stops.push_back(Vowels.at(vowel)[i]);
    }
}

void ReadSetting(const Line& line, const std::string& name, const std::string& value, Layer& layer) {
    const std::map<std::string, double Layer::*> numbers{
        {"at", &Layer::at},           {"attack", &Layer::attack}, {"hold", &Layer::hold},
        {"fade", &Layer::fade},       {"every", &Layer::every},   {"glide", &Layer::glide},
        {"drive", &Layer::drive},     {"pan", &Layer::pan},       {"wide", &Layer::wide},
        {"sharp", &Layer::sharpness},
    };
    const std::map<std::string, Slide Layer::*> slides{
        {"low", &Layer::low}, {"high", &Layer::high}, {"band", &Layer::band}};
    if (const auto number = numbers.find(name); number != numbers.end()) {
        layer.*number->second = line.Number(value);
    } else if (const auto slide = slides.find(name); slide != slides.end()) {
        layer.*slide->second = ReadSlide(line, value);
    } else if (name == "pitch") {
        layer.pitches.clear();
        for (const auto& pitch : Split(value, ',')) layer.pitches.push_back(ReadSlide(line, pitch));
    } else if (name == "level") {
        layer.levels.clear();
        for (const auto& level : Split(value, ',')) layer.levels.push_back(line.Number(level));
    } else if (name == "vowel") {
        ReadVowels(line, value, layer);
    } else if (name == "wobble") {
        const auto parts = Split(value, '/');
        layer.wobbleRate = line.Number(parts.at(0));
        layer.wobbleDepth = parts.size() > 1 ? line.Number(parts[1]) : 0.5;
    } else {
        throw line.Error("unknown setting " + name);
    }
}

void ReadLayer(const Line& line, Recipe& recipe) {
    const auto& source = line.words[0];
    const bool isWave = source == "saw" || source == "square" || source == "triangle" || source == "noise";
    if (!isWave && source != "voice" && !Bodies.contains(source))
        throw line.Error("unknown source " + source);
    Layer layer{.source = source, .pitches = {Slide{{440}}}};
    for (size_t i = 1; i < line.words.size(); i += 2)
        ReadSetting(line, line.words[i], line.Word(i + 1), layer);
    if (source == "voice" && layer.throat[0].stops.empty()) throw line.Error("a voice needs a vowel");
    recipe.layers.push_back(layer);
}

Recipe ReadRecipe(const std::filesystem::path& file) {
    Recipe recipe;
    ReadLines(file, [&](const Line& line) {
        if (line.words[0] == "room") {
            recipe.roomSeconds = line.Number(line.Word(1));
            recipe.roomLevel = line.Number(line.Word(2));
        } else if (line.words[0] == "gain") {
            recipe.gain = line.Number(line.Word(1));
        } else if (line.words[0] == "steps") {
            recipe.steps.clear();
            for (const auto& step : Split(line.Word(1), ',')) recipe.steps.push_back(line.Number(step));
        } else {
            ReadLayer(line, recipe);
        }
    });
    return recipe;
}

void Play(const Layer& layer, unsigned seed, Sound& sound) {
    for (size_t i = 0; i < layer.pitches.size(); i++) {
        Tone tone(layer, layer.pitches[i], seed + 977 * i);
        const size_t start = FramesIn(layer.at + layer.every * i), length = FramesIn(layer.Length());
        if (sound.size() < start + length) sound.resize(start + length);
        const double gain = std::pow(10, layer.levels[std::min(i, layer.levels.size() - 1)] / 20);
        // The notes of a wide layer come from one side and the other in turn.
        const double side = std::clamp(layer.pan + (i % 2 ? layer.wide : -layer.wide), -1.0, 1.0);
        const double left = gain * std::cos((side + 1) * Pi / 4),
                     right = gain * std::sin((side + 1) * Pi / 4);
        for (size_t frame = 0; frame < length; frame++) {
            const double out = tone.At(static_cast<double>(frame) / SampleRate);
            sound[start + frame].left += out * left;
            sound[start + frame].right += out * right;
        }
    }
}

// Plays the sound faster or slower, like a tape, with a smooth curve between the samples.
Sound AtSpeed(const Sound& sound, double speed) {
    if (speed == 1) return sound;
    Sound result(static_cast<size_t>(sound.size() / speed));
    const auto at = [&](float Frame::* side, double place) {
        const auto sample = [&](size_t frame) { return frame < sound.size() ? sound[frame].*side : 0.0f; };
        const size_t frame = static_cast<size_t>(place);
        const double share = place - frame;
        const double before = sample(frame - 1), from = sample(frame), to = sample(frame + 1),
                     after = sample(frame + 2);
        const double slopeFrom = (to - before) / 2, slopeTo = (after - from) / 2;
        const double bend = slopeFrom + slopeTo - 2 * (to - from);
        return from + share * (slopeFrom + share * ((to - from) - slopeFrom - bend + share * bend));
    };
    for (size_t i = 0; i < result.size(); i++)
        result[i] = {static_cast<float>(at(&Frame::left, i * speed)),
                     static_cast<float>(at(&Frame::right, i * speed))};
    return result;
}

// Adds an echo from eight delays that feed each other. Their lengths have no common factor, so that no pitch
// stands out.
void AddRoom(double seconds, double level, Sound& sound) {
    constexpr std::array<size_t, 8> lengths{1021, 1277, 1511, 1801, 2089, 2377, 2687, 2971};
    std::array<std::vector<double>, 8> delays;
    std::array<double, 8> dull{};
    for (size_t i = 0; i < 8; i++) delays[i].resize(lengths[i]);
    const double wet = std::pow(10, level / 20);
    sound.resize(sound.size() + FramesIn(seconds));
    for (size_t frame = 0; frame < sound.size(); frame++) {
        double sum = 0;
        std::array<double, 8> out;
        for (size_t i = 0; i < 8; i++) {
            const double heard = delays[i][frame % lengths[i]];
            dull[i] += 0.6 * (heard - dull[i]);
            out[i] = dull[i] * std::pow(10, -3.0 * lengths[i] / (seconds * SampleRate));
            sum += out[i];
        }
        const double in = (sound[frame].left + sound[frame].right) / 2;
        for (size_t i = 0; i < 8; i++) delays[i][frame % lengths[i]] = in + out[i] - sum / 4;
        sound[frame].left += wet * (out[0] - out[2] + out[4] - out[6]);
        sound[frame].right += wet * (out[1] - out[3] + out[5] - out[7]);
    }
}

}

std::vector<Sound> PlayEffect(const std::filesystem::path& file) {
    const Recipe recipe = ReadRecipe(file);
    std::vector<Sound> sounds;
    unsigned seed = 1;  // continues over all steps, so that no two of them hiss alike
    for (double step : recipe.steps) {
        Sound dry;
        for (const Layer& layer : recipe.layers) Play(layer, seed++, dry);
        Sound& sound = sounds.emplace_back(AtSpeed(dry, std::exp2(step / 12)));
        if (recipe.roomLevel > -60) AddRoom(recipe.roomSeconds, recipe.roomLevel, sound);
        FinishEffect(sound, recipe.gain);
    }
    return sounds;
}
