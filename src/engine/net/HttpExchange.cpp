/*
 * Carries one request through libcurl, following redirects until a final response or a failure.
 * Run repeats Transfer, which sets up the curl handle anew and drives it in Perform. Meanwhile
 * curl calls back on the same thread to open the socket, read the request's body and deliver the
 * response. Exceptions must not cross curl's C code, so the callbacks store them in `failure`,
 * which takes precedence over curl's own error code. Once the headers are complete, either a
 * redirect is noted or the response is built, and its body flows through the optional unpacker
 * into the pipe. Finish then ends the pipe and the task.
 */
#include "engine/net/HttpExchange.h"

#include <openssl/crypto.h>

#include "engine/core/Assert.h"
#include "engine/core/Text.h"
#include "engine/net/HttpErrors.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

namespace {

constexpr int MaxRedirects = 50;
constexpr long BodyPiece = 65536;

/// Prevents OpenSSL from freeing its data at exit, because a request may still be running.
[[maybe_unused]] const int keepLibrary = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

// With a proxy, the socket leads to the proxy and not to the server. PrepareConnection and
// OpenConnection must agree on this target, so both get it here.
WebAddress GetConnectTarget(const HttpHandler& handler, const WebAddress& address) {
    return handler.proxy.empty() ? address : WebAddress::Parse(handler.proxy);
}

/// Returns the name of a header in its usual spelling: "content-type" becomes "Content-Type".
std::string ToCommonName(std::string_view name) {
    std::string common = ToLower(name);
    for (std::size_t i = 0; i < common.size(); ++i) {
        if (i == 0 || common[i - 1] == '-') common[i] = ToUpper(common.substr(i, 1))[0];
    }
    return common;
}

std::string Join(const std::vector<std::string>& values) {
    std::string text;
    for (const std::string& value : values) text += (text.empty() ? "" : ", ") + value;
    return text;
}

/// Opens a connection. Used when HttpHandler::connect is not set.
Socket ConnectPlainly(const std::string& host, std::uint16_t port, const CancellationToken& cancellation) {
    try {
        return Connect(host, port, cancellation);
    } catch (const TaskCancelled& error) {
        throw HttpRequestError(error.what(), std::current_exception());
    }
}

} // namespace

/// Lists for curl, which must exist until the transfer has ended.
struct HttpExchange::Lists {
    curl_slist *headers = nullptr, *addresses = nullptr, *targets = nullptr;

    static void Add(curl_slist*& list, const std::string& line) { list = curl_slist_append(list, line.c_str()); }
    ~Lists() {
        for (curl_slist* list : {headers, addresses, targets}) curl_slist_free_all(list);
    }
};

HttpExchange::HttpExchange(HttpRequest request, WebAddress address, HttpHandler handler, HttpCompletion completion)
    : request(std::move(request)), address(std::move(address)), handler(std::move(handler)), completion(completion) {}

void HttpExchange::Run(HttpLane& lane) {
    // The callback uses the lane's connections, which are only lent for this call, so the
    // registration is a local variable of Run.
    const auto registration = cancellation.GetToken().OnCancelled([this, connections = lane.connections.get()] {
        pipe->Abort();
        curl_multi_wakeup(connections);
    });
    try {
        Transfer(lane);
        while (redirect && !failure) {
            FollowRedirect();
            Transfer(lane);
        }
    } catch (...) {
        KeepFailure();
    }
}

void HttpExchange::Drop() { failure = std::make_exception_ptr(TaskCancelled()); }

void HttpExchange::KeepFailure() {
    try {
        // Throws the current exception again to sort it by type, so this may only be called inside
        // a catch block. HttpRequestError is itself a std::exception, so its handler must come
        // before the general one, or the error would be wrapped twice.
        throw;
    } catch (const TaskCancelled&) {
        failure = std::current_exception();
    } catch (const HttpRequestError&) {
        failure = std::current_exception();
    } catch (const std::exception& error) {
        failure = std::make_exception_ptr(
            HttpRequestError("no usable answer from " + address.host + ": " + error.what(), std::current_exception()));
    }
}

void HttpExchange::Finish() {
    pipe->End(failure);
    // Without an `answer`, the task already ended when the headers arrived. A later failure then
    // reaches the reader of the body only through the pipe.
    if (!answer) return;
    if (failure) {
        answer->SetError(failure);
    } else {
        // Transfer turns missing headers into a failure, and Run follows each redirect with
        // another Transfer, so the last ReceiveAllHeaders has filled `response`.
        ZORVAN_ASSERT(response); // without a failure there is always a response
        answer->SetResult(std::move(*response));
    }
}

