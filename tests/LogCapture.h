#pragma once

#include <string>
#include <vector>

#include "engine/core/Log.h"

namespace Zorvan {

/// Collects what is logged while it lives, so that a test can look at it.
class LogCapture {
public:
    LogCapture() : number(Log::AddListener([this](const Log::Line& line) { lines.push_back(line); })) {}
    ~LogCapture() { Log::RemoveListener(number); }
    LogCapture(const LogCapture&) = delete;

    /// All texts of a level and above, one a line.
    std::string GetText(LogLevel from = LogLevel::Info) const {
        std::string text;
        for (const Log::Line& line : lines)
            if (line.level >= from) text += line.text + "\n";
        return text;
    }
    std::string GetErrors() const { return GetText(LogLevel::Error); }

private:
    std::vector<Log::Line> lines;
    int number;
};

} // namespace Zorvan
