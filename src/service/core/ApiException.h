#pragma once

#include <cstdint>
#include <exception>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/net/HttpHeaders.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace Quorlimend::Services::Core::Errors {

/// The error numbers that all endpoints share. Numbers from 10000 on belong to the single services.
struct CommonErrorCodes {
    static constexpr std::int32_t SUCCESS = 0;
    static constexpr std::int32_t INVALID_INPUT = 1;
    static constexpr std::int32_t NOT_FOUND = 2;
    static constexpr std::int32_t ALREADY_EXISTS = 3;
    static constexpr std::int32_t TEMPORARY_UNAVAILABLE = 4;
    static constexpr std::int32_t CLOSED = 5;
    static constexpr std::int32_t NETWORK_UNREACHABLE = 30;
    static constexpr std::int32_t NETWORK_TIMEOUT = 31;
    static constexpr std::int32_t NETWORK_UNTRUSTED = 32;
    static constexpr std::int32_t RATE_LIMITED = 33;
    static constexpr std::int32_t OVERLOAD = 34;
    static constexpr std::int32_t INTERNAL_ERROR = 100;
};

/// The body of a refusal by the server. For every other failure of a request, one is made up on this side.
struct ErrorResponse {
    std::int32_t Error = 0;
    std::optional<std::string> Msg{};
    std::optional<std::map<std::string, std::string>> Errordetails{};
    /// The local cause, if any. It never travels.
    std::exception_ptr Exception{};

    static void Describe(Zorvan::JsonMembers<ErrorResponse>& json);
};

/// What a request of a service client fails with. Whatever the cause, Result holds an error number for it.
class ApiException : public std::runtime_error {
public:
    /// These stand in StatusCode when no answer came.
    static constexpr int OfflineStatus = -100, SendFailedStatus = -1;

    int StatusCode;
    /// The body of the answer, where it was kept.
    std::optional<std::string> Response;
    Zorvan::HttpHeaders Headers;
    ErrorResponse Result;
    std::exception_ptr InnerException;

    /// Carries an error that the server has named.
    ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                 Zorvan::HttpHeaders headers, ErrorResponse result, std::exception_ptr innerException);
    /// Works out the error number from the status and the inner exception.
    ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                 Zorvan::HttpHeaders headers, std::exception_ptr innerException = nullptr);

    std::string ToString() const;

    /// Returns the error number for a request that failed on this side: a time-out, an untrusted server or another
    /// failure of the network. Anything else is INTERNAL_ERROR.
    static std::int32_t RecognizeLocalException(const std::exception_ptr& error);
};

} // namespace Quorlimend::Services::Core::Errors

namespace Quorlimend::Services::Core {
using Errors::ApiException;
using Errors::CommonErrorCodes;
using Errors::ErrorResponse;
} // namespace Quorlimend::Services::Core
