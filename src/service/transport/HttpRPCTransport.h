#pragma once

#include <chrono>
#include <iosfwd>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/net/Socket.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "service/transport/CertificatePolicy.h"

namespace Zorvan {
class HttpClient;
}

namespace Quorlimend::RPC {

/// The body of a reply, whole and ready to be read.
using ReplyStream = std::shared_ptr<std::istream>;

/// A server has answered with something else than success. The message is the name of its status.
class RPCHttpRequestException : public std::runtime_error {
public:
    RPCHttpRequestException(int statusCode, std::string data);
    int GetStatusCode() const { return statusCode; }
    /// Returns the body of the answer.
    const std::string& GetData() const { return data; }

private:
    int statusCode;
    std::string data;
};

/// The time was up before a connection stood.
class TimeoutException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Carries the calls of an RPCClient.
class RPCTransport {
public:
    virtual ~RPCTransport() = default;
    virtual Zorvan::Task<ReplyStream> Call(std::string path, std::string payload, std::int32_t timeoutMS) = 0;
};

/// Sends each call as an HTTP POST to one server. On phones it may look up the server's address over HTTP and choose
/// any of those it finds.
class HttpRPCTransport : public RPCTransport {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    /// Without a proxy that of all transports is used, if there is one.
    HttpRPCTransport(const std::string& url, std::optional<std::string> proxy, bool useCustomDNS,
                     CertificateValidationPolicy certPolicy);

    /// The client that all calls go through. Others may send their own requests through it, and change its time limit
    /// and default headers.
    const std::shared_ptr<Zorvan::HttpClient>& GetInternalClient() const { return internalClient; }
    /// Replaces all default headers.
    void SetCustomHeaders(const Headers& headers);
    /// Sets the host name to ask for, for a server whose address is only a number. A blank one is not sent.
    void SetOverrideHost(std::string value) { overrideHost = std::move(value); }

    /// The time limit is in milliseconds; there is none when it is less than 1. When it strikes before a connection
    /// stands, the task fails with a TimeoutException, later it ends as cancelled. An answer without success fails with
    /// an RPCHttpRequestException.
    Zorvan::Task<ReplyStream> Call(std::string path, std::string payload, std::int32_t timeoutMS) override;
    Zorvan::Task<ReplyStream> Call(std::string path, std::string contentType, std::shared_ptr<std::istream> payload,
                                   std::int32_t timeout);

    /// Opens a connection for the client.
    static Zorvan::Socket SocketConnectCallback(const std::string& host, std::uint16_t port,
                                                const Zorvan::CancellationToken& cancellationToken);

private:
    std::shared_ptr<Zorvan::HttpClient> internalClient;
    std::string overrideHost;

    /// Returns null if the request failed after the cancellation.
    Zorvan::Task<ReplyStream> realCall(std::string path, std::string contentType, std::shared_ptr<std::istream> payload,
                                       Zorvan::CancellationToken cancelToken);
};

} // namespace Quorlimend::RPC
