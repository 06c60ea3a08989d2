#pragma once
#include "base/std.h"

// Owns every object that exists once, like services and the frame loop. Single<T>() creates it when it is
// first used; at the end all are destroyed in reverse order. Only tests create a second Game, which is then
// the current one.
class Game {
public:
    Game();
    ~Game();
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;

    static Game& Current();

    template <class T>
    T& Get() {
        size_t index = IndexOf<T>();
        if (index < _slots.size() && _slots[index]) return *static_cast<T*>(_slots[index]);
        return Make<T>(index);
    }

    // Makes `object` the one instance of T, for example a test's stand-in. Call it before T is first used.
    template <class T>
    T& Provide(std::unique_ptr<T> object) {
        T& made = *object;
        Keep(IndexOf<T>(), &made, [object = object.release()] { delete object; });
        return made;
    }

    // `call` runs when the game ends, before any of its objects is destroyed.
    void BeforeEnd(std::function<void()> call) { _endCalls.push_back(std::move(call)); }

private:
    template <class T>
    static size_t IndexOf() {
        static const size_t index = NextIndex();
        return index;
    }

    template <class T>
    T& Make(size_t index) {
        if constexpr (std::is_abstract_v<T>) {
            throw std::logic_error("nothing was provided for an interface that is asked for");
        } else {
            return Provide(std::make_unique<T>());
        }
    }

    static size_t NextIndex();
    void Keep(size_t index, void* object, std::function<void()> destroy);

    struct Kept {
        size_t index;
        std::function<void()> destroy;
    };
    std::vector<void*> _slots;
    std::vector<Kept> _made;
    std::vector<std::function<void()>> _endCalls;
    Game* _previous;
};

// The one instance of T in the current game.
template <class T>
T& Single() {
    return Game::Current().Get<T>();
}