void HttpExchange::Transfer(HttpLane& lane) {
    // `bodySize` needs no reset, because ReceiveBody does not count the body of a redirect.
    status = 0;
    headers.Clear();
    hasAllHeaders = false;
    redirect.reset();
    unpacker.reset();

    CURL* const transfer = lane.transfer.get();
    // Removes the options of the previous transfer, among them pointers to lists and buffers that
    // no longer exist. Open connections survive this, as they belong to the multi handle.
    curl_easy_reset(transfer);
    char details[CURL_ERROR_SIZE] = "";
    curl_easy_setopt(transfer, CURLOPT_ERRORBUFFER, details);
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    Lists lists;
    PrepareConnection(transfer, lists);
    PrepareBody(transfer, lists);
    // This must come last, because it hands the header list to curl, and PrepareUpload may have
    // added a line to that list.
    PrepareHeaders(transfer, lists);

    const CURLcode code = Perform(lane);
    // A failure stored by a callback says more than curl's code. If ReceiveBody finds the body too
    // large, for example, curl only reports a write error.
    if (!failure && (code != CURLE_OK || cancellation.IsCancelled())) failure = ToError(code, details);
    // Curl reports no error if the connection is closed before all headers have arrived.
    if (!failure && !hasAllHeaders) failure = ToError(CURLE_PARTIAL_FILE, details);
    if (!failure && unpacker) unpacker->Finish();
}

CURLcode HttpExchange::Perform(HttpLane& lane) {
    CURLM* const connections = lane.connections.get();
    curl_multi_add_handle(connections, lane.transfer.get());
    int running = 1;
    while (running > 0 && !cancellation.IsCancelled()) {
        curl_multi_perform(connections, &running);
        constexpr int untilSomethingHappens = 60'000;
        // A cancellation calls curl_multi_wakeup, which also ends a poll that begins only
        // afterwards. So a cancellation between the check above and this wait is not lost. When
        // nothing is running any more, waiting would only delay the result.
        if (running > 0) curl_multi_poll(connections, nullptr, 0, untilSomethingHappens, nullptr);
    }
    // This value remains if the loop ended by cancellation, as there is no message then. The
    // result is copied before the handle is removed, because the message does not outlive that
    // call.
    CURLcode code = CURLE_ABORTED_BY_CALLBACK;
    int left = 0;
    if (const CURLMsg* message = curl_multi_info_read(connections, &left)) code = message->data.result;
    curl_multi_remove_handle(connections, lane.transfer.get());
    return code;
}

std::exception_ptr HttpExchange::ToError(CURLcode code, const char* details) const {
    // A cancellation comes first, since it makes curl stop with an error of its own. After it, the
    // most specific text wins: the refusal of the certificate, then curl's details, then the
    // general text for the code.
    if (cancellation.IsCancelled()) return std::make_exception_ptr(TaskCancelled());
    const std::string& refusal = certificateCheck->GetRefusal();
    const std::string reason = !refusal.empty() ? refusal : *details ? details : curl_easy_strerror(code);
    const std::string message = "no answer from " + address.host + ": " + reason;
    const bool isTlsFailure = code == CURLE_SSL_CONNECT_ERROR || code == CURLE_PEER_FAILED_VERIFICATION;
    return std::make_exception_ptr(
        HttpRequestError(message, isTlsFailure ? std::make_exception_ptr(TlsError(reason)) : nullptr));
}

void HttpExchange::FollowRedirect() {
    ++redirects;
    // A POST answered with 302 continues as a GET without the body, and so does a PUT answered
    // with 303. A PUT answered with 302 and any request answered with 307 or 308 are repeated with
    // their method and body. HEAD stays HEAD.
    const bool dropsBody = status == 303 || (request.method == "POST" && status <= 302);
    if (dropsBody && request.method != "HEAD") {
        HttpRequest next("GET", redirect->text);
        next.headers = request.headers;
        next.headers.Remove("Content-Type");
        request = std::move(next);
    }
    // These were meant for the previous address. Authorization is dropped at every redirect, even
    // to the same host, and without `host` the certificate and the Host header follow the new
    // address.
    request.headers.Remove("Authorization");
    request.host.clear();
    address = std::move(*redirect);
}

