#pragma once
#include "base/task.h"

// Awaits what one can do without: an error in it is only logged.
inline Task<> Try(Task<> work) {
    try {
        co_await work;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}
