#pragma once

#include <exception>
#include <string>

namespace DuveRed::Agent {

/// Why the login through an agent has failed.
struct SdkError {
    std::string errorCode;
    std::string message;
    std::exception_ptr exception{}; ///< Null if no exception lies behind the failure.
};

} // namespace DuveRed::Agent
