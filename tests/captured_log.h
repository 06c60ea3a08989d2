#pragma once
#include "base/log.h"

// Collects the lines that the game logs while this object exists, without their colour tags.
class CapturedLog {
public:
    CapturedLog() {
        LogHelper::SetListener([this](LogLevel level, const std::string& line) {
            std::string_view text(line);
            text.remove_prefix(text.find('>') + 1);
            text.remove_suffix(text.size() - text.rfind("</color>"));
            lines.emplace_back(text);
        });
    }
    ~CapturedLog() { LogHelper::SetListener({}); }

    std::string Text() const { return fmt::format("{}", fmt::join(lines, "\n")); }
    std::vector<std::string> lines;
};
