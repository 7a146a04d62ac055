#pragma once

#include <chrono>
#include <stdexcept>
#include <string>

namespace Zorvan {

/// Why a plain web request failed.
class WebError : public std::runtime_error {
public:
    enum class Status { ConnectFailure, TrustFailure, Timeout, ProtocolError };

    /// The HTTP status goes with a protocol error: an answer other than success.
    WebError(const std::string& message, Status status, int httpStatus = 0)
        : std::runtime_error(message), status(status), httpStatus(httpStatus) {}
    Status GetStatus() const { return status; }
    int GetHttpStatus() const { return httpStatus; }

private:
    Status status;
    int httpStatus;
};

/// Fetches a text by GET while the calling thread waits. Throws a WebError unless the answer is a success.
std::string FetchText(const std::string& address, std::chrono::milliseconds timeout = std::chrono::seconds(100));

} // namespace Zorvan
