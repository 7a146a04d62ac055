#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Quorlimend::Utils {

/// The protocols with which a Url can begin.
enum class Protocol : std::int32_t { file, ftp, http, https, ed2k };

class IUrlFix;

/// A web address that is put together piece by piece:
///
///     Url::CreateUrl().SetHostname("example.org").SetPath("addr").SetParam("game", name).ToString()
///
/// Before it is written, the registered fixes may change it. Copies share their parameters.
class Url {
public:
    using Params = std::vector<std::pair<std::string, std::optional<std::string>>>;

    /// http, port 80, everything else empty.
    static Url CreateUrl() { return Url(); }

    /// Each setter changes this address and returns a copy of it.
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
    /// A parameter keeps its place when its value is replaced. Without a key nothing is stored and an error is logged.
    Url SetParam(std::optional<std::string> key, std::optional<std::string> value);

    Protocol GetProtocol() const { return protocol; }
    const std::string& GetHostname() const { return hostname; }
    std::uint16_t GetPort() const { return port; }
    const std::string& GetPath() const { return path; }
    const Params& GetParamsDic() const { return *params; }

    /// The fixed address. Parameters without a key or a value are left out, with a warning.
    std::string ToString() const;

    /// Fixes are registered at the start, before addresses are written; the HttpsUrlFix is there already.
    static void AddUrlFix(std::shared_ptr<IUrlFix> urlFix);
    static void RemoveUrlFix(const std::shared_ptr<IUrlFix>& urlFix);
    static void ClearUrlFix();

private:
    Protocol protocol = Protocol::http;
    std::string hostname;
    std::uint16_t port = 80;
    std::string path;
    std::shared_ptr<Params> params = std::make_shared<Params>();

    Url() = default;
};

/// Changes addresses before they are written.
class IUrlFix {
public:
    virtual ~IUrlFix() = default;
    virtual Url FixUrl(Url url) = 0;
};

/// Moves requests to https: those to certain hosts, and all of them when the shared configuration asks for it. In that
/// case the port goes up by 10000 too.
class HttpsUrlFix : public IUrlFix {
public:
    /// Hosts whose names begin like one of these are always reached over https. They stand in the service settings.
    static std::vector<std::string> GetHttpsHost();

    Url FixUrl(Url url) override;
};

std::string_view GetName(Protocol protocol);

/// Escapes everything but letters, digits and "-._~", as a value in a web address has to be.
std::string EscapeUriData(std::string_view text);

} // namespace Quorlimend::Utils
