#include "sound.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <stdexcept>

namespace {

double ToGain(double decibels) { return std::pow(10, decibels / 20); }

struct Biquad {
    std::array<double, 3> b;
    std::array<double, 2> a;
    double z1 = 0, z2 = 0;

    double Next(double in) {
        const double out = b[0] * in + z1;
        z1 = b[1] * in - a[0] * out + z2;
        z2 = b[2] * in - a[1] * out;
        return out;
    }
};

// The weighting filters of BS.1770. Their numbers are for 48 kHz.
static_assert(SampleRate == 48000);
struct EarFilter {
    Biquad shelf{{1.53512485958697, -2.69169618940638, 1.19839281085285},
                 {-1.69065929318241, 0.73248077421585}};
    Biquad highPass{{1, -2, 1}, {-1.99004745483398, 0.99007225036621}};

    double Next(double in) { return highPass.Next(shelf.Next(in)); }
};

// Returns the mean energy of every window, weighted as the ear hears it. Sounds shorter than the window are
// padded with silence.
std::vector<double> Energies(const Sound& sound, double window, double step) {
    std::vector<double> sums{0};
    EarFilter left, right;
    const size_t size = FramesIn(window);
    const size_t length = std::max(sound.size(), size);
    for (size_t i = 0; i < length; i++) {
        const Frame frame = i < sound.size() ? sound[i] : Frame{};
        const double l = left.Next(frame.left), r = right.Next(frame.right);
        sums.push_back(sums.back() + l * l + r * r);
    }
    std::vector<double> energies;
    for (size_t start = 0; start + size <= length; start += FramesIn(step))
        energies.push_back((sums[start + size] - sums[start]) / size);
    return energies;
}

double ToLoudness(double energy) { return -0.691 + 10 * std::log10(std::max(energy, 1e-12)); }

double MeanAbove(const std::vector<double>& energies, double loudness) {
    double sum = 0;
    int count = 0;
    for (double energy : energies) {
        if (ToLoudness(energy) <= loudness) continue;
        sum += energy;
        count++;
    }
    return count ? sum / count : 0;
}

// Averages each value with its neighbours up to `reach` away. The last value is a neighbour of the first.
std::vector<double> Smooth(const std::vector<double>& values, size_t reach) {
    const size_t size = values.size();
    reach = std::min(reach, (size - 1) / 2);
    double sum = 0;
    for (size_t i = 0; i <= 2 * reach; i++) sum += values[(i + size - reach) % size];
    std::vector<double> result(size);
    for (size_t i = 0; i < size; i++) {
        result[i] = sum / (2 * reach + 1);
        sum += values[(i + reach + 1) % size] - values[(i + size - reach) % size];
    }
    return result;
}

// Returns the smallest value within `reach` of each place. The last value is a neighbour of the first.
std::vector<double> Lowest(const std::vector<double>& values, size_t reach) {
    const size_t size = values.size();
    reach = std::min(reach, (size - 1) / 2);
    std::deque<size_t> rising;  // places whose values grow from front to back
    std::vector<double> result(size);
    for (size_t i = 0; i < size + 2 * reach; i++) {
        const double value = values[(i + size - reach) % size];
        while (!rising.empty() && values[(rising.back() + size - reach) % size] >= value) rising.pop_back();
        rising.push_back(i);
        if (rising.front() + 2 * reach < i) rising.pop_front();
        if (i >= 2 * reach) result[i - 2 * reach] = values[(rising.front() + size - reach) % size];
    }
    return result;
}

void ApplyGains(Sound& sound, const std::vector<double>& gains) {
    for (size_t i = 0; i < sound.size(); i++) {
        sound[i].left *= gains[i];
        sound[i].right *= gains[i];
    }
}

// Cuts the end that cannot be heard, and fades out softly.
void TrimEnd(Sound& sound) {
    float peak = 0;
    for (auto [left, right] : sound) peak = std::max({peak, std::abs(left), std::abs(right)});
    const auto heard = [&](Frame frame) {
        return std::max(std::abs(frame.left), std::abs(frame.right)) > peak / 200;
    };
    while (!sound.empty() && !heard(sound.back())) sound.pop_back();
    const size_t fade = std::min(sound.size() / 4, FramesIn(0.4));
    for (size_t i = 0; i < fade; i++) {
        const float gain = static_cast<float>(i) / fade;
        sound[sound.size() - 1 - i].left *= gain;
        sound[sound.size() - 1 - i].right *= gain;
    }
}

}

double LoudnessOfEffect(const Sound& sound) {
    return ToLoudness(std::ranges::max(Energies(sound, 0.2, 0.01)));
}

double LoudnessOfMusic(const Sound& sound) {
    const auto energies = Energies(sound, 0.4, 0.1);
    const double gate = ToLoudness(MeanAbove(energies, -70)) - 10;
    return ToLoudness(MeanAbove(energies, gate));
}

void Amplify(Sound& sound, double decibels) {
    ApplyGains(sound, std::vector(sound.size(), ToGain(decibels)));
}

void Compress(Sound& sound, double threshold, double ratio) {
    std::vector<double> levels;
    for (auto [left, right] : sound) levels.push_back((left * left + right * right) / 2);
    levels = Smooth(levels, FramesIn(0.05));
    for (double& level : levels) {
        const double above = 10 * std::log10(std::max(level, 1e-12)) - threshold;
        level = ToGain(std::min(0.0, above * (1 / ratio - 1)));
    }
    ApplyGains(sound, Smooth(levels, FramesIn(0.03)));
}

// The gain falls before a peak arrives. So no average lets the peak pass.
void Limit(Sound& sound, double ceiling) {
    const double top = ToGain(ceiling);
    std::vector<double> gains;
    for (auto [left, right] : sound)
        gains.push_back(std::min(1.0, top / std::max({std::abs(left), std::abs(right), 1e-6f})));
    const size_t reach = FramesIn(0.004);
    ApplyGains(sound, Smooth(Lowest(gains, reach), reach));
}

void FinishEffect(Sound& sound, double gain) {
    TrimEnd(sound);
    Amplify(sound, EffectLoudness + gain - LoudnessOfEffect(sound));
    Limit(sound, Ceiling);
}

void WriteOgg(const std::filesystem::path& path, const Sound& sound) {
    SF_INFO info{.samplerate = SampleRate, .channels = 2, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
    SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
    if (!file) throw std::runtime_error(fmt::format("{}: {}", path.string(), sf_strerror(nullptr)));
    double quality = 0.5;
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // Writes in pieces, because the encoder keeps the samples of a whole call on the stack.
    size_t written = 0;
    while (written < sound.size()) {
        const sf_count_t count = std::min<size_t>(4096, sound.size() - written);
        if (sf_writef_float(file, &sound[written].left, count) != count) break;
        written += count;
    }
    if (sf_close(file) != 0 || written < sound.size())
        throw std::runtime_error(fmt::format("{}: writing failed", path.string()));
}
