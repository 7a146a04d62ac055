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

/// The error numbers that all services share. Numbers from 10000 on have a different meaning in each service.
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

/// The error record that the server sends when it refuses a request. For failures without such a record, ApiException
/// creates one.
struct ErrorResponse {
    std::int32_t Error = 0;
    std::optional<std::string> Msg{};
    std::optional<std::map<std::string, std::string>> Errordetails{};
    /// The local exception behind the error, or null. Not part of the JSON.
    std::exception_ptr Exception{};

    static void Describe(Zorvan::JsonMembers<ErrorResponse>& json);
};

/// Thrown when a request of a ServiceClient fails. Result.Error always holds an error number, even if no server has
/// answered.
class ApiException : public std::runtime_error {
public:
    /// The values of StatusCode if there is no HTTP answer. OfflineStatus: the device is offline. SendFailedStatus:
    /// sending the request or receiving the answer has failed.
    static constexpr int OfflineStatus = -100, SendFailedStatus = -1;

    int StatusCode;
    /// The body of the HTTP answer. Empty if there was none or it wasn't kept.
    std::optional<std::string> Response;
    Zorvan::HttpHeaders Headers;
    ErrorResponse Result;
    std::exception_ptr InnerException;

    /// Creates the exception for a request that the server has refused. The parameter result is the server's error
    /// record.
    ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                 Zorvan::HttpHeaders headers, ErrorResponse result, std::exception_ptr innerException);
    /// Creates the exception for a failure without an error record from the server. Result is filled in from the status
    /// code and the inner exception.
    ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                 Zorvan::HttpHeaders headers, std::exception_ptr innerException = nullptr);

    std::string ToString() const;

    /// Returns the CommonErrorCodes number for the exception of a failed request: a time-out, an untrusted server or
    /// another network failure. Any other exception gives INTERNAL_ERROR.
    static std::int32_t RecognizeLocalException(const std::exception_ptr& error);
};

} // namespace Quorlimend::Services::Core::Errors

namespace Quorlimend::Services::Core {
using Errors::ApiException;
using Errors::CommonErrorCodes;
using Errors::ErrorResponse;
} // namespace Quorlimend::Services::Core
