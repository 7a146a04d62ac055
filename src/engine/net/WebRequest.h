#pragma once

#include <chrono>
#include <stdexcept>
#include <string>

namespace Zorvan {

/// Thrown by FetchText if a request fails.
class WebError : public std::runtime_error {
public:
    enum class Status { ConnectFailure, TrustFailure, Timeout, ProtocolError };

    /// `httpStatus` is the status of the response. It is only set for a ProtocolError.
    WebError(const std::string& message, Status status, int httpStatus = 0)
        : std::runtime_error(message), status(status), httpStatus(httpStatus) {}
    Status GetStatus() const { return status; }
    int GetHttpStatus() const { return httpStatus; }

private:
    Status status;
    int httpStatus;
};

/// Sends a GET request and returns the body of the response as text. Blocks the calling thread. Throws a WebError if
/// the request fails or the server returns an error status.
std::string FetchText(const std::string& address, std::chrono::milliseconds timeout = std::chrono::seconds(100));

} // namespace Zorvan
