/*
 * Tests HttpClient against a real server on this machine. A request goes from the client to Serve,
 * which records it in seen and answers with whatever reply returns, so a test sets reply first,
 * sends, and then looks at the response or at seen. Answers can be told to stall or break off
 * after a number of bytes, which makes timeouts and torn connections repeatable. ErrorOf turns
 * what is thrown into a short text, so that nested errors can be compared.
 */
#include <algorithm>
#include <istream>
#include <sstream>

#include <gtest/gtest.h>

#include "backend/WebServer.h"
#include "engine/core/Text.h"
#include "engine/crypto/Gzip.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "engine/net/WebRequest.h"
#include "engine/tasks/Task.h"

namespace Zorvan {
namespace {

using Backend::Answer;
using Backend::Request;
using Backend::WebServer;
using namespace std::chrono_literals;

/// A client and a server that keeps what it was asked and answers as told.
class HttpClientTest : public testing::Test {
protected:
    // What Serve uses is declared before server, and server before client. Members go in reverse
    // order, so the client goes first and Serve has its fields for as long as the server lives.
    std::vector<Request> seen;
    std::mutex lock;
    std::function<Answer(const Request&)> reply = [](const Request&) { return Answer{}; };
    WebServer server{std::bind_front(&HttpClientTest::Serve, this), 0, {}, {.bodyBytes = 8 << 20}};
    HttpClient client;

    Answer Serve(const Request& request) {
        // The server may call this from several threads; the lock keeps seen whole and runs reply
        // for one request at a time.
        const std::lock_guard guard(lock);
        seen.push_back(request);
        return reply(request);
    }

    void SetUp() override { client.SetBaseAddress(server.GetAddress()); }

    HttpResponse Send(const HttpRequest& request) { return client.Send(request).GetResult(); }

