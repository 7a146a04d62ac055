#pragma once

#include "engine/storage/Json.h"
#include "engine/storage/JsonShape.h"
#include "service/transport/HttpRPCTransport.h"

namespace Quorlimend::RPC {

/// Calls the JSON operations of the service's web servers. A new client can be used at once, even if its server's
/// address is still being looked up. Copies share one connection.
///
///     RPCClient client = RPCClient::Builder().WithServerOverride("api.example.org").WithHttpsTransport().Build();
///     const Rank rank = co_await client.CallRpc<Rank>("functions/GetRank", request, 15s);
class RPCClient {
public:
    enum class TransportType { Http = 0, Https = 1 };
    using CertificateValidationPolicy = RPC::CertificateValidationPolicy;
    using TransportTask = Zorvan::Task<std::shared_ptr<RPCTransport>>;

    /// Pass this as the timeout for no time limit.
    static constexpr std::chrono::milliseconds InfiniteTimeSpan{-1};

    class Builder;

    explicit RPCClient(TransportTask transport) : transport(std::move(transport)) {}

    /// The HTTP proxy for all HttpRPCTransports that are created without a proxy. If empty, they use none.
    static std::string GlobalProxy;

    /// Posts a record to a path of the server and returns the reply. Fails like HttpRPCTransport::Call, or with a
    /// JsonError if the reply is not a valid Reply.
    template<class Reply, class Request> Zorvan::Task<Reply> CallRpc(std::string api, const Request& requestObject,
                                                                     std::chrono::milliseconds timeout) const {
        return Read<Reply>(CallText(transport, std::move(api), Zorvan::ToJson(requestObject), timeout));
    }

    /// Returns the HTTP client that sends the calls. Other requests can be sent through it, too. Blocks until the
    /// server's address is known, and throws a std::runtime_error if it can't be found.
    std::shared_ptr<Zorvan::HttpClient> AsHttpClient() const;

    /// Makes all connections of the process use CertificatePolicy.
    static void InstallGlobalStrictQuorlimendCertificateValidation();
    static const Zorvan::CertificateCallback& GetStrictQuorlimendCertificateValidationCallback();

private:
    TransportTask transport;

    static Zorvan::Task<std::string> CallText(TransportTask transport, std::string api, std::string json,
                                              std::chrono::milliseconds timeout);
    template<class Reply> static Zorvan::Task<Reply> Read(Zorvan::Task<std::string> text) {
        co_return Zorvan::FromJson<Reply>(co_await text.OnAnyThread());
    }
};

/// Creates an RPCClient. Without WithServerOverride, the server's address is looked up on the web.
class RPCClient::Builder {
public:
    /// The web address at which server addresses are looked up. If empty, the address in the service settings is used.
    static std::string DefaultResolveURL;

    /// Sets the server: a host name or IP address, optionally with a colon and a port.
    Builder& WithServerOverride(std::string url) {
        serverOverride = std::move(url);
        return *this;
    }
    Builder& WithHttpsTransport() {
        transportType = TransportType::Https;
        return *this;
    }
    Builder& WithSafeDNSResolver(bool safeDns) {
        useSafeDNS = safeDns;
        return *this;
    }

    RPCClient Build() const { return RPCClient(MakeTransport()); }
    /// Creates the transport for Build. The result is null if the server's address can't be found.
    TransportTask MakeTransport() const { return MakeTransport(*this); }
    /// Looks up the server's address on the web. Returns std::nullopt if the look-up fails, or if HTTPS is used and the
    /// answer contains no valid port.
    Zorvan::Task<std::optional<std::string>> ResolveServerAddress() const;
    /// Whether the text is an IPv4 address, with or without a port.
    static bool IsValidIPv4Endpoint(const std::string& ipString);

private:
    std::string resolveURL;
    std::string game;
    std::optional<std::string> serverOverride;
    TransportType transportType = TransportType::Http;
    HttpRPCTransport::Headers customHeaders;
    std::optional<std::string> proxy;
    CertificateValidationPolicy certificateValidationPolicy = CertificateValidationPolicy::Loose;
    bool useSafeDNS = false;

    std::string GetResolveBase() const;
    static TransportTask MakeTransport(Builder builder);
};

} // namespace Quorlimend::RPC
