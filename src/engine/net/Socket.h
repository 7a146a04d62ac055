#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "engine/tasks/Cancellation.h"

namespace Zorvan {

/// An open network connection, closed when its owner goes.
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
    /// Gives up the ownership.
    int Release() { return std::exchange(handle, -1); }

private:
    int handle = -1;
};

/// Opens a TCP connection to a name or an address, and waits for it. Throws a SocketError, or TaskCancelled.
Socket Connect(const std::string& host, std::uint16_t port, const CancellationToken& cancellation = {});

/// Leads connections elsewhere, for servers that run on this machine under their public names. The certificate must
/// still belong to the public name.
class HostMap {
public:
    /// From now on connections to the host, whatever their port, go to this address and port.
    static void Set(const std::string& host, const std::string& address, std::uint16_t port);
    static void Clear();
};

} // namespace Zorvan
