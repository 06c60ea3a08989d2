#pragma once
#include "base/std.h"

// Random numbers. Everything that decides something in the game draws from Single<Random>(), so that the same
// seed gives the same battle. Tests set the seed.
class Random {
public:
    Random();
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed);

    uint64_t Next();
    int Range(int from, int below);     // `below` itself is never drawn
    float Range(float from, float to);  // both ends can be drawn

    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (int count = static_cast<int>(list.size()); count > 1;) {
            int drawn = Range(0, count);
            std::swap(list[drawn], list[--count]);
        }
    }

    // Draws one of the rows, or null if no row has a weight above 0. `weight` says how often a row comes,
    // compared with the others:
    //
    //   const ChestConfig* drawn = Single<Random>().DrawByWeight(chests, &ChestConfig::rateChest);
    template <class Rows, class Weight>
    auto DrawByWeight(const Rows& rows, Weight weight) {
        using Number = std::remove_cvref_t<std::invoke_result_t<Weight&, decltype(*std::begin(rows))>>;
        Number total = 0;
        for (const auto& row : rows) total += std::max(std::invoke(weight, row), Number());
        auto drawn = static_cast<decltype(&*std::begin(rows))>(nullptr);
        if (total <= 0) return drawn;
        Number left = std::is_integral_v<Number> ? Range(Number(1), total + 1) : Range(Number(), total);
        for (const auto& row : rows) {
            Number part = std::invoke(weight, row);
            if (part <= 0) continue;
            drawn = &row;
            if ((left -= part) <= 0) break;
        }
        return drawn;
    }

private:
    std::array<uint64_t, 2> _state;
};

// For choices that only change how something looks, like the flight of a coin. They must not draw from
// Random: a battle has to end the same with and without a picture.
class LooksRandom : public Random {
public:
    LooksRandom() : Random(1) {}
};

// An id of letters and digits. Does not use Random, which may have the same seed on two devices.
std::string RandomId(size_t length = 28);
