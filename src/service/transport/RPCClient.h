#pragma once

#include "engine/storage/Json.h"
#include "engine/storage/JsonShape.h"
#include "service/transport/HttpRPCTransport.h"

namespace Quorlimend::RPC {

/// Talks JSON to the service's web servers. A builder makes it at once, while the way to the server may still be looked
/// for:
///
///     RPCClient client = RPCClient::Builder().WithServerOverride("api.example.org").WithHttpsTransport().Build();
///     const Rank rank = co_await client.CallRpc<Rank>("functions/GetRank", request, 15s);
///
/// Copies are the same client.
class RPCClient {
public:
    enum class TransportType { Http = 0, Https = 1 };
    using CertificateValidationPolicy = RPC::CertificateValidationPolicy;
    using TransportTask = Zorvan::Task<std::shared_ptr<RPCTransport>>;

    /// Stands for no time limit.
    static constexpr std::chrono::milliseconds InfiniteTimeSpan{-1};

    class Builder;

    explicit RPCClient(TransportTask transport) : transport(std::move(transport)) {}

    /// The HTTP proxy of all transports that are not given another; empty for none.
    static std::string GlobalProxy;

    /// Sends a record to a path of the server and reads the reply. Besides what the transport fails with, the task
    /// fails with a JsonError when the reply is no JSON or does not fit.
    template<class Reply, class Request> Zorvan::Task<Reply> CallRpc(std::string api, const Request& requestObject,
                                                                     std::chrono::milliseconds timeout) const {
        return Read<Reply>(CallText(transport, std::move(api), Zorvan::ToJson(requestObject), timeout));
    }

    /// The HTTP client below, for requests of other kinds. Waits until the way to the server is known. Throws a
    /// std::runtime_error when there is none.
    std::shared_ptr<Zorvan::HttpClient> AsHttpClient() const;

    /// Makes the check of the service's own hosts that of the whole process.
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

/// Says what an RPCClient shall be like. Without a given address, the server's is asked for at another one.
class RPCClient::Builder {
public:
    /// Where to ask for the server's address. While it is empty, the service settings say where.
    static std::string DefaultResolveURL;

    /// A host, or a host and a port joined by a colon.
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
    /// Returns null if no address is known.
    TransportTask MakeTransport() const { return MakeTransport(*this); }
    /// The result has no value if the answer is no address that fits the kind of transport.
    Zorvan::Task<std::optional<std::string>> ResolveServerAddress() const;
    /// An IPv4 address, with or without a port.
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
