#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Zorvan {

/// The parts of a web address that decide where to connect.
struct WebAddress {
    /// The complete address, in which special characters are escaped.
    std::string text;
    std::string scheme;
    /// The host name or IP address. An IPv6 address has no brackets here.
    std::string host;
    std::uint16_t port = 0;

    /// Parses an http or https address. A relative address refers to `base`. Throws std::invalid_argument if the
    /// address is invalid.
    static WebAddress Parse(std::string_view address, const std::string& base = {});
    /// Returns a copy of this address with another host.
    WebAddress WithHost(const std::string& host) const;
    bool IsSecure() const { return scheme == "https"; }
};

} // namespace Zorvan
