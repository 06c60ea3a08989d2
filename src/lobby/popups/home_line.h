#pragma once
#include "base/game.h"

// In which order the home shows things by itself.
enum class HomeTurn { new_feature, lesson, left_run, rating, pack, window };

// What the home shows by itself, one thing at a time: the next one comes when the last has gone, and only
// while the player looks at the home with nothing over it.
class HomeLine {
public:
    // Begins what is due. True when it has, and as long as it goes on: then nobody behind has a turn.
    using Show = std::function<bool()>;

    bool isQuiet = false;  // asks about left runs alone

    // Those of one turn follow each other in the order in which they joined.
    static void Join(HomeTurn turn, Show show) { Single<HomeLine>()._turns.emplace(turn, std::move(show)); }

    // Whenever the home is free.
    void Next() const;

private:
    std::multimap<HomeTurn, Show> _turns;
};
