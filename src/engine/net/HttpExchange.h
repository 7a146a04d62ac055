#pragma once

#include <chrono>
#include <optional>

#include <curl/curl.h>

#include "engine/crypto/Gzip.h"
#include "engine/net/CertificateCheck.h"
#include "engine/net/HttpBody.h"
#include "engine/net/HttpClient.h"
#include "engine/net/WebAddress.h"

namespace Zorvan {

/// The libcurl handles that one request uses at a time, with the connections that they keep open.
struct HttpLane {
    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> connections{curl_multi_init(), &curl_multi_cleanup};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer{curl_easy_init(), &curl_easy_cleanup};
};

/// One request on its way, with the redirects that it follows, until the last byte of the answer. It runs on a thread of
/// its own; everything that curl asks for on the way comes back here.
class HttpExchange {
public:
    HttpExchange(HttpRequest request, WebAddress address, HttpHandler handler, HttpCompletion completion);

    Task<HttpResponse> GetTask() const { return answer.GetTask(); }
    /// Ends the exchange from outside, at any time.
    const CancellationSource& GetCancellation() const { return cancellation; }

    void Run(HttpLane& lane);
    /// Tells whoever waits how it ended. What they do next may take its time, so the lane is free by then.
    void Finish();

private:
    HttpRequest request;
    WebAddress address;
    const HttpHandler handler;
    const HttpCompletion completion;
    CancellationSource cancellation;
    Completion<HttpResponse> answer;
    std::optional<HttpResponse> response;
    std::shared_ptr<HttpPipe> pipe = std::make_shared<HttpPipe>();
    /// What went wrong on our side while curl was at work, or in the end.
    std::exception_ptr failure;

    // The transfer that is under way.
    std::streamoff bodyStart = 0;
    std::optional<CertificateCheck> certificateCheck;
    int status = 0;
    HttpHeaders headers;
    std::optional<Unpacker> unpacker;
    std::optional<WebAddress> redirect;
    int redirectCount = 0;

    void Transfer(HttpLane& lane);
    void Redirect();

    void Prepare(CURL* transfer, std::vector<curl_slist*>& lists);
    void PrepareConnection(CURL* transfer, std::vector<curl_slist*>& lists);
    void PrepareBody(CURL* transfer);
    CURLcode Perform(HttpLane& lane);
    std::exception_ptr ToError(CURLcode code, const char* message) const;

    curl_socket_t OpenConnection();
    std::size_t SendBody(char* buffer, std::size_t size);
    void ReceiveHeader(std::string_view line);
    void BeginBody();
    void ReceiveBody(ByteView data);
};

} // namespace Zorvan