    /// Returns what the function throws, as text: the kind of error and the kind of its reason.
    static std::string ErrorOf(const std::function<void()>& function) {
        try {
            function();
        } catch (const HttpRequestError& error) {
            if (!error.GetReason()) return "request";
            // Calls itself with the reason rethrown: a request error caused by a SocketError gives
            // "request/socket".
            return "request/" + ErrorOf([&] { std::rethrow_exception(error.GetReason()); });
        } catch (const TaskCancelled&) {
            return "cancelled";
        } catch (const SocketError&) {
            return "socket";
        } catch (const TlsError&) {
            return "tls";
        } catch (const std::exception&) {
            return "other";
        }
        return "none";
    }
};

TEST_F(HttpClientTest, SendsExactlyWhatItIsTold) {
    client.EditDefaultHeaders([](HttpHeaders& headers) {
        headers.Add("x-game-lang", "Chinese");
        headers.AddLanguage("zh-Hans-CN");
        headers.AddLanguage("de-DE");
    });
    HttpRequest request("POST", "functions/Rank?top=3");
    request.SetBody(R"({"a":1})", "application/json");
    request.headers.Add("If-None-Match", "");
    request.host = "api.example.test";
    // The default headers are taken over when Send is called, so the change to English on the next
    // line comes too late for this request.
    const auto task = client.Send(request);
    client.EditDefaultHeaders([](HttpHeaders& headers) { headers.Set("x-game-lang", "English"); });
    EXPECT_EQ(task.GetResult().GetStatusName(), "OK");

    EXPECT_EQ(seen[0].method, "POST");
    EXPECT_EQ(seen[0].path, "/functions/Rank?top=3");
    EXPECT_EQ(seen[0].body, R"({"a":1})");
    std::vector<std::string> headers = Split(seen[0].headers, '\n');
    // The test leaves the order of headers open, so they are sorted; capitals come before small
    // letters, which puts x-game-lang last. The body {"a":1} has 7 bytes.
    std::ranges::sort(headers);
    EXPECT_EQ(headers, (std::vector<std::string>{"Accept-Language: zh-Hans-CN, de-DE", "Content-Length: 7",
                                                 "Content-Type: application/json", "Host: api.example.test",
                                                 "If-None-Match:", "x-game-lang: Chinese"}));
}

TEST_F(HttpClientTest, StreamsBodiesBothWays) {
    std::string text;
    for (int i = 0; i < 500'000; ++i) text += std::to_string(i);
    reply = [](const Request& request) { return Answer{.body = request.body}; };
    HttpRequest request("PUT", "/echo");
    const auto stream = std::make_shared<std::istringstream>("skipped" + text);
    // The body starts where the stream stands, so the 7 letters of "skipped" must not be sent.
    stream->ignore(7);
    request.SetBody(stream, "text/plain");
    const HttpResponse response = client.Send(request, {}, HttpCompletion::Headers).GetResult();
    std::ostringstream received;
    received << response.GetStream().rdbuf();
    // Compared without EXPECT_EQ, which would print nearly 3 MB on a mismatch.
    EXPECT_TRUE(received.str() == text);
}

TEST_F(HttpClientTest, KeepsConnectionsOpen) {
    // Each text is read to its end before the next request, which frees the connection for use
    // again.
    for (int i = 0; i < 5; ++i) Send({"GET", "/"}).ReadText().Wait();
    EXPECT_EQ(server.GetConnectionCount(), 1);
}

TEST_F(HttpClientTest, UnpacksAndTakesTheHeaderAway) {
    const Bytes packed = Gzip(AsBytes("a rune"));
    reply = [&](const Request&) {
        return Answer{.body = {packed.begin(), packed.end()}, .headers = {"content-ENCODING: gzip", "etag: 7"}};
    };
    EXPECT_EQ(Send({"GET", "/"}).headers.Get("Content-Encoding"), "gzip");

    HttpClient unpacking({.unpacking = HttpHandler::Unpacking::Gzip});
    const HttpResponse response = unpacking.Send({"GET", server.GetAddress()}).GetResult();
    EXPECT_EQ(response.ReadText().GetResult(), "a rune");
    EXPECT_FALSE(response.headers.Contains("Content-Encoding"));
    EXPECT_EQ(response.headers.begin()->name, "Etag");
    EXPECT_EQ(seen[1].GetHeader("Accept-Encoding"), "gzip");

    reply = [&](const Request&) {
        // A gzip text ends with 8 bytes of checksum and length. Without the last 3 the content is
        // there but cannot be confirmed.
        return Answer{.body = {packed.begin(), packed.end() - 3}, .headers = {"Content-Encoding: gzip"}};
    };
    EXPECT_ANY_THROW(unpacking.Send({"GET", server.GetAddress()}).GetResult()) << "the packed text is incomplete";
}

TEST_F(HttpClientTest, RefusesHostileAnswersWithItsOwnError) {
    // 100000 zeros pack to far less than the limit of 1000, so the limit has to count unpacked
    // bytes to refuse them.
    const Bytes bomb = Gzip(Bytes(100'000));
    const std::pair<const char*, Answer> cases[] = {
        {"too large", {.body = std::string(1001, 'x')}},
        {"too large when unpacked", {.body = {bomb.begin(), bomb.end()}, .headers = {"Content-Encoding: gzip"}}},
        {"damaged", {.body = "no gzip at all", .headers = {"Content-Encoding: gzip"}}},
        {"another scheme", {.status = 302, .headers = {"Location: file:///etc/passwd"}}},
    };
    HttpClient wary({.unpacking = HttpHandler::Unpacking::Gzip, .maxBodySize = 1000});
    for (const auto& hostile : cases) {
        reply = [&](const Request&) { return hostile.second; };
        EXPECT_EQ(ErrorOf([&] {
                      wary.Send({"GET", server.GetAddress()}).GetResult();
                  }),
                  "request/other")
            << hostile.first;
    }
}

TEST_F(HttpClientTest, LetsRequestsWaitTheirTurn) {
    reply = [](const Request& request) { return request.path == "/slow" ? Answer{.stallsAfter = 0} : Answer{}; };
    const CancellationSource running, waiting;
    // Fills the running places with requests that get no answer, so the next two must queue.
    for (int i = 0; i < HttpClient::MaxRunning; ++i) client.Send({"GET", "/slow"}, running.GetToken()).Forget();
    const auto unwanted = client.Send({"GET", "/"}, waiting.GetToken());
    const auto wanted = client.Send({"GET", "/"});
    EXPECT_FALSE(wanted.WaitFor(200ms));

    // Cancelled in the queue, the unwanted request must end although no place has come free.
    waiting.Cancel();
    ASSERT_TRUE(unwanted.WaitFor(5s)) << "it does not wait for its turn to end";
    EXPECT_TRUE(unwanted.IsCancelled());
    running.Cancel();
    EXPECT_EQ(wanted.GetResult().status, 200);
}

TEST_F(HttpClientTest, FollowsRedirects) {
    reply = [](const Request& request) {
        if (request.path == "/old") return Answer{.status = 307, .headers = {"Location: /new?x=1"}};
        if (request.path == "/form") return Answer{.status = 302, .headers = {"Location: new"}};
        if (request.path == "/loop") return Answer{.status = 308, .headers = {"Location: /loop"}};
        return Answer{.body = request.method + request.body};
    };
    HttpRequest request("POST", "/old");
    request.SetBody("wand", "text/plain");
    // A 307 repeats method and body. The 302 below turns the POST into a GET without a body, and
    // its "new" is resolved against /form to /new.
    EXPECT_EQ(Send(request).ReadText().GetResult(), "POSTwand");
    request.address = "/form";
    EXPECT_EQ(Send(request).ReadText().GetResult(), "GET");
    // An endless loop is given up at some point, and the last redirect itself is the answer.
    EXPECT_EQ(Send({"GET", "/loop"}).status, 308);

    HttpClient strict({.followsRedirects = false});
    EXPECT_EQ(strict.Send({"GET", server.GetAddress() + "old"}).GetResult().GetStatusName(), "TemporaryRedirect");
}

TEST_F(HttpClientTest, ReportsAnswersThatBreakOff) {
    std::atomic<std::size_t> size = 0;
    reply = [&](const Request&) { return Answer{.body = "0123456789", .headers = {"A: b"}, .breaksAfter = size}; };
    // The text has 49 bytes up to the empty line and 10 of body, so the answer is cut after 0 to
    // 58 bytes and is whole at 59.
    const std::size_t whole = std::string("HTTP/1.1 200 Answer\r\nA: b\r\nContent-Length: 10\r\n\r\n0123456789").size();
    for (; size < whole; ++size) EXPECT_EQ(ErrorOf([&] { Send({"GET", "/"}); }), "request") << size;
    EXPECT_EQ(Send({"GET", "/"}).ReadText().GetResult(), "0123456789");

    // Cut after 56 bytes, the headers are complete and 7 of 10 body bytes arrive, so Send succeeds
    // and the reading fails.
    size = whole - 3;
    const HttpResponse response = client.Send({"GET", "/"}, {}, HttpCompletion::Headers).GetResult();
    EXPECT_EQ(ErrorOf([&] { response.ReadText().GetResult(); }), "request");
}

TEST_F(HttpClientTest, TellsCancellationsApart) {
    reply = [](const Request& request) { return Answer{.stallsAfter = 0}; };
    client.timeout = 200ms;
    EXPECT_EQ(ErrorOf([&] { Send({"GET", "/"}); }), "cancelled") << "the time is up while the server thinks";

    // 0 means no time limit, so the request is still waiting after 50 ms and ends by the token
    // alone.
    client.timeout = 0ms;
    CancellationSource source;
    const auto task = client.Send({"GET", "/"}, source.GetToken());
    EXPECT_FALSE(task.WaitFor(50ms));
    source.Cancel();
    EXPECT_EQ(ErrorOf([&] { task.GetResult(); }), "cancelled");

    // Stands for a connection that is never made: it waits until the token is cancelled, here by
    // the timeout, and then throws its own error, whose reason must survive. The return after the
    // throw is not reached and just gives the lambda its return type.
    HttpClient unconnected({.connect = [](const std::string&, std::uint16_t, const CancellationToken& cancellation) {
        const Completion<> never;
        const auto registration = cancellation.OnCancelled([&] { never.SetResult(); });
        never.GetTask().Wait();
        throw HttpRequestError("too late", std::make_exception_ptr(TaskCancelled()));
        return Socket();
    }});
    unconnected.timeout = 50ms;
    EXPECT_EQ(ErrorOf([&] { unconnected.Send({"GET", server.GetAddress()}).GetResult(); }), "request/cancelled");
}

TEST_F(HttpClientTest, CoversTheBodyWithItsTimeLimit) {
    // The first 500 bytes hold the headers, so Send returns in time. The rest of the body never
    // comes, and reading it runs into the same limit.
    reply = [](const Request&) { return Answer{.body = std::string(1000, 'x'), .stallsAfter = 500}; };
    client.timeout = 500ms;
    const HttpResponse response = client.Send({"GET", "/"}, {}, HttpCompletion::Headers).GetResult();
    EXPECT_EQ(ErrorOf([&] { response.ReadBytes().GetResult(); }), "cancelled");
}

TEST_F(HttpClientTest, FailsWithTheReason) {
    std::uint16_t closedPort = 0;
    {
        // The server is gone at the end of this statement, which leaves a port where nobody
        // listens.
        closedPort = WebServer([](const Request&) { return Answer(); }).GetPort();
    }
    EXPECT_EQ(ErrorOf([&] { Send({"GET", Concat("http://127.0.0.1:", closedPort)}); }), "request/socket");
    EXPECT_EQ(ErrorOf([&] { Send({"GET", "ftp://127.0.0.1/"}); }), "request");
    // So long a name is refused without asking anybody.
    const std::string nowhere = "http://" + std::string(64, 'x') + ".invalid/";
    // A label in a host name may have 63 characters; this one has 64.
    EXPECT_EQ(ErrorOf([&] { Send({"GET", nowhere}); }), "request/socket");
    reply = [](const Request&) { return Answer{}; };
    // Line breaks in a method would add headers to the request, so it is refused. Header values
    // are held to the same rule.
    EXPECT_EQ(ErrorOf([&] { Send({"GET / HTTP/1.1\r\nAuthorization: me\r\nX:", "/"}); }), "request");
    EXPECT_THROW(HttpHeaders().Add("x-game-lang", "English\r\nAuthorization: me"), std::invalid_argument);
}

TEST_F(HttpClientTest, LeadsElsewhere) {
    reply = [](const Request& request) { return Answer{.body = request.path + " " + request.GetHeader("Host")}; };
    HostMap::Set("api.example.test", "127.0.0.1", server.GetPort());
    // The map ignores case, while the Host header keeps the name as it was written.
    EXPECT_EQ(Send({"GET", "http://API.example.test/x"}).ReadText().GetResult(), "/x API.example.test");
    HostMap::Clear();

    HttpClient proxied({.proxy = server.GetAddress()});
    // A proxy gets the whole address in the request line, as it has to find the host itself.
    EXPECT_EQ(proxied.Send({"GET", "http://far.example.test/x"}).GetResult().ReadText().GetResult(),
              "http://far.example.test/x far.example.test");
}

TEST_F(HttpClientTest, FetchesPlainTexts) {
    reply = [](const Request& request) { return Answer{.status = request.path == "/" ? 200 : 404, .body = "text"}; };
    EXPECT_EQ(FetchText(server.GetAddress()), "text");
    try {
        FetchText(server.GetAddress() + "missing");
        ADD_FAILURE() << "a missing page is an error";
    } catch (const WebError& error) {
        EXPECT_EQ(error.GetStatus(), WebError::Status::ProtocolError);
        EXPECT_EQ(error.GetHttpStatus(), 404);
    }
}

TEST_F(HttpClientTest, CancelsWhatRunsWhenItGoes) {
    reply = [](const Request& request) { return Answer{.stallsAfter = 0}; };
    auto shortLived = std::make_unique<HttpClient>();
    const auto task = shortLived->Send({"GET", server.GetAddress()});
    EXPECT_FALSE(task.WaitFor(20ms));
    shortLived.reset();
    task.Wait();
    // The task outlives its client and ends with an error rather than a result.
    EXPECT_FALSE(task.IsDone());
    EXPECT_NE(task.GetError(), nullptr);
}

} // namespace
} // namespace Zorvan
