#include "base/log.h"

#include <cstdio>

#include "base/task.h"

namespace {
LogHelper::Listener& CurrentListener() {
    static LogHelper::Listener listener;
    return listener;
}
}

LogHelper::Listener LogHelper::SetListener(Listener listener) {
    return std::exchange(CurrentListener(), std::move(listener));
}

std::string LogHelper::FormatMessage(std::string_view color, std::string_view message) {
    return fmt::format("<color={}>{}</color>", color, message);
}

std::string LogHelper::FormatMessageWithCategory(std::string_view color, std::string_view category,
                                                 std::string_view message) {
    return fmt::format("<color={}><b>[{}]</b> {}</color>", color, category, message);
}

void LogHelper::LogException(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const Cancelled&) {
        // The owner of the task was destroyed: that is no error.
    } catch (const std::exception& known) {
        LogError(known.what());
    } catch (...) {
        LogError("unknown error");
    }
}

void LogHelper::Write(LogLevel level, std::string_view category, std::string_view message) {
    if (level != LogLevel::Error && !ShowLog) return;
    std::string_view color = level == LogLevel::Error     ? ERROR_COLOR
                             : level == LogLevel::Warning ? WARNING_COLOR
                                                          : INFO_COLOR;
    std::string line = category.empty() ? FormatMessage(color, message)
                                        : FormatMessageWithCategory(color, category, message);
    if (const Listener& listener = CurrentListener()) {
        listener(level, line);
    } else {
        // Without the colour tags, which a terminal would print as text.
        fmt::print(stderr, "{}{}{}\n", category, category.empty() ? "" : ": ", message);
    }
}
