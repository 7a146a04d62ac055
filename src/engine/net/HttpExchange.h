#pragma once

#include <optional>

#include <curl/curl.h>

#include "engine/crypto/Gzip.h"
#include "engine/net/CertificateCheck.h"
#include "engine/net/HttpBody.h"
#include "engine/net/HttpClient.h"
#include "engine/net/WebAddress.h"

namespace Zorvan {

/// What libcurl needs to send one request at a time. Keeps connections open for the next requests.
struct HttpLane {
    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> connections{curl_multi_init(), &curl_multi_cleanup};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer{curl_easy_init(), &curl_easy_cleanup};
};

/// Sends one request, follows redirects, and receives the response. Runs on a thread of its own. Also contains the
/// callbacks with which curl sends and receives data.
class HttpExchange {
public:
    HttpExchange(HttpRequest request, WebAddress address, HttpHandler handler, HttpCompletion completion);

    Task<HttpResponse> GetTask() const { return answer->GetTask(); }
    /// Returns the source with which any thread can cancel the request at any time.
    const CancellationSource& GetCancellation() const { return cancellation; }

    void Run(HttpLane& lane);
    /// Is called instead of Run if the request was cancelled while it waited for other requests.
    void Drop();
    /// Ends the task with the response or the error. Give the HttpLane back before calling this: functions that wait
    /// for the task may continue inside this call and send new requests.
    void Finish();

private:
    HttpRequest request;
    WebAddress address;
    const HttpHandler handler;
    const HttpCompletion completion;
    const CancellationSource cancellation;

    /// Ends the task that GetTask returns. If the task ends as soon as the headers of the response have arrived, this
    /// has no value afterwards.
    std::optional<Completion<HttpResponse>> answer = Completion<HttpResponse>();
    std::optional<HttpResponse> response;
    const std::shared_ptr<HttpPipe> pipe = std::make_shared<HttpPipe>();
    std::exception_ptr failure;

    int redirects = 0;

    // The state of the current transfer. After a redirect, the next transfer begins with a new state.
    std::optional<CertificateCheck> certificateCheck;
    int status = 0;
    HttpHeaders headers;
    bool hasAllHeaders = false;
    std::size_t bodySize = 0;
    std::optional<WebAddress> redirect;
    std::optional<Unpacker> unpacker;

    void Transfer(HttpLane& lane);
    CURLcode Perform(HttpLane& lane);
    std::exception_ptr ToError(CURLcode code, const char* details) const;
    void FollowRedirect();
    /// Stores the exception of the current catch block in `failure`. Wraps it in an HttpRequestError, unless it is a
    /// TaskCancelled or already an HttpRequestError.
    void KeepFailure();

    struct Lists;
    void PrepareConnection(CURL* transfer, Lists& lists);
    void PrepareBody(CURL* transfer, Lists& lists);
    void PrepareUpload(CURL* transfer, Lists& lists);
    void PrepareHeaders(CURL* transfer, Lists& lists) const;

    /// The callback that is given to curl. Calls `Method` with the data. If `Method` throws, stores the exception in
    /// `failure` and returns `Failed` to curl.
    template<auto Method, std::size_t Failed>
    static std::size_t OnData(char* data, std::size_t, std::size_t size, void* self);

    Socket OpenConnection() const;
    /// Copies the next part of the request's body into the buffer. Returns its size in bytes, which is 0 at the end.
    std::size_t SendBody(std::span<char> buffer);
    /// Handles a line of the response's headers. Returns the number of handled bytes.
    std::size_t ReceiveHeader(std::span<char> line);
    /// Handles a part of the response's body. Returns the number of handled bytes, or 0 to end the transfer.
    std::size_t ReceiveBody(std::span<char> data);

    void AddHeader(const std::string& name, std::string_view value);
    void ReceiveAllHeaders();
    std::optional<WebAddress> FindRedirect() const;
    void PrepareUnpacking();
};

} // namespace Zorvan
