#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "score.h"

namespace {

using Sounding = std::vector<std::pair<int, std::string>>;  // pitch, and the name of its voice

Sounding SoundingAt(const Score& score, double time) {
    Sounding sounding;
    for (const Voice& voice : score.voices) {
        for (const Note& note : voice.notes) {
            // Short passing notes may clash, so they do not count.
            const bool sounds = note.start < time + 0.01 && note.start + note.length > time + 0.9;
            if (!voice.drums && sounds) sounding.emplace_back(note.pitch, voice.name);
        }
    }
    std::ranges::sort(sounding);
    return sounding;
}

std::set<std::string> RubsIn(const Sounding& sounding) {
    std::set<std::string> rubs;
    for (auto low = sounding.begin(); low != sounding.end(); ++low) {
        for (auto high = low + 1; high != sounding.end(); ++high) {
            if ((high->first - low->first) % 12 != 1) continue;
            rubs.insert(
                fmt::format("{} {} against {} {}", high->second, high->first, low->second, low->first));
        }
    }
    return rubs;
}

}

void PrintDoubts(const Score& score) {
    for (double time = 0; time < score.length; time += score.beatLength) {
        const auto chord = std::ranges::upper_bound(score.chords, time + 0.01, {}, &Chord::start) - 1;
        for (const auto& rub : RubsIn(SoundingAt(score, time)))
            fmt::print("bar {:.2f} {}: {}\n", time / score.barLength + 1, chord->name, rub);
    }
    for (const Voice& voice : score.voices) {
        if (voice.notes.empty() || voice.drums) continue;
        const auto [low, high] = std::ranges::minmax(voice.notes, {}, &Note::pitch);
        fmt::print("{}: {} notes from {} to {}\n", voice.name, voice.notes.size(), low.pitch, high.pitch);
    }
}
