#pragma once
#include "base/task.h"

namespace within {

template <class T>
Task<> Report(Task<T> work, Completion<std::optional<T>> first) {
    try {
        T result = co_await work;
        first.Set(std::move(result));
    } catch (...) {
        first.Fail(std::current_exception());
    }
}

template <class T>
Task<> GiveUp(double seconds, Completion<std::optional<T>> first) {
    co_await RealSeconds(seconds);
    first.Set(std::nullopt);
}

}

// Waits for the result of `work`, but at most `seconds` of real time. After that it returns nothing; the work
// goes on and its result is dropped.
template <class T>
Task<std::optional<T>> Within(double seconds, Task<T> work) {
    Completion<std::optional<T>> first;
    within::Report(std::move(work), first).Forget();
    if (!first.IsSet()) within::GiveUp(seconds, first).Forget();
    std::optional<T> result = co_await first.Result();
    co_return result;
}

// Turns work without a result into work that returns true, for Within().
inline Task<bool> Done(Task<> work) {
    co_await work;
    co_return true;
}
