#pragma once

#include <exception>
#include <string>

namespace DuveRed::Agent {

/// Why a login at an app store has failed.
struct SdkError {
    std::string errorCode;
    std::string message;
    std::exception_ptr exception{}; ///< The exception that caused the failure, or null.
};

} // namespace DuveRed::Agent
