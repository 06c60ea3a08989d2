#pragma once
#include "base/std.h"

// Base of objects that may be destroyed while a Handle still points to them. The handle then reads as null.
// An object from a pool begins a new life at each use: handles from an earlier life stay null.
class Mortal {
public:
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;

protected:
    Mortal() : _life(TakeLife()) {}
    ~Mortal() { ReturnLife(_life); }

    // Makes all handles taken so far read as null.
    void EndLife() { ++_life->count; }

private:
    friend class LifeHandle;
    struct Life {
        uint64_t count = 0;
    };
    // Life counters are used again but never freed, so that every handle can always read its counter.
    static Life* TakeLife();
    static void ReturnLife(Life* life);

    Life* _life;
};

// A period that handles and subscriptions can be tied to. They end with End().
class Span final : public Mortal {
public:
    void End() { EndLife(); }
};

// Remembers one life of a Mortal and tells whether it has ended.
class LifeHandle {
public:
    LifeHandle() = default;
    explicit LifeHandle(const Mortal* mortal)
        : _life(mortal ? mortal->_life : nullptr), _count(mortal ? mortal->_life->count : 0) {}

    bool Exists() const { return _life && _life->count == _count; }
    // True if the handle pointed to an object that has ended; false for an empty handle.
    bool Ended() const { return _life && _life->count != _count; }
    bool operator==(const LifeHandle&) const = default;

private:
    Mortal::Life* _life = nullptr;
    uint64_t _count = 0;
};

// The life of a Mortal. A class that depends on the life of another object returns that object from
// `const Mortal* HandleOwner() const`.
template <class T>
LifeHandle LifeOf(const T& target) {
    if constexpr (requires { target.HandleOwner(); }) {
        return LifeHandle(target.HandleOwner());
    } else {
        return LifeHandle(&target);
    }
}

// The life that ends a subscription which `owner` makes now. Components choose it themselves.
template <class T>
LifeHandle ListeningLifeOf(const T& owner) {
    if constexpr (requires { owner.ListeningLife(); }) {
        return owner.ListeningLife();
    } else {
        return LifeOf(owner);
    }
}

// A pointer that reads as null once its object has ended.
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
