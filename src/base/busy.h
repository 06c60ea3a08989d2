#pragma once
#include "base/handle.h"

// Keeps a flag of its owner set until a task ends, however it ends.
class Busy {
public:
    template <class Owner>
    Busy(const Owner& owner, bool& flag) : _life(LifeOf(owner)), _flag(flag) {
        flag = true;
    }
    ~Busy() {
        if (_life.Exists()) _flag = false;
    }
    Busy(const Busy&) = delete;

private:
    LifeHandle _life;
    bool& _flag;
};
