#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Quorlimend::Utils {

/// The protocols that a Url can have.
enum class Protocol : std::int32_t { file, ftp, http, https, ed2k };

class IUrlFix;

/// Builds a web address from its parts. Copies share their parameters.
///
///     Url::CreateUrl().SetHostname("example.org").SetPath("addr").SetParam("game", name).ToString()
class Url {
public:
    using Params = std::vector<std::pair<std::string, std::optional<std::string>>>;

    /// Returns an address with http and port 80. All other parts are empty.
    static Url CreateUrl() { return Url(); }

    /// Sets the protocol, such as https. Like all setters of this class, changes this Url and returns a copy of it.
    Url SetProtcol(Protocol value) {
        protocol = value;
        return *this;
    }
    Url SetHostname(std::string value) {
        hostname = std::move(value);
        return *this;
    }
    Url SetPort(std::uint16_t value) {
        port = value;
        return *this;
    }
    Url SetPath(std::string value) {
        path = std::move(value);
        return *this;
    }
    /// Adds a parameter, or changes the value if the key exists already. If key is std::nullopt, logs an error and
    /// changes nothing.
    Url SetParam(std::optional<std::string> key, std::optional<std::string> value);

    Protocol GetProtocol() const { return protocol; }
    const std::string& GetHostname() const { return hostname; }
    std::uint16_t GetPort() const { return port; }
    const std::string& GetPath() const { return path; }
    /// Returns the keys and values of this address's parameters. The game never calls this.
    const Params& GetParamsDic() const { return *params; }

    /// Returns the address as text, changed by all IUrlFixes. Parameters without a key or a value are left out, with a
    /// warning in the log.
    std::string ToString() const;

    /// Adds an IUrlFix, which ToString applies to every address. HttpsUrlFix is added automatically. Call this at
    /// program start, before ToString is used. The game never calls this.
    static void AddUrlFix(std::shared_ptr<IUrlFix> urlFix);
    /// Removes an IUrlFix, so that ToString no longer applies it. The game never calls this.
    static void RemoveUrlFix(const std::shared_ptr<IUrlFix>& urlFix);
    /// Removes all IUrlFixes, including HttpsUrlFix. The game never calls this.
    static void ClearUrlFix();

private:
    Protocol protocol = Protocol::http;
    std::string hostname;
    std::uint16_t port = 80;
    std::string path;
    std::shared_ptr<Params> params = std::make_shared<Params>();

    Url() = default;
};

/// The interface for changing every address before Url::ToString returns it.
class IUrlFix {
public:
    virtual ~IUrlFix() = default;
    virtual Url FixUrl(Url url) = 0;
};

/// Changes http addresses to https. Hosts from GetHttpsHost always get https. All other hosts get https only if
/// CommonConfig::IsUseHttps is true, and then their port is also raised by 10000.
class HttpsUrlFix : public IUrlFix {
public:
    /// Returns prefixes of host names, which come from the service settings. If a host's name begins with one of these
    /// prefixes, the host is always reached over https.
    static std::vector<std::string> GetHttpsHost();

    Url FixUrl(Url url) override;
};

std::string_view GetName(Protocol protocol);

/// Escapes a value for use in a web address. Only letters, digits and "-._~" stay as they are.
std::string EscapeUriData(std::string_view text);

} // namespace Quorlimend::Utils
