#include "engine/net/HttpClient.h"

#include "engine/net/HttpErrors.h"
#include "engine/net/HttpExchange.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

/// What outlives the client for as long as its last requests run.
struct HttpClient::Connections {
    const HttpHandler handler;
    const CancellationSource closing;

    explicit Connections(HttpHandler handler) : handler(std::move(handler)) {}
    std::unique_ptr<HttpLane> Take() {
        const std::lock_guard guard(lock);
        if (idle.empty()) return std::make_unique<HttpLane>();
        auto lane = std::move(idle.back());
        idle.pop_back();
        return lane;
    }
    void PutBack(std::unique_ptr<HttpLane> lane) {
        const std::lock_guard guard(lock);
        idle.push_back(std::move(lane));
    }

private:
    std::mutex lock;
    std::vector<std::unique_ptr<HttpLane>> idle;
};

HttpClient::HttpClient(HttpHandler handler) : connections(std::make_shared<Connections>(std::move(handler))) {}

HttpClient::~HttpClient() { connections->closing.Cancel(); }

HttpHeaders HttpClient::GetDefaultHeaders() const {
    const std::lock_guard guard(headersLock);
    return defaultHeaders;
}

void HttpClient::EditDefaultHeaders(const std::function<void(HttpHeaders&)>& edit) {
    const std::lock_guard guard(headersLock);
    edit(defaultHeaders);
}

void HttpClient::SetBaseAddress(std::string_view address) { baseAddress = WebAddress::Parse(address).text; }

Task<HttpResponse> HttpClient::Send(const HttpRequest& request, CancellationToken sender, HttpCompletion completion) {
    HttpRequest whole = request;
    for (const HttpHeaders& defaults = GetDefaultHeaders(); const HttpHeaders::Header& header : defaults) {
        if (request.headers.Contains(header.name)) continue;
        for (const std::string& value : header.values) whole.headers.Add(header.name, value);
    }
    std::optional<WebAddress> address;
    try {
        address = WebAddress::Parse(request.address, baseAddress);
    } catch (const std::invalid_argument& error) {
        return Task<HttpResponse>::FromError(HttpRequestError(error.what()));
    }

    auto exchange =
        std::make_shared<HttpExchange>(std::move(whole), std::move(*address), connections->handler, completion);
    const CancellationSource& cancellation = exchange->GetCancellation();
    if (timeout.count() > 0) cancellation.CancelAfter(timeout);
    const auto cancel = [cancellation] { cancellation.Cancel(); };
    auto task = exchange->GetTask();
    ThreadPool::Post(
        [exchange, connections = connections,
         bySender = std::make_shared<CancellationRegistration>(sender.OnCancelled(cancel)),
         byClient = std::make_shared<CancellationRegistration>(connections->closing.GetToken().OnCancelled(cancel))] {
            auto lane = connections->Take();
            exchange->Run(*lane);
            connections->PutBack(std::move(lane));
            exchange->Finish();
        });
    return task;
}

} // namespace Zorvan
