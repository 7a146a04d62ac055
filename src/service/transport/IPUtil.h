#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Quorlimend::Utils {

/// Where a server is. Without an address nobody knows.
using IP_Port = std::pair<std::optional<std::string>, std::uint16_t>;

/// Addresses of servers as texts: "10.0.0.1:7233".
class IPUtil {
public:
    /// Returns the empty pair for a text that is no address and port.
    static IP_Port ParseToIP_Port(const std::optional<std::string>& data);
    static std::optional<std::uint16_t> ParsePort(std::string_view text);
    /// An IPv4 or IPv6 address, and not a name.
    static bool IsAddress(const std::string& host);
    /// Waits for the first IPv4 address of a host; empty when it has none. Throws a std::runtime_error when the name
    /// cannot be looked up.
    static std::string GetHostAddresses(const std::string& hostNameOrAddress);
    /// For the log: "(10.0.0.1, 7233)".
    static std::string ToString(const IP_Port& pair);
};

} // namespace Quorlimend::Utils
