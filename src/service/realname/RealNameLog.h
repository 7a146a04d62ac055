#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/core/Text.h"
#include "engine/tasks/Task.h"
#include "service/common/CallGuarded.h"
#include "service/common/LogHelper.h"

// Functions for writing to the shared log. No line may contain a name, an ID number, a birth date or an account id.

namespace Quorlimend::RealName {

template<class... Arguments> void LogLine(std::string_view format, const Arguments&... arguments) {
    Log::LogHelper::GetInstance().Log(Zorvan::Format(format, arguments...));
}

template<class... Arguments> void LogFault(std::string_view format, const Arguments&... arguments) {
    Log::LogHelper::GetInstance().LogError(Zorvan::Format(format, arguments...));
}

/// Logs that a file is damaged or can't be written. Writes to the engine's log as well as to the shared log, since a
/// release build does not print the shared log.
void LogFileFault(const std::string& path, const std::string& problem);

inline const char* BoolText(bool value) { return value ? "True" : "False"; }

/// Returns the message of the exception that is being handled.
inline std::string CaughtText() { return Zorvan::GetErrorText(std::current_exception()); }

/// Raises an event. If a handler throws an exception, the exception does not reach the caller. It is logged, and the
/// log message begins with the label.
template<class Event, class... Arguments>
void RaiseGuarded(const std::string& label, const Event& event, const Arguments&... arguments) {
    Utils::CallGuarded<Log::LogHelper>(label, [&] { event(arguments...); });
}

} // namespace Quorlimend::RealName
