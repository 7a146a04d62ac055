/*
 * Turns a failed request into an ApiException whose Result carries one of the shared error
 * numbers. If the server sent an error record, that record is stored as it is. Otherwise the
 * second constructor builds one from the status code, body, headers and inner exception. Local
 * exceptions are classified by rethrowing them, and HTTP failures are followed down through their
 * nested reasons.
 */
#include "service/core/ApiException.h"

#include "engine/net/HttpErrors.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/Task.h"

namespace Quorlimend::Services::Core::Errors {

using Zorvan::Concat;
using Zorvan::HttpHeaders;

namespace {

constexpr int TooManyRequestsStatus = 429;

// Quotes only a prefix of the body, so that a long error page doesn't swamp the message. The whole
// body stays in Response.
std::string MakeApiMessage(const std::string& message, int statusCode, const std::optional<std::string>& response) {
    constexpr std::size_t LongestQuote = 512;
    return Concat(message, "\n\nStatus: ", statusCode, "\nResponse: \n",
                  response ? Zorvan::Utf16Prefix(*response, LongestQuote) : "(null)");
}

/// Returns the seconds in the Retry-After header: 10 if it is missing, 0 if it isn't a number.
std::int32_t GetRetryDelay(const HttpHeaders& headers) {
    constexpr std::int32_t UsualDelay = 10;
    if (!headers.Contains("Retry-After")) return UsualDelay;
    std::int64_t seconds = 0;
    const bool isNumber = Zorvan::Detail::ParseWhole(Zorvan::Trim(headers.Get("Retry-After")), seconds);
    // The number is parsed in 64 bits so that its range can be checked before narrowing:
    // 3000000000 is a number but doesn't fit, so it gives 0 and not a wrapped value. The date form
    // of Retry-After also gives 0.
    return isNumber && std::in_range<std::int32_t>(seconds) ? static_cast<std::int32_t>(seconds) : 0;
}

// Starts from INTERNAL_ERROR and replaces it for three status codes only. For example, 503 keeps
// 100, while 429 without a Retry-After header gives 33 and the detail "Retry-After" = "10".
ErrorResponse MakeErrorResponse(int statusCode, const std::optional<std::string>& response, const HttpHeaders& headers,
                                const std::exception_ptr& cause) {
    ErrorResponse made{.Error = CommonErrorCodes::INTERNAL_ERROR,
                       .Msg = Concat("Internal server error, status code: ", statusCode),
                       .Exception = cause};
    auto& details = made.Errordetails.emplace();
    details["Response"] = response.value_or("");
    if (statusCode == ApiException::OfflineStatus) {
        made.Error = CommonErrorCodes::NETWORK_UNREACHABLE;
    } else if (statusCode == ApiException::SendFailedStatus) {
        made.Error = ApiException::RecognizeLocalException(cause);
    } else if (statusCode == TooManyRequestsStatus) {
        made.Error = CommonErrorCodes::RATE_LIMITED;
        details["Retry-After"] = std::to_string(GetRetryDelay(headers));
    }
    return made;
}

/// Returns the CommonErrorCodes number for an HTTP failure, found by going through its nested causes.
std::int32_t RecognizeHttpFailure(const Zorvan::HttpRequestError& failure) {
    try {
        // Without a reason nothing is thrown, and control falls through to NETWORK_UNREACHABLE at
        // the end.
        if (failure.GetReason()) std::rethrow_exception(failure.GetReason());
    } catch (const Zorvan::TaskCancelled&) {
        return CommonErrorCodes::NETWORK_TIMEOUT;
    } catch (const Zorvan::TlsError&) {
        return CommonErrorCodes::NETWORK_UNTRUSTED;
    } catch (const Zorvan::HttpRequestError& inner) {
        // One failure may wrap another, so the search goes on inside: a TaskCancelled two levels
        // down still gives NETWORK_TIMEOUT.
        return RecognizeHttpFailure(inner);
    } catch (...) {
        // Every other reason is a plain failure of the network.
    }
    return CommonErrorCodes::NETWORK_UNREACHABLE;
}

} // namespace

void ErrorResponse::Describe(Zorvan::JsonMembers<ErrorResponse>& json) {
    json.Member("error", &ErrorResponse::Error);
    json.Member("msg", &ErrorResponse::Msg);
    json.Member("errordetails", &ErrorResponse::Errordetails);
}

// The base class is initialized before the members, so the message is built while response still
// holds its text.
ApiException::ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                           HttpHeaders headers, ErrorResponse result, std::exception_ptr innerException)
    : std::runtime_error(MakeApiMessage(message, statusCode, response)), StatusCode(statusCode),
      Response(std::move(response)), Headers(std::move(headers)), Result(std::move(result)),
      InnerException(std::move(innerException)) {}

ApiException::ApiException(const std::string& message, int statusCode, std::optional<std::string> response,
                           HttpHeaders headers, std::exception_ptr innerException)
    : ApiException(message, statusCode, std::move(response), std::move(headers), {}, std::move(innerException)) {
    // The delegated constructor has already moved the parameters away, so the record must be built
    // from the members.
    Result = MakeErrorResponse(StatusCode, Response, Headers, InnerException);
}

std::string ApiException::ToString() const {
    const std::string cause = InnerException ? "\n" + Zorvan::GetErrorText(InnerException) : "";
    // Prints the whole body first, because what() contains only its shortened form.
    return Concat("HTTP Response: \n\n", Response.value_or(""), "\n\n", what(), cause);
}

// A null pointer throws nothing here and so gives INTERNAL_ERROR.
std::int32_t ApiException::RecognizeLocalException(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const Zorvan::TaskCancelled&) {
        return CommonErrorCodes::NETWORK_TIMEOUT;
    } catch (const Zorvan::HttpRequestError& failure) {
        return RecognizeHttpFailure(failure);
    } catch (...) {
        // Any other exception has nothing to do with the network.
    }
    return CommonErrorCodes::INTERNAL_ERROR;
}

} // namespace Quorlimend::Services::Core::Errors
