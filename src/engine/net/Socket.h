#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "engine/tasks/Cancellation.h"

namespace Zorvan {

/// Owns a network connection. The destructor closes it.
class Socket {
public:
    Socket() = default;
    explicit Socket(int handle) : handle(handle) {}
    Socket(Socket&& other) noexcept : handle(other.Release()) {}
    Socket& operator=(Socket&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Socket();

    int GetHandle() const { return handle; }
    /// Returns the handle of the connection, which the caller must then close.
    int Release() { return std::exchange(handle, -1); }

private:
    int handle = -1;
};

/// Opens a TCP connection to a host name or IP address. Blocks until the connection is open. Throws a SocketError if
/// this fails, or a TaskCancelled if it is cancelled.
Socket Connect(const std::string& host, std::uint16_t port, const CancellationToken& cancellation = {});

/// Redirects connections to other addresses, so that a server on this machine can be used under its public name. The
/// server must still have a certificate for the public name.
class HostMap {
public:
    /// From now on, all connections to the host go to the given address and port, whatever port was requested.
    static void Set(const std::string& host, const std::string& address, std::uint16_t port);
    static void Clear();
};

} // namespace Zorvan
