#include "music.h"

#include <fluidsynth.h>
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <random>

namespace {

constexpr double LeadIn = 0.15;  // seconds; room for notes that begin early
constexpr double RingOut = 7;    // seconds that the last notes of a loop ring into its start
constexpr double JingleRing = 0.8;
constexpr double Unevenness = 0.005;

struct Event {
    enum Kind { Off, Control, On } kind;  // in the order of events at the same time
    double time;
    int channel, key, value;
};

// Turns the written notes of a voice into the actions of its player.
class Player {
public:
    Player(const Score& score, const Voice& voice, int channel, std::vector<Event>& events)
        : _score(score), _voice(voice), _channel(channel), _events(events), _random(channel * 7919 + 1) {}

    void Perform() {
        std::vector<Note> notes = _voice.notes;
        std::ranges::sort(notes, {}, [](const Note& note) { return std::pair(note.start, note.pitch); });
        double chordStart = -1, late = 0;
        int place = 0;  // within the chord, from below
        for (Note& note : notes) {
            const bool sameChord = std::abs(note.start - chordStart) < 1e-6;
            place = sameChord ? place + 1 : 0;
            if (!sameChord) late = Unevenness * Normal();
            chordStart = note.start;
            note.force = Velocity(note);
            const double start =
                LeadIn + _score.Seconds(note.start) - _voice.early + std::clamp(late, -0.015, 0.015);
            note.length = _score.Seconds(note.length) * (_voice.drums ? 1 : _voice.hold);
            if (_voice.breath > 0 && !sameChord) Breathe(start, note.length);
            note.start = start + place * _voice.roll;
        }
        std::ranges::sort(notes, {}, [](const Note& note) { return std::pair(note.pitch, note.start); });
        for (size_t i = 0; i < notes.size(); i++) {
            const Note& note = notes[i];
            double end = note.start + note.length;
            // A key must come up before it can go down again.
            if (i + 1 < notes.size() && notes[i + 1].pitch == note.pitch)
                end = std::min(end, notes[i + 1].start - 0.006);
            _events.push_back({Event::On, note.start, _channel, note.pitch, static_cast<int>(note.force)});
            _events.push_back({Event::Off, std::max(end, note.start + 0.02), _channel, note.pitch, 0});
        }
    }

private:
    // Returns the strength of a note. The first beat of a bar is the strongest, then come the other beats.
    // Melodies get louder towards high notes and towards the middle of each four bars.
    double Velocity(const Note& note) {
        const double inBar = std::fmod(note.start + 1e-6, _score.barLength);
        const double inBeat = std::fmod(note.start + 1e-6, _score.beatLength);
        double force = note.force * (inBar < 1e-3 ? 1.06 : inBeat < 1e-3 ? 1 : 0.92);
        const double phrase = std::fmod(note.start, 4 * _score.barLength) / (4 * _score.barLength);
        if (note.isMelody)
            force *= 0.96 + 0.08 * std::sin(M_PI * phrase) + (note.pitch - _voice.around) * 0.006;
        return std::clamp(127 * force + 3 * Normal(), 12.0, 127.0);
    }

    // Long notes get louder and softer again.
    void Breathe(double start, double length) {
        constexpr double step = 0.04;
        const double depth = length > 0.5 ? _voice.breath : 0;
        for (double time = 0; time < length; time += step) {
            const double open = std::sin(M_PI * std::min(1.0, time / length * 1.2 + 0.1));
            _events.push_back({Event::Control, start + time, _channel, 11,
                               static_cast<int>(127 * (1 - depth + depth * std::max(0.0, open)))});
            if (depth == 0) break;
        }
    }

    double Normal() { return std::normal_distribution()(_random); }

    const Score& _score;
    const Voice& _voice;
    int _channel;
    std::vector<Event>& _events;
    std::minstd_rand _random;
};

using Settings = std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)>;
using Synth = std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)>;

