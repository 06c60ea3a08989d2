#pragma once
#include "base/handle.h"

// Sets a flag of its owner and clears it again when the Busy object goes out of scope, also if the task that
// holds it fails or is cancelled.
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