void HttpExchange::PrepareConnection(CURL* transfer, Lists& lists) {
    // If request.host is set, the certificate must belong to that host. The connection still goes to the host in
    // `address`.
    WebAddress named = address;
    if (address.IsSecure() && !request.host.empty()) {
        // For a host of "example.org:8080", the URL and the certificate check use "example.org".
        // The entry below begins with an empty host and port, which match all, and so sends the
        // connection to the host and port in `address`.
        named = address.WithHost(request.host.substr(0, request.host.find(':')));
        Lists::Add(lists.targets, Concat("::", address.host, ":", address.port));
        curl_easy_setopt(transfer, CURLOPT_CONNECT_TO, lists.targets);
    }
    curl_easy_setopt(transfer, CURLOPT_URL, named.text.c_str());
    curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
    // Setting this even without a proxy keeps curl from taking one from environment variables.
    curl_easy_setopt(transfer, CURLOPT_PROXY, handler.proxy.c_str());
    curl_easy_setopt(transfer, CURLOPT_NOPROXY, "");
    // Otherwise ReceiveHeader would also get the proxy's reply to CONNECT and take its status 200
    // and blank line for the server's response.
    curl_easy_setopt(transfer, CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);

    // OpenConnection looks up the server's name. To keep curl from doing the same, this sets an IP address for the
    // name. The address is never used.
    const WebAddress target = GetConnectTarget(handler, address);
    // An IPv6 address contains colons and needs no lookup.
    if (target.host.find(':') == std::string::npos) {
        Lists::Add(lists.addresses, Concat(target.host, ":", target.port, ":127.0.0.1"));
        curl_easy_setopt(transfer, CURLOPT_RESOLVE, lists.addresses);
    }
    curl_easy_setopt(transfer, CURLOPT_OPENSOCKETDATA, this);
    // Curl calls this only for a new connection, not when it reuses an open one. Release leaves
    // the socket to curl, which closes it later.
    curl_easy_setopt(
        transfer, CURLOPT_OPENSOCKETFUNCTION, +[](void* self, curlsocktype, curl_sockaddr*) {
            auto& exchange = *static_cast<HttpExchange*>(self);
            try {
                return static_cast<curl_socket_t>(exchange.OpenConnection().Release());
            } catch (...) {
                exchange.failure = std::current_exception();
                return static_cast<curl_socket_t>(CURL_SOCKET_BAD);
            }
        });
    // OpenConnection returns a connected socket, so curl must skip its own connect.
    curl_easy_setopt(
        transfer, CURLOPT_SOCKOPTFUNCTION,
        +[](void*, curl_socket_t, curlsocktype) { return CURL_SOCKOPT_ALREADY_CONNECTED; });

    certificateCheck.emplace(named.host,
                             handler.certificateCallback ? handler.certificateCallback : ServerTrust::GetCallback());
    // Curl gets no certificate files and does not compare the host name, because
    // `certificateCheck` is installed in the TLS context for this. These options and the callback
    // below belong together and must not be changed separately.
    curl_easy_setopt(transfer, CURLOPT_CAINFO, nullptr);
    curl_easy_setopt(transfer, CURLOPT_CAPATH, nullptr);
    curl_easy_setopt(transfer, CURLOPT_SSL_VERIFYHOST, 0L);
    // When a TLS session is resumed, the server does not send its certificate again, so there
    // would be nothing to check.
    curl_easy_setopt(transfer, CURLOPT_SSL_SESSIONID_CACHE, 0L);
    curl_easy_setopt(transfer, CURLOPT_SSL_CTX_DATA, &*certificateCheck);
    curl_easy_setopt(
        transfer, CURLOPT_SSL_CTX_FUNCTION, +[](CURL*, void* context, void* check) {
            static_cast<CertificateCheck*>(check)->Install(static_cast<SSL_CTX*>(context));
            return CURLE_OK;
        });
}

// `Failed` depends on the callback: for received data, 0 stops the transfer, but for SendBody it
// would mean a regular end of the body.
template<auto Method, std::size_t Failed>
std::size_t HttpExchange::OnData(char* data, std::size_t, std::size_t size, void* self) {
    auto& exchange = *static_cast<HttpExchange*>(self);
    try {
        return (exchange.*Method)({data, size});
    } catch (...) {
        exchange.KeepFailure();
        return Failed;
    }
}

void HttpExchange::PrepareBody(CURL* transfer, Lists& lists) {
    curl_easy_setopt(transfer, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(transfer, CURLOPT_HEADERFUNCTION, (&OnData<&HttpExchange::ReceiveHeader, 0>));
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, (&OnData<&HttpExchange::ReceiveBody, 0>));

    // Curl must know that a HEAD request gets no body, or it would wait for the one that
    // Content-Length announces.
    if (request.GetBody())
        PrepareUpload(transfer, lists);
    else if (request.method == "HEAD")
        curl_easy_setopt(transfer, CURLOPT_NOBODY, 1L);
    else if (request.method != "GET" && request.method != "DELETE")
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, "");
    // This only replaces the word in the request line. How curl treats the bodies is decided by
    // the options above: a PUT with a body is set up as a POST and renamed here.
    curl_easy_setopt(transfer, CURLOPT_CUSTOMREQUEST, request.method.c_str());
}

