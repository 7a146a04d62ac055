/*
 * Turns an operation into an HTTP exchange, and its outcome into either a response with status 200
 * or an ApiException. Exchange builds the request, lets the subclass change it, checks the network
 * and sends it. CheckStatus then waits for the headers and sorts the statuses, while ReadBody and
 * Decode fetch, unpack and parse a body. The steps after sending are static and get copies of the
 * settings, so they don't need the client to exist any more.
 */
#include "service/core/ServiceClient.h"

#include <cstdlib>

#include <cxxabi.h>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/crypto/Gzip.h"
#include "engine/net/HttpErrors.h"
#include "engine/net/Network.h"

namespace Quorlimend::Services::Core {

using Zorvan::HttpRequest;
using Zorvan::HttpResponse;
using Zorvan::JsonStyle;
using Zorvan::Task;

namespace {

/// The shortest body that is sent gzipped, in UTF-16 units.
constexpr std::size_t ShortestPackedBody = 800;

// No response exists in this case, so the text and the headers stay empty and the caught exception
// is kept as the cause.
ApiException MakeSendError(std::exception_ptr cause) {
    return {"Error making api request", ApiException::SendFailedStatus, std::nullopt, {}, std::move(cause)};
}

/// Waits for a step of the HTTP client. Converts its network errors and time-outs to an ApiException.
template<class T> Task<T> AwaitTransport(Task<T> step) {
    try {
        // The await has to stand inside the try block, because a failed step throws its exception
        // here and not when the step is created.
        co_return co_await step.OnAnyThread();
    } catch (const Zorvan::HttpRequestError&) {
        throw MakeSendError(std::current_exception());
    } catch (const Zorvan::TaskCancelled&) {
        // A cancelled step gives the same message and status as a network error; only the cause
        // tells them apart.
        throw MakeSendError(std::current_exception());
    }
}

/// Returns the type's name with dots, such as "Quorlimend.ServerTime.V1.UtcNowResponse".
std::string GetDottedName(const std::type_info& type) {
    if (type == typeid(std::string)) return "string";
    // __cxa_demangle allocates its result with malloc, hence std::free as the deleter. It returns
    // null on failure, and then the raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    return Zorvan::Replace(name ? name.get() : type.name(), "::", ".");
}

} // namespace

ServiceClient::ServiceClient(std::string baseUrl, std::shared_ptr<Zorvan::HttpClient> httpClient)
    : BaseUrl(std::move(baseUrl)), httpClient(std::move(httpClient)) {}

bool ServiceClient::ContentIsGzipEncoded(const Zorvan::HttpHeaders& headers) {
    return headers.Get("Content-Encoding") == "gzip";
}

Zorvan::Bytes ServiceClient::Compress(std::string_view text) { return Zorvan::Gzip(Zorvan::AsBytes(text)); }

HttpRequest ServiceClient::MakeRequest(const Operation& operation) const {
    // Paths bring their own slash, so trailing ones are cut: "base//" and "/Time/UtcNow" give
    // "base/Time/UtcNow". For an empty base, find_last_not_of returns npos, and npos + 1 wraps to
    // 0, which gives an empty string.
    const std::string base = BaseUrl.substr(0, BaseUrl.find_last_not_of('/') + 1);
    HttpRequest request(operation.method, base + std::string(operation.path));
    if (operation.body) {
        const std::string json = Zorvan::WriteJson(*operation.body, JsonSerializerSettings);
        // The limit counts UTF-16 units, not bytes: a text of 799 units goes out plain even if it
        // takes more than 800 bytes in UTF-8.
        if (EnableRequestCompression && Zorvan::Utf16Length(json) >= ShortestPackedBody) {
            request.SetBody(Compress(json), "application/json");
            request.headers.Set("Content-Encoding", "gzip");
        } else {
            request.SetBody(json, "application/json");
        }
    } else if (operation.method != "GET") {
        request.SetBody(std::string_view(), "application/json; charset=utf-8");
    }
    if (operation.hasReply) request.headers.Set("Accept", "application/json");
    // Since gzip is requested here, ReadBody has to unpack the body itself.
    request.headers.Set("Accept-Encoding", "gzip");
    return request;
}

// This is a plain function and not a coroutine: the operation points to a body that lives only
// during the call of Send, so it must be written as JSON before this returns.
Task<HttpResponse> ServiceClient::Exchange(const Operation& operation, Zorvan::CancellationToken cancellation) const {
    ZORVAN_ASSERT(httpClient);
    try {
        HttpRequest request = MakeRequest(operation);
        // Runs after the body and headers are set, so a subclass sees the finished request, and
        // before the network check, so it also runs while offline.
        PrepareRequest(request);
        if (!Zorvan::Network::IsReachable())
            throw ApiException("Network Unreachable", ApiException::OfflineStatus, std::nullopt, {});
        // The task ends when the headers are there. The body is fetched later, so a connection
        // lost in between shows up in ReadBody.
        const auto sent = httpClient->Send(request, std::move(cancellation), Zorvan::HttpCompletion::Headers);
        return CheckStatus(AwaitTransport(sent), JsonSerializerSettings, ProcessResponse);
    } catch (...) {
        // Turns errors from the preparation into a failed task, so callers find them in the same
        // place as errors of the exchange.
        return Task<HttpResponse>::FromError(std::current_exception());
    }
}

Task<HttpResponse> ServiceClient::CheckStatus(Task<HttpResponse> sent, JsonStyle style,
                                              void (*process)(const HttpResponse&)) {
    const HttpResponse response = co_await sent.OnAnyThread();
    if (process) process(response);
    const int status = response.status;
    if (status == 200) co_return response;

    if (status == 400 || status == 401) {
        // A malformed body already fails in Decode, and an empty or null one ends in the null
        // reply error. Both exceptions keep the status 400 or 401.
        const auto refusal = co_await ReadObjectResponseAsync<ErrorResponse>(response, style).OnAnyThread();
        if (!refusal.Object) throw MakeNullReplyError(response, refusal.Text);
        throw ApiException(status == 400 ? "Bad Request" : "Unauthorized", status, refusal.Text, response.headers,
                           *refusal.Object, nullptr);
    }
    const std::string body = co_await ReadBody(response).OnAnyThread();
    if (status == 500) throw ApiException("Server Error", status, body, response.headers);
    // The message must not quote the body of another success status, such as a proxy's 203: it may hold a session.
    const bool isQuotable = !body.empty() && !response.IsSuccess();
    // A 404 with a body passes that body on; a 404 with an empty body and a 203 pass no text.
    throw ApiException(Zorvan::Concat("The HTTP status code of the response was not expected (", status, ")."), status,
                       isQuotable ? std::optional(body) : std::nullopt, response.headers);
}

Task<std::string> ServiceClient::ReadBody(HttpResponse response) {
    Zorvan::Bytes body = co_await AwaitTransport(response.ReadBytes()).OnAnyThread();
    try {
        // Without the gzip header, the bytes are taken as they came.
        if (ContentIsGzipEncoded(response.headers)) body = Zorvan::Gunzip(body);
    } catch (const Zorvan::CryptoError&) {
        throw ApiException("Could not unpack the response body.", response.status, "", response.headers,
                           std::current_exception());
    }
    co_return Zorvan::ToText(body);
}

void ServiceClient::Decode(const HttpResponse& response, const std::string& body, Zorvan::JsonTarget into,
                           const JsonStyle& style, const std::type_info& type) {
    try {
        Zorvan::ReadJson(body, into, style);
    } catch (const Zorvan::JsonError& error) {
        // The exception doesn't say which member is wrong, and the log doesn't show its cause.
        if (dynamic_cast<const Zorvan::JsonShapeError*>(&error))
            Zorvan::Log::Warning("A reply of the server does not fit: ", error.what());
        // Names the expected type but leaves the response text empty, so the body is not passed on
        // as text.
        throw ApiException("Could not deserialize the response body stream as " + GetDottedName(type) + ".",
                           response.status, "", response.headers, std::current_exception());
    }
}

ApiException ServiceClient::MakeNullReplyError(const HttpResponse& response, const std::string& text) {
    return {"Response was null which was not expected.", response.status, text, response.headers};
}

} // namespace Quorlimend::Services::Core
