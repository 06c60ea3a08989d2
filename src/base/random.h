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

private:
    std::array<uint64_t, 2> _state;
};

// What only looks one way or the other, like the flight of a coin, draws from Single<LooksRandom>(): with or
// without a picture, a battle ends the same.
class LooksRandom : public Random {
public:
    LooksRandom() : Random(1) {}
};