Settings MakeSettings() {
    Settings settings(new_fluid_settings(), delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", SampleRate);
    fluid_settings_setnum(settings.get(), "synth.gain", 0.35);
    fluid_settings_setint(settings.get(), "synth.midi-channels", 32);
    fluid_settings_setint(settings.get(), "synth.polyphony", 1024);
    fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
    fluid_settings_setnum(settings.get(), "synth.reverb.room-size", 0.7);
    fluid_settings_setnum(settings.get(), "synth.reverb.damp", 0.35);
    fluid_settings_setnum(settings.get(), "synth.reverb.width", 0.9);
    fluid_settings_setnum(settings.get(), "synth.reverb.level", 0.85);
    return settings;
}

void SetUpChannels(const Score& score, int font, fluid_synth_t* synth) {
    for (int channel = 0; channel < static_cast<int>(score.voices.size()); channel++) {
        const Voice& voice = score.voices[channel];
        fluid_synth_set_channel_type(synth, channel, voice.drums ? CHANNEL_TYPE_DRUM : CHANNEL_TYPE_MELODIC);
        const int program = static_cast<int>(voice.program);
        const int bank = voice.drums ? 128 : static_cast<int>(voice.bank);
        if (fluid_synth_program_select(synth, channel, font, bank, program) == FLUID_FAILED)
            throw std::runtime_error(
                fmt::format("The sound font has no program {} for {}", program, voice.name));
        const auto percent = [](double value) {
            return static_cast<int>(std::clamp(value * 1.27, 0.0, 127.0));
        };
        fluid_synth_cc(synth, channel, 7, percent(voice.volume));
        fluid_synth_cc(synth, channel, 10, percent((voice.pan + 100) / 2));
        fluid_synth_cc(synth, channel, 91, percent(voice.room));
        fluid_synth_cc(synth, channel, 93, 0);
        // The samples of the font run at 44.1 kHz.
        fluid_synth_set_gen(synth, channel, GEN_STARTADDROFS, voice.bite * 44100);
    }
}

void Apply(const Event& event, fluid_synth_t* synth) {
    if (event.kind == Event::On) fluid_synth_noteon(synth, event.channel, event.key, event.value);
    if (event.kind == Event::Off) fluid_synth_noteoff(synth, event.channel, event.key);
    if (event.kind == Event::Control) fluid_synth_cc(synth, event.channel, event.key, event.value);
}

// Removes rumble, which phones cannot play, and brightens the samples of the font, which are a little dull.
void Brighten(Sound& sound) {
    constexpr double rumble = 2 * M_PI * 35 / SampleRate, dull = 2 * M_PI * 2200 / SampleRate;
    std::array<double, 4> low{};
    const auto filter = [&](float& value, double& slow, double& quick) {
        slow += rumble * (value - slow);
        const double clear = value - slow;
        quick += dull * (clear - quick);
        value = clear + 0.55 * (clear - quick);
    };
    for (Frame& frame : sound) {
        filter(frame.left, low[0], low[1]);
        filter(frame.right, low[2], low[3]);
    }
}

std::vector<Event> Perform(const Score& score) {
    std::vector<Event> events;
    for (size_t i = 0; i < score.voices.size(); i++) Player(score, score.voices[i], i, events).Perform();
    std::ranges::sort(events, {}, [](const Event& event) {
        return std::tuple(event.time, event.kind, event.channel, event.key);
    });
    return events;
}

Sound Record(const std::vector<Event>& events, size_t length, fluid_synth_t* synth) {
    Sound sound(length);
    size_t played = 0;
    const auto playUntil = [&](size_t frame) {
        frame = std::min(frame, length);
        if (frame <= played) return;
        const int left = static_cast<int>(2 * played);
        fluid_synth_write_float(synth, frame - played, sound.data(), left, 2, sound.data(), left + 1, 2);
        played = frame;
    };
    for (const Event& event : events) {
        playUntil(FramesIn(event.time));
        Apply(event, synth);
    }
    playUntil(length);
    return sound;
}

// Adds everything that rings beyond the end to the start.
void CloseRing(size_t length, Sound& sound) {
    for (size_t i = length; i < sound.size(); i++) {
        sound[i % length].left += sound[i].left;
        sound[i % length].right += sound[i].right;
    }
    sound.resize(length);
}

void FinishMusic(Sound& sound) {
    Amplify(sound, MusicLoudness - LoudnessOfMusic(sound));
    Compress(sound, MusicLoudness + 2, 1.8);
    Amplify(sound, MusicLoudness - LoudnessOfMusic(sound));
    Limit(sound, Ceiling);
}

}

Sound PlayMusic(const Score& score, const std::filesystem::path& font) {
    fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
    const Settings settings = MakeSettings();
    const Synth synth(new_fluid_synth(settings.get()), delete_fluid_synth);
    const int fontId = fluid_synth_sfload(synth.get(), font.c_str(), 0);
    if (fontId == FLUID_FAILED) throw std::runtime_error(font.string() + " cannot be loaded");
    SetUpChannels(score, fontId, synth.get());

    const size_t length = FramesIn(score.Seconds(score.length));
    const double ring = score.loops ? RingOut : JingleRing;
    Sound sound = Record(Perform(score), length + FramesIn(ring), synth.get());
    Brighten(sound);
    if (score.loops) {
        CloseRing(length, sound);
        FinishMusic(sound);
    } else {
        sound.erase(sound.begin(), sound.begin() + FramesIn(LeadIn - 0.02));
        FinishEffect(sound);
    }
    return sound;
}
