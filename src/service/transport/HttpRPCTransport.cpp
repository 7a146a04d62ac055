#include "service/transport/HttpRPCTransport.h"

#include <mutex>
#include <random>
#include <sstream>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "service/transport/ConnectEventArgs.h"
#include "service/transport/IPUtil.h"
#include "service/transport/RPCClient.h"
#include "service/transport/SafeDNSResolver.h"

namespace Quorlimend::RPC {

using Zorvan::CancellationSource;
using Zorvan::CancellationToken;
using Zorvan::Completion;
using Zorvan::HttpClient;
using Zorvan::HttpHandler;
using Zorvan::HttpRequest;
using Zorvan::HttpRequestError;
using Zorvan::HttpResponse;
using Zorvan::Task;

namespace {

/// Returns a random element, so that the players are spread over the servers. Any thread may call this.
const std::string& PickOne(const std::vector<std::string>& list) {
    ZORVAN_ASSERT(!list.empty());
    static std::mutex lock;
    static std::mt19937 dnsPickerRand{std::random_device{}()};
    const std::lock_guard guard(lock);
    return list[dnsPickerRand() % list.size()];
}

/// Looks up the addresses of a host over HTTP. Returns nothing if none are found. Blocks the thread, and throws if
/// cancelled.
AddressList FindAddresses(const std::string& host, const CancellationToken& cancellation) {
    const Completion<> cancelled;
    const auto registration = cancellation.OnCancelled([cancelled] { cancelled.SetResult(); });
    const auto search = SafeDNSResolver::Resolve(host);
    Zorvan::Race(search, cancelled.GetTask()).Wait();
    cancellation.ThrowIfCancelled();
    return search.GetResult();
}

HttpHandler MakeHandler(const std::string& proxy, bool useCustomDNS, CertificateValidationPolicy certPolicy) {
    HttpHandler handler{.proxy = proxy, .unpacking = HttpHandler::Unpacking::GzipAndDeflate};
    if (!SafeDNSResolver::IsOSSupported()) {
        Zorvan::Log::Info("Turning off custom resolver due to compatibility issues");
        return handler;
    }
    if (certPolicy == CertificateValidationPolicy::ValidateQuorlimendHosts) {
        handler.certificateCallback = RPCClient::GetStrictQuorlimendCertificateValidationCallback();
    }
    if (useCustomDNS) handler.connect = &HttpRPCTransport::SocketConnectCallback;
    return handler;
}

} // namespace

RPCHttpRequestException::RPCHttpRequestException(int statusCode, std::string data)
    : std::runtime_error(Zorvan::GetStatusName(statusCode)), statusCode(statusCode), data(std::move(data)) {}

HttpRPCTransport::HttpRPCTransport(const std::string& url, std::optional<std::string> proxy, bool useCustomDNS,
                                   CertificateValidationPolicy certPolicy)
    : internalClient(
          std::make_shared<HttpClient>(MakeHandler(proxy.value_or(RPCClient::GlobalProxy), useCustomDNS, certPolicy))) {
    internalClient->SetBaseAddress(url);
}

void HttpRPCTransport::SetCustomHeaders(const Headers& headers) {
    internalClient->EditDefaultHeaders([&](Zorvan::HttpHeaders& all) {
        all.Clear();
        for (const auto& [name, value] : headers) all.Add(name, value);
    });
}

Task<ReplyStream> HttpRPCTransport::Call(std::string path, std::string payload, std::int32_t timeoutMS) {
    return Call(std::move(path), "application/json", std::make_shared<std::istringstream>(std::move(payload)),
                timeoutMS);
}

Task<ReplyStream> HttpRPCTransport::Call(std::string path, std::string contentType,
                                         std::shared_ptr<std::istream> payload, std::int32_t timeout) {
    if (timeout < 1) co_return co_await realCall(path, contentType, payload, {}).OnAnyThread();
    const CancellationSource source;
    source.CancelAfter(std::chrono::milliseconds(timeout));
    ReplyStream reply = co_await realCall(path, contentType, payload, source.GetToken()).OnAnyThread();
    if (!reply) throw TimeoutException("RPC timeout");
    co_return reply;
}

Task<ReplyStream> HttpRPCTransport::realCall(std::string path, std::string contentType,
                                             std::shared_ptr<std::istream> payload, CancellationToken cancelToken) {
    HttpRequest request("POST", path);
    request.SetBody(payload, contentType);
    if (!Zorvan::Trim(overrideHost).empty()) request.host = overrideHost;
    try {
        const HttpResponse response = co_await internalClient->Send(request, cancelToken).OnAnyThread();
        const Zorvan::Bytes body = co_await response.ReadBytes().OnAnyThread();
        if (!response.IsSuccess()) throw RPCHttpRequestException(response.status, Zorvan::ToText(body));
        co_return std::make_shared<std::istringstream>(std::string(body.begin(), body.end()));
    } catch (const HttpRequestError&) {
        if (!cancelToken.IsCancelled()) throw;
    }
    co_return nullptr;
}

Zorvan::Socket HttpRPCTransport::SocketConnectCallback(const std::string& host, std::uint16_t port,
                                                       const CancellationToken& cancellationToken) {
    ConnectEventArgs attempt;
    attempt.Initialize(cancellationToken);
    attempt.host = host;
    attempt.port = port;
    try {
        if (!host.empty() && !Utils::IPUtil::IsAddress(host)) {
            if (const AddressList addresses = FindAddresses(host, cancellationToken))
                attempt.host = PickOne(*addresses);
        }
        attempt.Connect();
    } catch (const std::exception& error) {
        const std::exception_ptr reason = std::current_exception();
        if (CancellationHelper::ShouldWrapInOperationCanceledException(reason, cancellationToken)) {
            std::rethrow_exception(CancellationHelper::CreateOperationCanceledException(reason, cancellationToken));
        }
        throw HttpRequestError(error.what(), reason);
    }
    return std::move(attempt.connectSocket);
}

} // namespace Quorlimend::RPC
