#pragma once
#include "engine/object.h"

enum class TimeKind { Game, Real };

// Calls that components make later. A call is dropped if its object becomes inactive or is destroyed first,
// or if a pool uses the object again.
class Delays {
public:
    // Stop() cancels a call that was not made yet.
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

    // Does nothing if the owner's object is inactive.
    Ticket After(Component& owner, float seconds, std::function<void()> call,
                 TimeKind clock = TimeKind::Game);
    // Makes the call at the end of a frame, after `frames` frames; at once for 0.
    Ticket AfterFrames(Component& owner, int frames, std::function<void()> call);

    void StopAll(const Object& object);

    // The frame loop calls these in every frame.
    void Step();
    void EndFrame();

private:
    struct Entry {
        Handle<Object> object;
        int activation;
        double end;  // time on `clock`, or the number of frames left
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
