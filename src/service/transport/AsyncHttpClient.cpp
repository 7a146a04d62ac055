#include "service/transport/AsyncHttpClient.h"

#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "engine/net/WebAddress.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Net::Http {

using Log::LogHelper;
using Zorvan::Concat;
using Zorvan::Format;
using Zorvan::HttpClient;
using Zorvan::HttpHandler;
using Zorvan::HttpRequest;
using Zorvan::HttpRequestError;
using Zorvan::HttpResponse;
using Zorvan::Task;
using Zorvan::TaskCancelled;

std::int32_t AsyncHttpAgentConfig::TimeOutMilliseconds = 10000;
std::uint8_t AsyncHttpAgentConfig::_308RedirctiveCount = 20;
std::pair<std::string, std::uint16_t> AsyncHttpAgentConfig::ProxySetting;
bool AsyncHttpAgentConfig::CustomCertificateValidation = true;

namespace {

std::shared_ptr<HttpClient> MakeClient(std::string proxy) {
    return std::make_shared<HttpClient>(
        HttpHandler{.proxy = std::move(proxy), .unpacking = HttpHandler::Unpacking::Gzip, .followsRedirects = false});
}

std::string WriteHeaders(const HttpResponse& response) {
    std::string text;
    for (const auto& header : response.headers) {
        for (const std::string& value : header.values) text += header.name + ": " + value + "\n";
    }
    return text;
}

/// Whether a request failed because its time limit was reached, while connecting or later.
bool IsTimeOut(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const TaskCancelled&) {
        return true;
    } catch (const HttpRequestError& failure) {
        return failure.GetReason() && IsTimeOut(failure.GetReason());
    } catch (...) {
        return false;
    }
}

/// Throws a std::runtime_error that names the address. Must be called in a catch block: the caught exception is nested
/// in the new one.
[[noreturn]] void Fail(const char* operation, const std::string& url) {
    const std::string message = IsTimeOut(std::current_exception()) ? Format("{0}到{1} 超时{2}ms报错:", operation, url,
                                                                             AsyncHttpAgentConfig::TimeOutMilliseconds)
                                                                    : Concat(operation, "到", url, " 报错:");
    std::throw_with_nested(std::runtime_error(message));
}

/// Returns the address that a redirect leads to. Throws an HttpRequestError for a redirect from HTTPS to HTTP.
std::string FindRedirect(const std::string& from, const std::string& location) {
    const auto next = Zorvan::WebAddress::Parse(location, from);
    if (Zorvan::WebAddress::Parse(from).IsSecure() && !next.IsSecure())
        throw HttpRequestError("the server redirects to an address without TLS");
    return next.text;
}

/// Sends the request and follows permanent redirects. Holds a reference to the client, so that the request can end even
/// if the AsyncHttpClient is destroyed meanwhile.
Task<Reply> Exchange(std::shared_ptr<HttpClient> client, HttpRequest request, const char* operation,
                     std::string origin) {
    if (origin.empty()) origin = request.address;
    for (int redirects = 0;; ++redirects) {
        std::optional<HttpResponse> response;
        try {
            response = co_await client->Send(request);
            if (response->IsSuccess()) co_return co_await response->ReadBytes();
            const std::string& location = response->headers.Get("Location");
            const bool isRedirect = response->status == 308 && !location.empty();
            if (isRedirect && redirects < AsyncHttpAgentConfig::_308RedirctiveCount) {
                request.address = FindRedirect(request.address, location);
                continue;
            }
            if (isRedirect) {
                LogHelper::GetInstance().LogError(Format("{0}: origin:{1} ,now:{2} ,308 redirctive max count {3}",
                                                         operation, origin, request.address, redirects));
            }
        } catch (...) {
            Fail(operation, request.address);
        }
        LogHelper::GetInstance().LogError(Format("{0}: {1},response :{2} {3},\nHeaders:\n{4}", operation,
                                                 request.address, response->status, response->GetStatusName(),
                                                 WriteHeaders(*response)));
        co_return std::nullopt;
    }
}

} // namespace

AsyncHttpClient::AsyncHttpClient(std::string ip, std::uint16_t port) : _IP(std::move(ip)), _Port(port) {
    const auto& [proxyHost, proxyPort] = AsyncHttpAgentConfig::ProxySetting;
    client = proxyHost.empty() && proxyPort == 0 ? MakeClient("") : GetProxyClient(proxyHost, proxyPort);
    client->EditDefaultHeaders([](auto& headers) { headers.Add("Accept-Encoding", "gzip"); });
    client->timeout = std::chrono::milliseconds(AsyncHttpAgentConfig::TimeOutMilliseconds);
}

std::shared_ptr<HttpClient> AsyncHttpClient::GetProxyClient(const std::string& proxyHost, std::uint16_t proxyPort) {
    return MakeClient(Format("http://{0}:{1}", proxyHost, proxyPort));
}

Task<Reply> AsyncHttpClient::PostAsync(std::string url, Zorvan::Bytes data, std::string extra) {
    LogHelper::GetInstance().Log("PostAsync: " + url);
    HttpRequest request("POST", url);
    request.SetBody(data, "application/octet-stream");
    return Exchange(client, std::move(request), "PostAsync", std::move(extra));
}

Task<Reply> AsyncHttpClient::GetAsync(std::string url, std::string extra) {
    LogHelper::GetInstance().Log(url);
    return Exchange(client, HttpRequest("GET", url), "GetAsync", std::move(extra));
}

} // namespace Quorlimend::Net::Http
