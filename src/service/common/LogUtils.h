#pragma once

#include <string>

namespace DuveRed::Util {

/// Writes log lines that contain the name of a module. SetLogEnbale switches the lines of a module on or off. Call
/// SetLogEnbale only at program start, before other threads write to the log.
class LogUtils {
public:
    static void SetLogEnbale(const std::string& moduleName, bool state);
    /// Writes a log line, unless SetLogEnbale has switched off the module's lines.
    static void ShowLog(const std::string& moduleName, const std::string& msg);
};

} // namespace DuveRed::Util
