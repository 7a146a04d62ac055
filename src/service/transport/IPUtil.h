#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Quorlimend::Utils {

/// The address and the port of a server. The address has no value if the server could not be found.
using IP_Port = std::pair<std::optional<std::string>, std::uint16_t>;

/// Converts server addresses such as "10.0.0.1:7233" from and to text.
class IPUtil {
public:
    /// Converts a text such as "10.0.0.1:7233" to an address and a port. Returns an empty pair if the text has another
    /// form.
    static IP_Port ParseToIP_Port(const std::optional<std::string>& data);
    static std::optional<std::uint16_t> ParsePort(std::string_view text);
    /// Whether the text is an IPv4 or IPv6 address and not a host name.
    static bool IsAddress(const std::string& host);
    /// Returns the first IPv4 address of a host, or an empty text if it has none. Blocks the thread. Throws a
    /// std::runtime_error if the name can't be resolved. The game never calls this.
    static std::string GetHostAddresses(const std::string& hostNameOrAddress);
    /// Returns the pair as text for the log, such as "(10.0.0.1, 7233)".
    static std::string ToString(const IP_Port& pair);
};

} // namespace Quorlimend::Utils
