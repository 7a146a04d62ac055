#include "engine/platform/TimeServer.h"

#include <array>
#include <memory>

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/DateTime.h"

namespace Zorvan {

namespace {

/// A packet of NTP. A time in it has 64 bits: 32 for the seconds since 1900, and 32 for the fraction of a second.
using Packet = std::array<std::uint8_t, 48>;
constexpr std::size_t ReceivedAt = 32, SentAt = 40;
constexpr std::int64_t SecondsFrom1900To1970 = 2'208'988'800;

std::int64_t ReadTicks(const Packet& packet, std::size_t at) {
    std::uint64_t value = 0;
    for (std::size_t i = 0; i < 8; ++i) value = value << 8 | packet[at + i];
    const auto seconds = static_cast<std::int64_t>(value >> 32) - SecondsFrom1900To1970;
    const auto fraction = static_cast<std::int64_t>((value & 0xFFFFFFFF) * DateTime::TicksPerSecond >> 32);
    return DateTime::UnixEpochTicks + seconds * DateTime::TicksPerSecond + fraction;
}

} // namespace

std::optional<std::int64_t> AskTimeServer(const std::string& host, int port) {
    addrinfo wanted{};
    wanted.ai_socktype = SOCK_DGRAM;
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return std::nullopt;
    const std::unique_ptr<addrinfo, void (*)(addrinfo*)> address(found, freeaddrinfo);

    const int handle = socket(address->ai_family, address->ai_socktype, address->ai_protocol);
    if (handle < 0) return std::nullopt;
    const timeval limit{2, 0};
    setsockopt(handle, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);

    Packet packet{};
    packet[0] = 0x23; // a request of a client in version 4 of NTP
    const std::int64_t asked = DateTime::UtcNow().ticks;
    const bool isAnswered = connect(handle, address->ai_addr, address->ai_addrlen) == 0 &&
                            send(handle, packet.data(), packet.size(), 0) == static_cast<ssize_t>(packet.size()) &&
                            recv(handle, packet.data(), packet.size(), 0) == static_cast<ssize_t>(packet.size());
    const std::int64_t answered = DateTime::UtcNow().ticks;
    close(handle);
    const bool isServer = (packet[0] & 7) == 4, knowsTheTime = packet[1] != 0;
    if (!isAnswered || !isServer || !knowsTheTime) return std::nullopt;

    // Assumes that the request and the response take equally long.
    return ((ReadTicks(packet, ReceivedAt) - asked) + (ReadTicks(packet, SentAt) - answered)) / 2;
}

} // namespace Zorvan
