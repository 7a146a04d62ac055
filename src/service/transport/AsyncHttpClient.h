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

/// Settings that all AsyncHttpClients share.
struct AsyncHttpAgentConfig {
    /// The time limit of each request, in milliseconds.
    static std::int32_t TimeOutMilliseconds;
    /// The number of permanent redirects (status 308) that one request follows at most.
    static std::uint8_t _308RedirctiveCount;
    /// Host and port of an HTTP proxy. Without a host and a port, no proxy is used.
    static std::pair<std::string, std::uint16_t> ProxySetting;
    /// Nothing uses this. All connections share the certificate check of the process.
    static bool CustomCertificateValidation;
};

/// The bytes of a server's answer, or std::nullopt if the status was not a success.
using Reply = std::optional<Zorvan::Bytes>;

/// The interface for sending bytes over HTTP to one server, which has a fixed address and port.
class IAsyncHttpAgent {
public:
    virtual ~IAsyncHttpAgent() = default;
    virtual const std::string& GetIP() const = 0;
    virtual std::uint16_t GetPort() const = 0;
    virtual Zorvan::Task<Reply> PostAsync(std::string urlkey, Zorvan::Bytes data, std::string extra) = 0;
    virtual Zorvan::Task<Reply> GetAsync(std::string urlkey, std::string extra) = 0;
};

/// Sends POST and GET requests and returns the bytes of the answer. Follows permanent redirects. For any other status
/// that is not a success, logs an error and returns std::nullopt.
///
/// The task fails with a std::runtime_error if no answer comes, or if a redirect leads from HTTPS to HTTP. The error's
/// message contains the address, and the error has the cause as its nested exception.
class AsyncHttpClient : public virtual IAsyncHttpAgent {
public:
    explicit AsyncHttpClient(std::string ip = "", std::uint16_t port = 8362);

    const std::string& GetIP() const override { return _IP; }
    std::uint16_t GetPort() const override { return _Port; }

    /// Posts the bytes to the address. If the server redirects the request too often, the log shows the text extra as
    /// the request's name. If extra is empty, the log shows the address.
    Zorvan::Task<Reply> PostAsync(std::string url, Zorvan::Bytes data, std::string extra) override;
    Zorvan::Task<Reply> GetAsync(std::string url, std::string extra) override;

    static std::shared_ptr<Zorvan::HttpClient> GetProxyClient(const std::string& proxyHost, std::uint16_t proxyPort);

private:
    std::string _IP;
    std::uint16_t _Port;
    std::shared_ptr<Zorvan::HttpClient> client;
};

} // namespace Quorlimend::Net::Http
