#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/core/Text.h"
#include "engine/tasks/Task.h"
#include "service/common/CallGuarded.h"
#include "service/common/LogHelper.h"

// Short ways into the shared log. No line may hold a name, an ID number, a birth date or an account id.

namespace Quorlimend::RealName {

template<class... Arguments> void LogLine(std::string_view format, const Arguments&... arguments) {
    Log::LogHelper::GetInstance().Log(Zorvan::Format(format, arguments...));
}

template<class... Arguments> void LogFault(std::string_view format, const Arguments&... arguments) {
    Log::LogHelper::GetInstance().LogError(Zorvan::Format(format, arguments...));
}

/// Reports a file that is damaged or cannot be written. A release build does not print the shared log, so the line goes
/// to the engine's log as well.
void LogFileFault(const std::string& path, const std::string& problem);

inline const char* BoolText(bool value) { return value ? "True" : "False"; }

/// Returns the message of the exception that is being handled.
inline std::string CaughtText() { return Zorvan::GetErrorText(std::current_exception()); }

/// Raises an event. What a handler throws is logged under the label and ends there.
template<class Event, class... Arguments>
void RaiseGuarded(const std::string& label, const Event& event, const Arguments&... arguments) {
    Utils::CallGuarded<Log::LogHelper>(label, [&] { event(arguments...); });
}

} // namespace Quorlimend::RealName
