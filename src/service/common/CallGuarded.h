#pragma once

#include <exception>
#include <functional>
#include <string>

#include "engine/tasks/Task.h"

namespace Quorlimend::Utils {

/// Calls the function `handlers`. If the function throws, logs the label and the exception's text. The exception does
/// not reach the caller.
template<class LogHelper> void CallGuarded(const std::string& label, const std::function<void()>& handlers) {
    try {
        handlers();
    } catch (...) {
        LogHelper::GetInstance().LogError(label + " Get Err:" + Zorvan::GetErrorText(std::current_exception()));
    }
}

} // namespace Quorlimend::Utils
