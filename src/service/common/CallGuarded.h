#pragma once

#include <exception>
#include <functional>
#include <string>

#include "engine/tasks/Task.h"

namespace Quorlimend::Utils {

/// Calls somebody else's handlers. What they throw goes into the given log under the label, and ends there.
template<class LogHelper> void CallGuarded(const std::string& label, const std::function<void()>& handlers) {
    try {
        handlers();
    } catch (...) {
        LogHelper::GetInstance().LogError(label + " Get Err:" + Zorvan::GetErrorText(std::current_exception()));
    }
}

} // namespace Quorlimend::Utils
