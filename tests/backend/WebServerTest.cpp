/*
 * Runs a real WebServer inside the test process and talks to it over raw sockets, so that broken
 * requests can be sent byte for byte. Echo is the handler behind the servers that are meant to
 * answer, while Write and Read play the client. Read sums up what comes back as text, "closed" or
 * "silent". Each test starts its own server with the limits it wants to reach and asks it for its
 * port before connecting.
 */
#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <poll.h>
#include <pthread.h>
#include <sys/socket.h>

#include "LogCapture.h"
#include "backend/WebServer.h"
#include "engine/net/Socket.h"

namespace Zorvan::Backend {
namespace {

using namespace std::chrono_literals;

Answer Echo(const Request& request) {
    if (request.path == "/throw") throw std::runtime_error("broken");
    return {.body = request.body};
}

void Write(const Socket& socket, const std::string& bytes) {
    // MSG_NOSIGNAL keeps a hang-up by the server from killing the test program with SIGPIPE. The
    // result is ignored, so a failed write shows only in the next Read.
    send(socket.GetHandle(), bytes.data(), bytes.size(), MSG_NOSIGNAL);
}

/// Returns what arrives next: "closed" if the server hangs up, "silent" if nothing happens in time.
std::string Read(const Socket& socket, std::chrono::milliseconds patience = 10s) {
    pollfd waiting{socket.GetHandle(), POLLIN, 0};
    if (poll(&waiting, 1, static_cast<int>(patience.count())) == 0) return "silent";
    char bytes[256];
    const ssize_t size = recv(socket.GetHandle(), bytes, sizeof bytes, 0);
    // Zero is an orderly end and a negative size an error such as a reset; both count as hanging
    // up. A single recv is made, so at most the first 256 bytes of an answer are seen.
    return size <= 0 ? "closed" : std::string(bytes, static_cast<std::size_t>(size));
}

TEST(WebServerTest, AnswersWhatIsMalformedOrTooLargeAndGoesOn) {
    const LogCapture log;
    const WebServer server(&Echo, 0, {}, {.headerBytes = 200, .bodyBytes = 10});
    const std::string post = "POST / HTTP/1.1\r\n", chunked = post + "Transfer-Encoding: chunked\r\n\r\n";
    // The chunked cases surround the body limit of 10: 6 + 5 = 11 is refused on the size line
    // alone, while 6 + 4 = 10 passes. The size ffffffffffffffff plus the 1 byte already taken
    // would wrap to 0 in 64 bits, so it must not slip under the limit.
    const std::pair<std::string, std::string> cases[] = {
        {"\r\n\r\n", "400"},
        {"GET /\r\n\r\n", "400"},
        {"GET / " + std::string(100'000, 'x'), "431"},
        {post + "Cookie: " + std::string(300, 'x') + "\r\n\r\n", "431"},
        {post + "Content-Length: 11\r\n\r\n", "413"},
        {post + "Content-Length: -1\r\n\r\n", "400"},
        {post + "Content-Length: 99999999999999999999999\r\n\r\n", "400"},
        {post + "Transfer-Encoding: gzip\r\n\r\n", "400"},
        {chunked + "6\r\nabcdef\r\n5\r\n", "413"},
        {chunked + "1\r\na\r\nffffffffffffffff\r\n", "413"},
        {chunked + "zz\r\n", "400"},
        {chunked + "1\r\nab\r\n", "400"},
        {"GET /throw HTTP/1.1\r\n\r\n", "500"},
        {chunked + "6\r\nabcdef\r\n4\r\nghij\r\n0\r\n\r\n", "200 .*abcdefghij"},
    };
    for (const auto& [request, answer] : cases) {
        // Each case has its own connection but shares the server, so a later answer also shows
        // that the earlier cases did not bring it down.
        const Socket socket = Connect("127.0.0.1", server.GetPort());
        Write(socket, request);
        EXPECT_THAT(Read(socket), testing::MatchesRegex("HTTP/1.1 " + answer + ".*")) << request.substr(0, 80);
    }
    EXPECT_THAT(log.GetErrors(), testing::HasSubstr("broken"));
}

TEST(WebServerTest, HangsUpOnAClientThatDripsItsRequest) {
    const WebServer server(&Echo, 0, {}, {.idleTime = 200ms});
    const Socket socket = Connect("127.0.0.1", server.GetPort());
    std::string heard = "silent";
    // A byte goes out about every 20 ms, far below the idle time of 200 ms. The server must
    // therefore hang up although the client never falls silent for that long. The loop gives up
    // after about 500 * 20 ms = 10 s.
    for (int i = 0; i < 500 && heard == "silent"; ++i) {
        Write(socket, "x");
        heard = Read(socket, 20ms);
    }
    EXPECT_EQ(heard, "closed");
}

TEST(WebServerTest, TakesOnlySoManyConnectionsAtATime) {
    const WebServer server(&Echo, 0, {}, {.connections = 2});
    const Socket first = Connect("127.0.0.1", server.GetPort()), second = Connect("127.0.0.1", server.GetPort());
    EXPECT_EQ(Read(Connect("127.0.0.1", server.GetPort())), "closed");

    // Ending the client's sending side makes the server close the connection. Waiting for "closed"
    // comes before the third connection, which needs the freed place.
    shutdown(first.GetHandle(), SHUT_WR);
    EXPECT_EQ(Read(first), "closed");
    const Socket third = Connect("127.0.0.1", server.GetPort());
    Write(third, "GET / HTTP/1.1\r\n\r\n");
    EXPECT_THAT(Read(third), testing::StartsWith("HTTP/1.1 200"));
    EXPECT_THROW(WebServer(&Echo, server.GetPort()), PortError);
}

TEST(WebServerTest, TakesItsPortOnBothOfTheMachinesOwnAddresses) {
    const Socket stranger(::socket(AF_INET6, SOCK_STREAM, 0));
    sockaddr_in6 address{};
    address.sin6_family = AF_INET6;
    address.sin6_addr = in6addr_loopback;
    auto* const plain = reinterpret_cast<sockaddr*>(&address);
    socklen_t size = sizeof address;
    if (bind(stranger.GetHandle(), plain, size) != 0) GTEST_SKIP() << "a machine without IPv6";
    listen(stranger.GetHandle(), 1);
    getsockname(stranger.GetHandle(), plain, &size);
    EXPECT_THROW(WebServer(&Echo, ntohs(address.sin6_port)), PortError);

    const WebServer server(&Echo);
    for (const char* host : {"127.0.0.1", "::1"}) {
        const Socket socket = Connect(host, server.GetPort());
        Write(socket, "GET / HTTP/1.1\r\n\r\n");
        EXPECT_THAT(Read(socket), testing::StartsWith("HTTP/1.1 200")) << host;
    }
}

TEST(WebServerTest, OutlivesAConnectionForWhichTheSystemHasNoThread) {
    const WebServer server(&Echo);
    pthread_attr_t usual, impossible;
    pthread_getattr_default_np(&usual);
    pthread_attr_init(&impossible);
    // A stack of 2^50 bytes cannot be had, so a thread started with default attributes fails. The
    // server is built before this, under the usual defaults.
    pthread_attr_setstacksize(&impossible, std::size_t(1) << 50);
    pthread_setattr_default_np(&impossible);
    EXPECT_EQ(Read(Connect("127.0.0.1", server.GetPort())), "closed");
    // The defaults hold for the whole process, so they must be restored before the next connection
    // and the tests that follow.
    pthread_setattr_default_np(&usual);
    const Socket socket = Connect("127.0.0.1", server.GetPort());
    Write(socket, "GET / HTTP/1.1\r\n\r\n");
    EXPECT_THAT(Read(socket), testing::StartsWith("HTTP/1.1 200"));
}

} // namespace
} // namespace Zorvan::Backend
