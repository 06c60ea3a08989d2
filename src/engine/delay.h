#pragma once
#include "engine/object.h"

enum class TimeKind { Game, Real };

// Calls that components put off. One never comes if its object was switched off or destroyed first,
// or if a pool gave the object another life.
class Delays {
public:
    // Stops a call that has not come yet.
    class Ticket {
    public:
        void Stop() {
            if (auto stopped = _stopped.lock()) *stopped = true;
        }
        explicit operator bool() const { return !_stopped.expired(); }

    private:
        friend class Delays;
        std::weak_ptr<bool> _stopped;
    };

    // Nothing is started for an inactive object.
    Ticket After(Component& owner, float seconds, std::function<void()> call,
                 TimeKind clock = TimeKind::Game);
    // At the end of the frame, `frames` times; at once for 0.
    Ticket AfterFrames(Component& owner, int frames, std::function<void()> call);

    void StopAll(const Object& object);

    // The parts of a frame that belong to the delays; the frame loop calls them.
    void Step();
    void EndFrame();

private:
    struct Entry {
        Handle<Object> object;
        int activation;
        double end;  // on its clock, or the frames that are left
        TimeKind clock;
        std::function<void()> call;
        std::shared_ptr<bool> stopped;
    };
    static bool IsOver(const Entry& entry);
    static Ticket Add(std::vector<Entry>& entries, Object& object, double end, TimeKind clock,
                      std::function<void()> call);
    template <class IsDue>
    static void CallWhere(std::vector<Entry>& entries, IsDue isDue);

    std::vector<Entry> _timed;
    std::vector<Entry> _framed;
};
