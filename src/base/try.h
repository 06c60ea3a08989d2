#pragma once
#include "base/task.h"

// Awaits work that the caller can do without: an exception is only logged.
inline Task<> Try(Task<> work) {
    try {
        co_await work;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}
