#pragma once

#include <chrono>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>

#include "engine/net/HttpHandler.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/HttpResponse.h"

namespace Zorvan {

/// Determines the moment at which the task of HttpClient::Send ends: as soon as the headers of the response have
/// arrived, or after its whole body.
enum class HttpCompletion { Headers, Body };

/// Sends requests to web servers. At most MaxRunning requests run at the same time, and the others wait. One connection
/// is kept open for the next request. Any thread may call Send. Changed settings only affect later calls of Send.
/// The destructor cancels all requests that have not ended.
class HttpClient {
public:
    /// How many requests can run at the same time. Each of them needs a thread and a few file handles.
    static constexpr int MaxRunning = 6;

    explicit HttpClient(HttpHandler handler = {});
    ~HttpClient();
    HttpClient(const HttpClient&) = delete;

    /// The maximum time from Send to the end of the response's body. 0 means no limit.
    std::chrono::milliseconds timeout = std::chrono::seconds(100);

    /// Returns the headers that are sent with each request. Any thread may change them with EditDefaultHeaders:
    ///     client.EditDefaultHeaders([&](HttpHeaders& headers) { headers.SetAuthorization("Bearer", token); });
    HttpHeaders GetDefaultHeaders() const;
    void EditDefaultHeaders(const std::function<void(HttpHeaders&)>& edit);

    const std::string& GetBaseAddress() const { return baseAddress; }
    /// Sets the address to which the relative addresses of requests refer. Throws std::invalid_argument if it is not a
    /// complete web address.
    void SetBaseAddress(std::string_view address);

    /// Sends a request and returns a task for the response, whatever its status is. If there is no complete response,
    /// the task fails with an HttpRequestError or a TaskCancelled.
    Task<HttpResponse> Send(const HttpRequest& request, CancellationToken cancellation = {},
                            HttpCompletion completion = HttpCompletion::Body);

private:
    struct Connections;
    mutable std::mutex headersLock;
    HttpHeaders defaultHeaders;
    std::string baseAddress;
    std::shared_ptr<Connections> connections;
};

} // namespace Zorvan
