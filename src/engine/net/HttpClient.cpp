/*
 * Completes each request with the client's default headers and base address and puts it on a
 * waiting list, from which it is started on a pool thread once fewer than MaxRunning requests run.
 * New, cancelled and ended requests all lead to Advance, the only place that takes requests off
 * the list. The lock guards the list, the counter and the spare lane. It is not held while a
 * transfer runs or a task ends, because code that waits for the task may send again at once.
 */
#include "engine/net/HttpClient.h"

#include <list>

#include "engine/net/HttpErrors.h"
#include "engine/net/HttpExchange.h"
#include "engine/net/HttpToken.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

namespace {

/// A request that has not ended yet, and the registrations of its cancellation callbacks.
struct PendingRequest {
    std::shared_ptr<HttpExchange> exchange;
    CancellationRegistration bySender{}, byClient{}, whileWaiting{};
};

} // namespace

/// The part of the client that its requests use. It exists until the client and all its requests are gone.
struct HttpClient::Connections : std::enable_shared_from_this<Connections> {
    const HttpHandler handler;
    const CancellationSource closing;

    explicit Connections(HttpHandler handler) : handler(std::move(handler)) {}

    void Add(const std::shared_ptr<PendingRequest>& request) {
        const CancellationToken cancellation = request->exchange->GetCancellation().GetToken();
        // The pointer is weak because `waiting` holds the request, which holds this registration,
        // so a strong one would form a cycle. A cancellation before the request is on the list is
        // noticed by the Advance at the end of Add.
        request->whileWaiting = cancellation.OnCancelled([weak = weak_from_this()] {
            if (const auto self = weak.lock()) self->Advance();
        });
        {
            const std::lock_guard guard(lock);
            waiting.push_back(request);
        }
        Advance();
    }

private:
    std::mutex lock;
    std::list<std::shared_ptr<PendingRequest>> waiting;
    int running = 0;
    std::unique_ptr<HttpLane> spare;

    /// Starts requests from the list `waiting` until MaxRunning are running. Ends those that were cancelled while they
    /// waited.
    void Advance() {
        std::vector<std::shared_ptr<PendingRequest>> started, dropped;
        {
            const std::lock_guard guard(lock);
            // Keeps the order of arrival. With 5 running and A, B (cancelled) and C waiting, A
            // starts as the sixth, B is dropped and C stays. Slots are counted here under the
            // lock, not on the new thread, so that two calls cannot start too many.
            waiting.remove_if([&](const std::shared_ptr<PendingRequest>& request) {
                if (request->exchange->GetCancellation().IsCancelled()) {
                    dropped.push_back(request);
                } else if (running < MaxRunning) {
                    ++running;
                    started.push_back(request);
                } else {
                    return false;
                }
                return true;
            });
        }
        for (auto& request : started)
            ThreadPool::Post(
                [self = shared_from_this(), request = std::move(request)] { self->Run(*request->exchange); });
        if (dropped.empty()) return;
        ThreadPool::Post([dropped = std::move(dropped)] {
            for (const auto& request : dropped) {
                request->exchange->Drop();
                request->exchange->Finish();
            }
        });
    }

    void Run(HttpExchange& exchange) {
        std::unique_lock guard(lock);
        std::unique_ptr<HttpLane> lane = spare ? std::move(spare) : std::make_unique<HttpLane>();
        guard.unlock();
        exchange.Run(*lane);
        guard.lock();
        // The lane used last becomes the spare one. If another request gave its lane back
        // meanwhile, that older lane ends up in `lane` and is closed below, outside the lock.
        std::swap(lane, spare);
        --running;
        guard.unlock();
        lane.reset();
        Advance();
        exchange.Finish();
    }
};

HttpClient::HttpClient(HttpHandler handler) : connections(std::make_shared<Connections>(std::move(handler))) {}

HttpClient::~HttpClient() { connections->closing.Cancel(); }

HttpHeaders HttpClient::GetDefaultHeaders() const {
    const std::lock_guard guard(headersLock);
    return defaultHeaders;
}

// `edit` runs under the lock, so it must not call GetDefaultHeaders, EditDefaultHeaders or Send of
// the same client.
void HttpClient::EditDefaultHeaders(const std::function<void(HttpHeaders&)>& edit) {
    const std::lock_guard guard(headersLock);
    edit(defaultHeaders);
}

void HttpClient::SetBaseAddress(std::string_view address) { baseAddress = WebAddress::Parse(address).text; }

Task<HttpResponse> HttpClient::Send(const HttpRequest& request, CancellationToken sender, HttpCompletion completion) {
    if (!IsHttpToken(request.method)) return Task<HttpResponse>::FromError(HttpRequestError("the method is no token"));
    HttpRequest whole = request;
    // A header of the request replaces the default header of the same name with all its values.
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
    // The time starts here and not in Run: a request that waits for 30 of its 100 seconds has 70
    // left for the transfer.
    if (timeout.count() > 0) cancellation.CancelAfter(timeout);
    const auto cancel = [cancellation] { cancellation.Cancel(); };
    // The task must be taken before Add, because another thread may then run the exchange and
    // clear its `answer`.
    auto task = exchange->GetTask();
    connections->Add(std::make_shared<PendingRequest>(
        PendingRequest{exchange, sender.OnCancelled(cancel), connections->closing.GetToken().OnCancelled(cancel)}));
    return task;
}

} // namespace Zorvan
