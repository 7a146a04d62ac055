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

/// A stream with the complete body of a reply.
using ReplyStream = std::shared_ptr<std::istream>;

/// Thrown if a server answers with a status other than success. what() returns the name of the status.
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

/// Thrown if the time limit is reached before a connection is open.
class TimeoutException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The interface through which an RPCClient sends its calls.
class RPCTransport {
public:
    virtual ~RPCTransport() = default;
    virtual Zorvan::Task<ReplyStream> Call(std::string path, std::string payload, std::int32_t timeoutMS) = 0;
};

/// Sends each call as an HTTP POST to one server. On phones, the server's name can be looked up over HTTP. If this
/// finds several addresses, one is picked at random.
class HttpRPCTransport : public RPCTransport {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    /// Creates a transport that sends calls to the server at url. If proxy has no value, RPCClient::GlobalProxy is
    /// used.
    HttpRPCTransport(const std::string& url, std::optional<std::string> proxy, bool useCustomDNS,
                     CertificateValidationPolicy certPolicy);

    /// Returns the HTTP client that sends all calls. Other code may send its own requests through this client, and may
    /// change the client's time limit and default headers.
    const std::shared_ptr<Zorvan::HttpClient>& GetInternalClient() const { return internalClient; }
    /// Replaces the default headers of all requests.
    void SetCustomHeaders(const Headers& headers);
    /// Returns what SetOverrideHost has set. The game never calls this.
    const std::string& GetOverrideHost() const { return overrideHost; }
    /// Sets the Host header of all requests, for a server whose address is an IP address. A blank text is ignored.
    void SetOverrideHost(std::string value) { overrideHost = std::move(value); }

    /// Posts JSON and returns the reply. timeoutMS is the time limit in milliseconds; a value below 1 means no limit.
    ///
    /// The task fails with a TimeoutException if no connection is open in time, and with TaskCancelled if the reply
    /// takes too long. If the server answers with an error status, the task fails with an RPCHttpRequestException.
    Zorvan::Task<ReplyStream> Call(std::string path, std::string payload, std::int32_t timeoutMS) override;
    Zorvan::Task<ReplyStream> Call(std::string path, std::string contentType, std::shared_ptr<std::istream> payload,
                                   std::int32_t timeout);

    /// Opens a connection for internalClient. The server's name is looked up over HTTP if possible.
    static Zorvan::Socket SocketConnectCallback(const std::string& host, std::uint16_t port,
                                                const Zorvan::CancellationToken& cancellationToken);

private:
    std::shared_ptr<Zorvan::HttpClient> internalClient;
    std::string overrideHost;

    /// Sends the payload in a POST request and returns the reply. Returns null if the request was cancelled.
    Zorvan::Task<ReplyStream> realCall(std::string path, std::string contentType, std::shared_ptr<std::istream> payload,
                                       Zorvan::CancellationToken cancelToken);
};

} // namespace Quorlimend::RPC
