#pragma once

#include <mutex>
#include <string>
#include <vector>

#include "engine/core/Log.h"

namespace Zorvan {

/// Collects what is logged while it lives, so that a test can look at it.
class LogCapture {
public:
    LogCapture() : number(Log::AddListener([this](const Log::Line& line) { Take(line); })) {}
    ~LogCapture() { Log::RemoveListener(number); }
    LogCapture(const LogCapture&) = delete;

    /// All texts of a level and above, one a line.
    std::string GetText(LogLevel from = LogLevel::Info) const {
        const std::lock_guard guard(lock);
        std::string text;
        for (const Log::Line& line : lines)
            if (line.level >= from) text += line.text + "\n";
        return text;
    }
    std::string GetErrors() const { return GetText(LogLevel::Error); }

private:
    mutable std::mutex lock; ///< Any thread may write a line.
    std::vector<Log::Line> lines;
    int number;

    void Take(const Log::Line& line) {
        const std::lock_guard guard(lock);
        lines.push_back(line);
    }
};

} // namespace Zorvan