void HttpExchange::PrepareUpload(CURL* transfer, Lists& lists) {
    std::istream& body = *request.GetBody();
    curl_off_t size = -1;
    if (request.GetBodyStart() >= 0) {
        // An earlier transfer, such as one before a 307 redirect, has read to the end and left
        // error flags that would make seeking fail. The size counts from the start of the body: if
        // the stream ends at 1000 and the body starts at 200, it is 800.
        body.clear();
        size = body.seekg(0, std::ios::end).tellg() - request.GetBodyStart();
        body.seekg(request.GetBodyStart());
    } else {
        Lists::Add(lists.headers, "Transfer-Encoding: chunked");
    }
    curl_easy_setopt(transfer, CURLOPT_POST, 1L);
    curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, size);
    curl_easy_setopt(transfer, CURLOPT_UPLOAD_BUFFERSIZE, BodyPiece);
    curl_easy_setopt(transfer, CURLOPT_READDATA, this);
    curl_easy_setopt(transfer, CURLOPT_READFUNCTION, (&OnData<&HttpExchange::SendBody, CURL_READFUNC_ABORT>));
    // If a connection that was kept open turns out to be closed, curl sends the body again from its beginning.
    curl_easy_setopt(transfer, CURLOPT_SEEKDATA, &request);
    curl_easy_setopt(
        transfer, CURLOPT_SEEKFUNCTION, +[](void* self, curl_off_t offset, int) {
            const auto& request = *static_cast<const HttpRequest*>(self);
            if (request.GetBodyStart() < 0) return CURL_SEEKFUNC_CANTSEEK;
            request.GetBody()->clear();
            // Curl counts the offset from the start of the body, which need not be the start of
            // the stream.
            request.GetBody()->seekg(request.GetBodyStart() + offset);
            return CURL_SEEKFUNC_OK;
        });
}

void HttpExchange::PrepareHeaders(CURL* transfer, Lists& lists) const {
    HttpHeaders sent = request.headers;
    const auto offer = [&](const char* packing) {
        const std::vector<std::string>& offered = sent.GetValues("Accept-Encoding");
        // Adds only what the caller has not offered already: "br" becomes "br, gzip, deflate" with
        // GzipAndDeflate. Curl's own decompression stays off, since the unpacker does this work.
        if (std::ranges::find(offered, packing) == offered.end()) sent.Add("Accept-Encoding", packing);
    };
    if (handler.unpacking != HttpHandler::Unpacking::None) offer("gzip");
    if (handler.unpacking == HttpHandler::Unpacking::GzipAndDeflate) offer("deflate");
    if (!request.host.empty()) sent.Set("Host", request.host);

    for (const HttpHeaders::Header& header : sent) {
        const std::string value = Join(header.values);
        // In curl's syntax, a name with a semicolon sends a header with an empty value, while a
        // name with only a colon would suppress the header.
        Lists::Add(lists.headers, value.empty() ? header.name + ";" : header.name + ": " + value);
    }
    // Curl would add these headers. A name without a value prevents this.
    for (const char* unwanted : {"Accept", "Content-Type", "Expect"}) {
        if (!sent.Contains(unwanted)) Lists::Add(lists.headers, std::string(unwanted) + ":");
    }
    curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, lists.headers);
}

Socket HttpExchange::OpenConnection() const {
    const WebAddress target = GetConnectTarget(handler, address);
    try {
        return (handler.connect ? handler.connect : &ConnectPlainly)(target.host, target.port, cancellation.GetToken());
    } catch (const TaskCancelled&) {
        throw;
    } catch (const HttpRequestError&) {
        throw;
    } catch (const std::exception& error) {
        throw HttpRequestError(error.what(), std::current_exception());
    }
}

std::size_t HttpExchange::SendBody(std::span<char> buffer) {
    std::istream& body = *request.GetBody();
    body.read(buffer.data(), static_cast<std::streamsize>(buffer.size()));
    // A short read at the end of the stream also sets the fail flag, so only `bad` shows a real
    // error. With 10 bytes left, this returns 10 and the next call 0.
    if (body.bad()) throw HttpRequestError("the body of the request cannot be read");
    return static_cast<std::size_t>(body.gcount());
}

