/*
 * Reports file problems to the shared log, and also to the engine's log while IsShowLog is false.
 */
#include "service/realname/RealNameLog.h"

#include "engine/core/Log.h"

namespace Quorlimend::RealName {

void LogFileFault(const std::string& path, const std::string& problem) {
    LogFault("{0}: {1}", path, problem);
    if (!Log::LogHelper::IsShowLog()) Zorvan::Log::Error(path, ": ", problem);
}

} // namespace Quorlimend::RealName
