#pragma once
#include "base/std.h"

// A generator of chance. Whatever decides something draws from Single<Random>(), so that one seed is one
// battle; a test sets its seed.
class Random {
public:
    Random();
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed);

    uint64_t Next();
    int Range(int from, int below);     // the upper end is never drawn
    float Range(float from, float to);  // both ends can be drawn

    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (int count = static_cast<int>(list.size()); count > 1;) {
            int drawn = Range(0, count);
            std::swap(list[drawn], list[--count]);
        }
    }

    // One of the rows: `weight` says how often each comes, compared with the others; a row without weight
    // never does. Null when none has any.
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

// What only looks one way or the other, like the flight of a coin, draws from Single<LooksRandom>(): with or
// without a picture, a battle ends the same.
class LooksRandom : public Random {
public:
    LooksRandom() : Random(1) {}
};

// Letters and digits that nobody else draws: not from Random, which may be seeded alike on two devices.
std::string RandomId(size_t length = 28);
