#pragma once
#include "base/game.h"
#include "engine/frame_loop.h"

// How fast the game's own time runs: battles, not windows.
class GameSpeed {
public:
    // Counts from when nobody holds the game any more.
    static void SetTimeScale(float timeScale) {
        Single<State>().timeScale = timeScale;
        Apply();
    }

    // Lets the game stand still as long as it lives. A window that freezes the battle behind it keeps one as
    // a member; several may hold the game at once.
    class Hold {
    public:
        Hold() { Change(1); }
        ~Hold() { Change(-1); }
        Hold(const Hold&) = delete;

    private:
        static void Change(int count) {
            Single<State>().holds += count;
            Apply();
        }
    };

    // Lets the game run at a part of its speed as long as it lives; the newest one counts.
    class SlowMotion {
    public:
        explicit SlowMotion(float part) { Set(part); }
        ~SlowMotion() { Set(1); }
        SlowMotion(const SlowMotion&) = delete;

    private:
        static void Set(float part) {
            Single<State>().part = part;
            Apply();
        }
    };

private:
    struct State {
        float timeScale = 1;
        float part = 1;
        int holds = 0;
    };
    static void Apply() {
        const State& state = Single<State>();
        Single<FrameLoop>().SetTimeScale(state.holds > 0 ? 0 : state.timeScale * state.part);
    }
};
