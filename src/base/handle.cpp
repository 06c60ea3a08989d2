#include "base/handle.h"

namespace {
template <class Life>
struct Lives {
    std::deque<Life> all;
    std::vector<Life*> free;
};
template <class Life>
Lives<Life>& AllLives() {
    static auto* lives = new Lives<Life>;  // never deleted: static objects may hold handles to the end
    return *lives;
}
}

Mortal::Life* Mortal::TakeLife() {
    auto& lives = AllLives<Life>();
    if (lives.free.empty()) return &lives.all.emplace_back();
    Life* life = lives.free.back();
    lives.free.pop_back();
    return life;
}

void Mortal::ReturnLife(Life* life) {
    ++life->count;
    AllLives<Life>().free.push_back(life);
}