std::size_t HttpExchange::ReceiveHeader(std::span<char> data) {
    const std::string_view line = Trim({data.data(), data.size()});
    // Lines after the headers are trailers of a chunked body, which are ignored.
    if (hasAllHeaders) return data.size();
    if (line.starts_with("HTTP/")) {
        headers.Clear();
        // In "HTTP/1.1 404 Not Found" the blank is at index 8, and atoi skips it and reads 404.
        // Without a blank, the rest is empty and the status 0, so the headers never count as
        // complete and Transfer reports a failure.
        const std::size_t blank = std::min(line.find(' '), line.size());
        status = std::atoi(std::string(line.substr(blank)).c_str());
    } else if (line.empty()) {
        // A response with a status below 200 is only preliminary, and another one follows.
        if (status >= 200) ReceiveAllHeaders();
    } else if (const std::size_t colon = line.find(':'); colon != std::string_view::npos) {
        AddHeader(ToCommonName(Trim(line.substr(0, colon))), Trim(line.substr(colon + 1)));
    }
    return data.size();
}

void HttpExchange::AddHeader(const std::string& name, std::string_view value) {
    try {
        if (name != "Content-Encoding") return headers.Add(name, value);
        // "deflate, gzip" becomes two values, so that PrepareUnpacking can take the last one. The
        // comparison above relies on the spelling from ToCommonName.
        for (const std::string& packing : Split(value, ',')) headers.Add(name, Trim(packing));
    } catch (const std::invalid_argument&) {
        // Invalid headers are ignored.
    }
}

void HttpExchange::ReceiveAllHeaders() {
    hasAllHeaders = true;
    redirect = FindRedirect();
    if (redirect) return;
    // Must run before the headers are copied into the response, because it removes those that no
    // longer fit the unpacked body.
    PrepareUnpacking();

    response.emplace();
    response->status = status;
    response->headers = headers;
    response->body = std::make_shared<HttpBody>(pipe, cancellation);
    if (completion == HttpCompletion::Body) return pipe->Collect();
    // SetResult may run a callback that reads the whole body. This thread must receive the body meanwhile, so another
    // thread calls SetResult.
    ThreadPool::Post([answer = std::move(*answer), response = std::move(*response)] { answer.SetResult(response); });
    // An optional keeps a value after being moved from. Only the reset tells Finish that the task
    // is already taken care of.
    answer.reset();
    response.reset();
}

std::optional<WebAddress> HttpExchange::FindRedirect() const {
    const bool isRedirect = (status >= 300 && status <= 303) || status == 307 || status == 308;
    const std::string& location = headers.Get("Location");
    // A redirect that is not followed becomes an ordinary response. After 50 followed redirects,
    // the caller therefore gets the next one as it is, not an error.
    if (!handler.followsRedirects || !isRedirect || location.empty() || redirects == MaxRedirects) return std::nullopt;
    WebAddress next = WebAddress::Parse(location, address.text);
    // Redirects from https to http are not followed.
    if (address.IsSecure() && !next.IsSecure()) return std::nullopt;
    return next;
}

void HttpExchange::PrepareUnpacking() {
    // This is a copy, because the values are still needed after the header has been removed.
    const std::vector<std::string> packings = headers.GetValues("Content-Encoding");
    if (packings.empty() || handler.unpacking == HttpHandler::Unpacking::None) return;
    // Packings are listed in the order in which they were applied, so the last is undone first,
    // and only that one. From "deflate, gzip", the gzip layer is removed and "deflate" stays in
    // the header for the caller.
    const std::string last = ToLower(packings.back());
    if (last == "gzip")
        unpacker.emplace(Unpacker::Format::Gzip, handler.maxBodySize);
    else if (last == "deflate" && handler.unpacking == HttpHandler::Unpacking::GzipAndDeflate)
        unpacker.emplace(Unpacker::Format::Deflate, handler.maxBodySize);
    else
        return;
    headers.Remove("Content-Length");
    headers.Remove("Content-Encoding");
    for (std::size_t i = 0; i + 1 < packings.size(); ++i) headers.Add("Content-Encoding", packings[i]);
}

std::size_t HttpExchange::ReceiveBody(std::span<char> data) {
    // The body of a redirect is read and discarded, because returning 0 would make the transfer
    // fail.
    if (redirect) return data.size();
    const ByteView bytes = AsBytes({data.data(), data.size()});
    // Counts the bytes as they arrive, before unpacking. The unpacker got the same limit for its
    // own use.
    bodySize += bytes.size();
    if (bodySize > handler.maxBodySize) throw std::length_error("the body is too large");
    const bool isWanted = unpacker ? pipe->Write(unpacker->Add(bytes)) : pipe->Write(bytes);
    return isWanted ? data.size() : 0;
}

} // namespace Zorvan
