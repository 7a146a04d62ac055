#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace Zorvan {

/// A request that got no complete answer. The reason stands in it where there is one: a SocketError, a TlsError, or a
/// TaskCancelled when the request was cancelled, or its time was up, before a connection stood. Later the same ends in
/// the TaskCancelled itself.
class HttpRequestError : public std::runtime_error {
public:
    explicit HttpRequestError(const std::string& message, std::exception_ptr reason = nullptr)
        : std::runtime_error(message), reason(std::move(reason)) {}
    const std::exception_ptr& GetReason() const { return reason; }

private:
    std::exception_ptr reason;
};

/// A connection that could not be opened, with the system's error number.
class SocketError : public std::runtime_error {
public:
    SocketError(const std::string& message, int code) : std::runtime_error(message), code(code) {}
    int GetCode() const { return code; }

private:
    int code;
};

/// A server that could not prove who it is, or speaks no common TLS.
class TlsError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace Zorvan
