#include "service/common/LogUtils.h"

#include <map>

#include "engine/core/Log.h"

namespace DuveRed::Util {

namespace {
std::map<std::string, bool> moduleState;
}

void LogUtils::SetLogEnbale(const std::string& moduleName, bool state) { moduleState[moduleName] = state; }

void LogUtils::ShowLog(const std::string& moduleName, const std::string& msg) {
    const auto module = moduleState.find(moduleName);
    if (module == moduleState.end() || module->second) Zorvan::Log::Info("[MT] ", moduleName, " ", msg);
}

} // namespace DuveRed::Util
