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

/// When sending is over: as soon as the headers of the answer are there, or with its last byte.
enum class HttpCompletion { Headers, Body };

/// Sends requests to web servers, a few at a time while the others wait their turn, and keeps one connection open for
/// the next. A request takes the settings as they are when Send is called; any thread may do that. When the client
/// goes, what it still sends is cancelled.
class HttpClient {
public:
    /// Each running request costs a thread and a few file handles.
    static constexpr int MaxRunning = 6;

    explicit HttpClient(HttpHandler handler = {});
    ~HttpClient();
    HttpClient(const HttpClient&) = delete;

    /// The time for a whole exchange, its wait and the answer's body included; zero for no limit.
    std::chrono::milliseconds timeout = std::chrono::seconds(100);

    /// Go with every request. They may be changed by any thread, in one step:
    ///     client.EditDefaultHeaders([&](HttpHeaders& headers) { headers.SetAuthorization("Bearer", token); });
    HttpHeaders GetDefaultHeaders() const;
    void EditDefaultHeaders(const std::function<void(HttpHeaders&)>& edit);

    const std::string& GetBaseAddress() const { return baseAddress; }
    /// A whole address. Throws std::invalid_argument for anything else.
    void SetBaseAddress(std::string_view address);

    /// Any answer is a success here, whatever its status. Fails with an HttpRequestError or a TaskCancelled.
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
