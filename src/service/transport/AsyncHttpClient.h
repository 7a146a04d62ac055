#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "engine/crypto/Bytes.h"
#include "engine/tasks/Task.h"

namespace Zorvan {
class HttpClient;
class HttpRequest;
} // namespace Zorvan

namespace Quorlimend::Net::Http {

/// How the agents reach their servers.
struct AsyncHttpAgentConfig {
    /// For each request.
    static std::int32_t TimeOutMilliseconds;
    /// How many permanent redirects one request follows.
    static std::uint8_t _308RedirctiveCount;
    /// An HTTP proxy, used when it has a host or a port.
    static std::pair<std::string, std::uint16_t> ProxySetting;
    /// Agents leave the certificates to the check that the whole process shares.
    static bool CustomCertificateValidation;
};

/// The bytes of an answer, or nothing when the server did not answer with success.
using Reply = std::optional<Zorvan::Bytes>;

/// One server, known by address and port, to which bytes are sent.
class IAsyncHttpAgent {
public:
    virtual ~IAsyncHttpAgent() = default;
    virtual const std::string& GetIP() const = 0;
    virtual std::uint16_t GetPort() const = 0;
    virtual Zorvan::Task<Reply> PostAsync(std::string urlkey, Zorvan::Bytes data, std::string extra) = 0;
    virtual Zorvan::Task<Reply> GetAsync(std::string urlkey, std::string extra) = 0;
};

/// Sends bytes by POST and GET. It follows permanent redirects; every other answer without success gives nothing, with
/// an error in the log. A request that gets no answer at all fails with a std::runtime_error that names the address and
/// holds the reason as its nested exception; so does one that is led from HTTPS to anything else.
class AsyncHttpClient : public virtual IAsyncHttpAgent {
public:
    explicit AsyncHttpClient(std::string ip = "", std::uint16_t port = 8362);

    const std::string& GetIP() const override { return _IP; }
    std::uint16_t GetPort() const override { return _Port; }

    /// The extra text names the request in the log when it is redirected too often; its address when it is empty.
    Zorvan::Task<Reply> PostAsync(std::string url, Zorvan::Bytes data, std::string extra) override;
    Zorvan::Task<Reply> GetAsync(std::string url, std::string extra) override;

    static std::shared_ptr<Zorvan::HttpClient> GetProxyClient(const std::string& proxyHost, std::uint16_t proxyPort);

private:
    std::string _IP;
    std::uint16_t _Port;
    std::shared_ptr<Zorvan::HttpClient> client;
};

} // namespace Quorlimend::Net::Http
