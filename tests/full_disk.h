#pragma once
#include <sys/resource.h>

#include <csignal>

// While this object exists, no file can grow beyond 100 bytes. To the game that is a full disk.
class FullDisk {
public:
    FullDisk() {
        getrlimit(RLIMIT_FSIZE, &_before);
        rlimit full{100, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &_before);
        signal(SIGXFSZ, _handler);
    }

private:
    rlimit _before;
    sighandler_t _handler = signal(SIGXFSZ, SIG_IGN);
};
