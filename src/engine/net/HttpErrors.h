#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace Zorvan {

/// Thrown if there is no complete response to a request. The reason is the exception that caused this, such as a
/// SocketError or a TlsError, or null if none is known.
///
/// A request that is cancelled or times out fails with a TaskCancelled instead. While its connection is still being
/// opened, the request may also fail with an HttpRequestError whose reason is a TaskCancelled.
class HttpRequestError : public std::runtime_error {
public:
    explicit HttpRequestError(const std::string& message, std::exception_ptr reason = nullptr)
        : std::runtime_error(message), reason(std::move(reason)) {}
    const std::exception_ptr& GetReason() const { return reason; }

private:
    std::exception_ptr reason;
};

/// Thrown if a connection cannot be opened. Contains the error code of the system.
class SocketError : public std::runtime_error {
public:
    SocketError(const std::string& message, int code) : std::runtime_error(message), code(code) {}
    int GetCode() const { return code; }

private:
    int code;
};

/// Thrown if the certificate of a server was refused, or if no TLS connection to the server is possible.
class TlsError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace Zorvan
