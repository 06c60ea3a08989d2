#include "base/random.h"

#include <bit>
#include <random>

Random::Random() {
    std::random_device device;
    Seed((uint64_t{device()} << 32) | device());
}

void Random::Seed(uint64_t seed) {
    // SplitMix64 spreads a small seed over the whole state.
    for (uint64_t& part : _state) {
        seed += 0x9e3779b97f4a7c15;
        uint64_t mixed = seed;
        mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
        part = mixed ^ (mixed >> 31);
    }
}

uint64_t Random::Next() {  // xoroshiro128+
    auto [first, second] = _state;
    uint64_t result = first + second;
    second ^= first;
    _state[0] = std::rotl(first, 24) ^ second ^ (second << 16);
    _state[1] = std::rotl(second, 37);
    return result;
}

int Random::Range(int from, int below) {
    if (below <= from) return from;
    uint64_t width = static_cast<uint64_t>(int64_t{below} - from);
    // The upper half of a product of two 32-bit numbers: no division, and a bias too small to matter.
    uint64_t drawn = ((Next() >> 32) * width) >> 32;
    return static_cast<int>(from + static_cast<int64_t>(drawn));
}

float Random::Range(float from, float to) {
    constexpr uint64_t steps = (uint64_t{1} << 24) - 1;
    float part = static_cast<float>(Next() >> 40) / static_cast<float>(steps);
    return from + (to - from) * part;
}

std::string RandomId(size_t length) {
    constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::random_device device;
    std::string id;
    while (id.size() < length) id += letters[device() % letters.size()];
    return id;
}
