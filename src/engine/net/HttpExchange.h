#pragma once

#include <optional>

#include <curl/curl.h>

#include "engine/crypto/Gzip.h"
#include "engine/net/CertificateCheck.h"
#include "engine/net/HttpBody.h"
#include "engine/net/HttpClient.h"
#include "engine/net/WebAddress.h"

namespace Zorvan {

/// The libcurl handles that one request uses at a time, with the connections that they keep open for the next ones.
struct HttpLane {
    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> connections{curl_multi_init(), &curl_multi_cleanup};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer{curl_easy_init(), &curl_easy_cleanup};
};

/// One request on its way, with the redirects that it follows, until the last byte of the answer. It runs on a thread
/// of its own; whatever curl asks for or delivers meanwhile comes back here.
class HttpExchange {
public:
    HttpExchange(HttpRequest request, WebAddress address, HttpHandler handler, HttpCompletion completion);

    Task<HttpResponse> GetTask() const { return answer->GetTask(); }
    /// Ends the exchange from outside, at any time.
    const CancellationSource& GetCancellation() const { return cancellation; }

    void Run(HttpLane& lane);
    /// Instead of Run, for one that was cancelled before its turn came.
    void Drop();
    /// Tells whoever waits how it ended. What they do then may take its time, so the lane should be free by now.
    void Finish();

private:
    HttpRequest request;
    WebAddress address;
    const HttpHandler handler;
    const HttpCompletion completion;
    const CancellationSource cancellation;

    /// It has no value once the answer has been handed over.
    std::optional<Completion<HttpResponse>> answer = Completion<HttpResponse>();
    std::optional<HttpResponse> response;
    const std::shared_ptr<HttpPipe> pipe = std::make_shared<HttpPipe>();
    std::exception_ptr failure;

    int redirects = 0;

    // What the transfer under way has brought so far.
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
    /// Keeps the exception that is being handled, as one of the two that senders expect.
    void KeepFailure();

    struct Lists;
    void PrepareConnection(CURL* transfer, Lists& lists);
    void PrepareBody(CURL* transfer, Lists& lists);
    void PrepareUpload(CURL* transfer, Lists& lists);
    void PrepareHeaders(CURL* transfer, Lists& lists) const;

    /// All of curl's callbacks for data have this form. What the method throws is kept, and curl is told that it
    /// failed.
    template<auto Method, std::size_t Failed>
    static std::size_t OnData(char* data, std::size_t, std::size_t size, void* self);

    Socket OpenConnection() const;
    /// These tell how many bytes they have used; fewer than there are end the transfer.
    std::size_t SendBody(std::span<char> buffer);
    std::size_t ReceiveHeader(std::span<char> line);
    std::size_t ReceiveBody(std::span<char> data);

    void AddHeader(const std::string& name, std::string_view value);
    void ReceiveAllHeaders();
    std::optional<WebAddress> FindRedirect() const;
    void PrepareUnpacking();
};

} // namespace Zorvan
