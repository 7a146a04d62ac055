#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Zorvan {

/// The parts of a web address that decide where to connect.
struct WebAddress {
    /// The whole address, with everything in it that must be escaped.
    std::string text;
    std::string scheme;
    /// Without the brackets of an IPv6 address.
    std::string host;
    std::uint16_t port = 0;

    /// Reads an http or https address; one that is relative starts from the base. Throws std::invalid_argument for
    /// anything else.
    static WebAddress Parse(std::string_view address, const std::string& base = {});
    /// Returns a copy of this address that leads to another host.
    WebAddress WithHost(const std::string& host) const;
    bool IsSecure() const { return scheme == "https"; }
};

} // namespace Zorvan
