#pragma once
#include "base/game.h"

// The order in which the home screen shows things by itself.
enum class HomeTurn { new_feature, lesson, left_run, rating_or_pack, window };

// What the home screen shows by itself, one thing at a time. The next one comes after the last one has
// closed, and only while nothing covers the home screen.
class HomeLine {
public:
    // Shows something if it is due. Returns true if it has, or if it is still showing it: then nothing behind
    // it is asked.
    using Show = std::function<bool()>;

    bool isQuiet = false;  // only asks about unfinished runs

    // Functions with the same turn are called in the order in which they joined.
    static void Join(HomeTurn turn, Show show) { Single<HomeLine>()._turns.emplace(turn, std::move(show)); }

    // Called whenever nothing covers the home screen.
    void Next() const;

private:
    std::multimap<HomeTurn, Show> _turns;
};
