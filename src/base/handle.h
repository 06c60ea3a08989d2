#pragma once
#include "base/std.h"

// Something that may go away while others still point at it. Handles to it then read as empty;
// a pooled object that is used again counts as another life, so old handles stay empty.
class Mortal {
public:
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;

protected:
    Mortal() : _life(TakeLife()) {}
    ~Mortal() { ReturnLife(_life); }

    // Empties every handle taken so far.
    void EndLife() { ++_life->count; }

private:
    friend class LifeHandle;
    struct Life {
        uint64_t count = 0;
    };
    // Places are used again but never freed, so a handle can always ask.
    static Life* TakeLife();
    static void ReturnLife(Life* life);

    Life* _life;
};

// A stretch of time that others tie something to.
class Span final : public Mortal {
public:
    void End() { EndLife(); }
};

// Knows whether one life of something has ended.
class LifeHandle {
public:
    LifeHandle() = default;
    explicit LifeHandle(const Mortal* mortal)
        : _life(mortal ? mortal->_life : nullptr), _count(mortal ? mortal->_life->count : 0) {}

    bool Exists() const { return _life && _life->count == _count; }
    // True when there was somebody and he is gone; an empty handle never was anybody's.
    bool Ended() const { return _life && _life->count != _count; }
    bool operator==(const LifeHandle&) const = default;

private:
    Mortal::Life* _life = nullptr;
    uint64_t _count = 0;
};

// Of a Mortal, or of something that says with `const Mortal* HandleOwner() const` on whose life its own
// depends.
template <class T>
LifeHandle LifeOf(const T& target) {
    if constexpr (requires { target.HandleOwner(); }) {
        return LifeHandle(target.HandleOwner());
    } else {
        return LifeHandle(&target);
    }
}

// How long `owner` hears what he begins to listen to now. Components know that themselves.
template <class T>
LifeHandle ListeningLifeOf(const T& owner) {
    if constexpr (requires { owner.ListeningLife(); }) {
        return owner.ListeningLife();
    } else {
        return LifeOf(owner);
    }
}

// Points at something that may die: reads as null from then on.
template <class T>
class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    Handle(T* target) : _target(target), _life(target ? LifeOf(*target) : LifeHandle()) {}
    Handle(T& target) : Handle(&target) {}

    T* Get() const { return _life.Exists() ? _target : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Handle& other) const { return Get() == other.Get(); }

private:
    T* _target = nullptr;
    LifeHandle _life;
};
