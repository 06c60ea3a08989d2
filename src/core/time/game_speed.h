#pragma once
#include "base/game.h"
#include "engine/frame_loop.h"

// The speed of the game's time, in which battles run, but not windows.
class GameSpeed {
public:
    // Takes effect when no Hold exists any more.
    static void SetTimeScale(float timeScale) {
        Single<State>().timeScale = timeScale;
        Apply();
    }

    // Stops the game's time while the object exists. A window that pauses the battle behind it has one as a
    // member. Several can exist at once.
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

    // Slows the game's time to a part of its speed while the object exists. Use one at a time: when any of
    // them ends, the speed is normal again.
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
