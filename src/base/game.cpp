#include "base/game.h"

#include "base/task.h"

namespace {
Game* current = nullptr;
}

Game::Game() : _previous(current) {
    current = this;
    // Created first and so destroyed last: destructors of other objects may still start tasks.
    Get<TaskLoop>();
}

Game::~Game() {
    // Tasks end first, while the objects that they use still exist.
    Get<TaskLoop>().CancelAll();
    for (auto call = _endCalls.rbegin(); call != _endCalls.rend(); ++call) (*call)();
    while (!_made.empty()) {
        Kept last = std::move(_made.back());
        _made.pop_back();
        last.destroy();
        _slots[last.index] = nullptr;
    }
    current = _previous;
}

Game& Game::Current() {
    if (!current) throw std::logic_error("no Game is running");
    return *current;
}

size_t Game::NextIndex() {
    static size_t next = 0;
    return next++;
}

void Game::Keep(size_t index, void* object, std::function<void()> destroy) {
    if (index >= _slots.size()) _slots.resize(index + 1);
    if (_slots[index]) {
        destroy();
        throw std::logic_error("a single object was made twice: its constructor asks for itself");
    }
    _slots[index] = object;
    _made.push_back({index, std::move(destroy)});
}
