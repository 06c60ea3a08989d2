#pragma once
#include "base/std.h"

enum class LogLevel { Information, Warning, Error };

// All log lines go through this class. Errors are always written, information and warnings only while ShowLog
// is on (on developers' devices).
class LogHelper {
public:
    static inline bool ShowLog = false;

    static constexpr std::string_view INFO_COLOR = "black";
    static constexpr std::string_view WARNING_COLOR = "yellow";
    static constexpr std::string_view ERROR_COLOR = "red";

    static void Log(std::string_view message) { Write(LogLevel::Information, {}, message); }
    static void Log(std::string_view category, std::string_view message) {
        Write(LogLevel::Information, category, message);
    }
    static void LogWarning(std::string_view message) { Write(LogLevel::Warning, {}, message); }
    static void LogWarning(std::string_view category, std::string_view message) {
        Write(LogLevel::Warning, category, message);
    }
    static void LogError(std::string_view message) { Write(LogLevel::Error, {}, message); }
    static void LogError(std::string_view category, std::string_view message) {
        Write(LogLevel::Error, category, message);
    }

    template <class... Args>
    static void LogFormat(fmt::format_string<Args...> format, Args&&... args) {
        if (ShowLog) Log(fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void LogWarningFormat(fmt::format_string<Args...> format, Args&&... args) {
        if (ShowLog) LogWarning(fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void LogErrorFormat(fmt::format_string<Args...> format, Args&&... args) {
        LogError(fmt::format(format, std::forward<Args>(args)...));
    }

    static void LogException(const std::exception& error) { LogError(error.what()); }
    static void LogException(std::string_view category, const std::exception& error) {
        LogError(category, error.what());
    }
    static void LogException(const std::exception_ptr& error);

    static std::string FormatMessage(std::string_view color, std::string_view message);
    static std::string FormatMessageWithCategory(std::string_view color, std::string_view category,
                                                 std::string_view message);

    // Receives the finished lines instead of the error output. Tests and the log viewer set one.
    using Listener = std::function<void(LogLevel, const std::string& line)>;
    // Returns the previous listener.
    static Listener SetListener(Listener listener);

private:
    static void Write(LogLevel level, std::string_view category, std::string_view message);
};

// Runs `call`. An exception is logged and goes no further; returns false then.
template <class Call>
bool Guarded(Call&& call) {
    try {
        call();
        return true;
    } catch (...) {
        LogHelper::LogException(std::current_exception());
        return false;
    }
}
