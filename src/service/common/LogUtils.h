#pragma once

#include <string>

namespace DuveRed::Util {

/// Writes log lines that carry the name of a module and can be switched off for it. The switches are set at the start,
/// before other threads log.
class LogUtils {
public:
    static void SetLogEnbale(const std::string& moduleName, bool state);
    /// A module that was never switched does log.
    static void ShowLog(const std::string& moduleName, const std::string& msg);
};

} // namespace DuveRed::Util
