#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <gtest/gtest.h>

#include "TestServer.h"
#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "engine/platform/Java.h"
#include "service/transport/RPCClient.h"
#include "service/transport/SafeDNSResolver.h"

namespace Quorlimend::RPC {
namespace {

using namespace std::chrono_literals;
using Answer = TestServer::Answer;
using Request = TestServer::Request;
using Zorvan::Concat;

struct Point {
    int x = 0;
    static void Describe(Zorvan::JsonMembers<Point>& json) { json.Member("x", &Point::x); }
};

class RPCClientTest : public testing::Test {
protected:
    TestServer server;
    std::string address = Concat("127.0.0.1:", server.GetPort());
    RPCClient client = RPCClient::Builder().WithServerOverride(address).Build();

    int Call(std::chrono::milliseconds timeout = 15s) {
        return client.CallRpc<Point>("functions/Move", Point{3}, timeout).GetResult().x;
    }
};

TEST_F(RPCClientTest, ExchangesRecordsAsJson) {
    server.SetReply([](const Request&) { return Answer{.body = R"({"x": 4, "unknown": true})"}; });
    EXPECT_EQ(Call(), 4);
    EXPECT_EQ(server.GetLast().body, R"({"x":3})");
    EXPECT_EQ(server.GetLast().path, "/functions/Move");
    EXPECT_EQ(server.GetLast().GetHeader("Content-Type"), "application/json");
    EXPECT_EQ(client.AsHttpClient()->GetBaseAddress(), "http://" + address + "/");

    server.SetReply([](const Request&) { return Answer{.body = "<html>"}; });
    EXPECT_THROW(Call(), Zorvan::JsonError);
    server.SetReply([](const Request&) { return Answer{.status = 503, .body = "later"}; });
    try {
        Call();
        ADD_FAILURE() << "an answer without success is an error";
    } catch (const RPCHttpRequestException& error) {
        EXPECT_EQ(error.GetStatusCode(), 503);
        EXPECT_EQ(error.GetData(), "later");
        EXPECT_STREQ(error.what(), "ServiceUnavailable");
    }
}

TEST_F(RPCClientTest, KeepsTimeLimitsApart) {
    server.SetReply([](const Request&) { return Answer{.stallsAfter = 0}; });
    EXPECT_THROW(Call(200ms), Zorvan::TaskCancelled) << "the time is up while the server thinks";

    // Its queue is full, so connections to it never stand.
    const int full = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof place;
    bind(full, reinterpret_cast<sockaddr*>(&place), size);
    listen(full, 0);
    getsockname(full, reinterpret_cast<sockaddr*>(&place), &size);
    const std::uint16_t port = ntohs(place.sin_port);
    std::vector<Zorvan::Socket> queue;
    queue.push_back(Zorvan::Connect("127.0.0.1", port));
    client = RPCClient::Builder().WithServerOverride(Concat("127.0.0.1:", port)).Build();
    EXPECT_THROW(Call(100ms), TimeoutException);
    close(full);

    client = RPCClient::Builder().WithServerOverride(address).Build();
    client.AsHttpClient()->timeout = 200ms;
    EXPECT_THROW(Call(1ms), Zorvan::TaskCancelled) << "a limit of 1 ms is none, but the client has its own";
}

TEST_F(RPCClientTest, ResolvesTheServerAddress) {
    RPCClient::Builder::DefaultResolveURL = "http://" + address;
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"10.1.2.3:7233", "10.1.2.3:7233", "10.1.2.3:17233"},
        {"10.1.2.3:60000", "10.1.2.3:60000", "10.1.2.3:4464"},
        {"10.1.2.3", "10.1.2.3", "none"},
        {"10.1.2.3:http", "10.1.2.3:http", "none"},
    };
    for (const auto& [answer, http, https] : cases) {
        server.SetReply([answer = answer](const Request&) { return Answer{.body = answer}; });
        EXPECT_EQ(RPCClient::Builder().ResolveServerAddress().GetResult().value_or("none"), http);
        EXPECT_EQ(RPCClient::Builder().WithHttpsTransport().ResolveServerAddress().GetResult().value_or("none"), https);
    }
    EXPECT_EQ(server.GetLast().path, "/addr?game=");

    server.SetReply([&](const Request&) { return Answer{.status = 404}; });
    EXPECT_THROW(RPCClient::Builder().Build().AsHttpClient(), std::runtime_error);
    RPCClient::Builder::DefaultResolveURL.clear();
}

TEST_F(RPCClientTest, AsksABareAddressForTheNameOfTheService) {
    using Zorvan::Backend::Certificate;
    const Certificate root = Certificate::MakeRoot("Service");
    Zorvan::ServerTrust::AddRoots(root.ToPem());
    const TestServer::Service reply = [](const Request&) { return Answer{.body = "{}"}; };
    TestServer secure(reply, {root.Issue({.name = "Server", .hosts = {"game.service.test"}})});
    RPCClient::Builder::DefaultResolveURL = "https://game.service.test:17233";
    client =
        RPCClient::Builder().WithServerOverride(Concat("127.0.0.1:", secure.GetPort())).WithHttpsTransport().Build();
    Call();
    EXPECT_EQ(secure.GetLast().GetHeader("Host"), "game.service.test");

    server.SetReply(reply);
    client = RPCClient::Builder().WithServerOverride(address).Build();
    Call();
    EXPECT_EQ(server.GetLast().GetHeader("Host"), address);
    EXPECT_THROW(RPCClient::Builder().WithServerOverride("").Build().AsHttpClient(), std::runtime_error);
    RPCClient::Builder::DefaultResolveURL.clear();
}

TEST_F(RPCClientTest, HandsRepliesOutAsTheyCame) {
    const std::string raw = FromHex("EFBBBF00FF7B7D");
    server.SetReply([&](const Request&) { return Answer{.body = raw}; });
    HttpRPCTransport transport(server.GetAddress(), "", false, CertificateValidationPolicy::Loose);
    const ReplyStream reply = transport.Call("any", "", 0).GetResult();
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(*reply), {}), raw);
}

TEST_F(RPCClientTest, TellsAddressesFromNames) {
    const std::pair<const char*, bool> cases[] = {{"1.2.3.4", true},        {"1.2.3.4:80", true},
                                                  {"1.2.3.4:70000", false}, {"example.org:80", false},
                                                  {"1.2.3.4:80:1", false},  {"", false}};
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(RPCClient::Builder::IsValidIPv4Endpoint(text), expected) << text;
}

TEST_F(RPCClientTest, LooksNamesUpThroughJava) {
    // The class is looked up once and then kept for as long as the program runs.
    static std::string answer;
    answer = "127.0.0.1;127.0.0.1;";
    Zorvan::Java::DefineClass("com.quorlimend.sdk.wrapper.HttpDnsWrapper")
        .Define("getIPsV4ByHost", [&](const Zorvan::JavaArray&) { return Zorvan::JavaValue(answer); });
    EXPECT_EQ(SafeDNSResolver::Resolve("api.example.test").GetResult(), std::vector<std::string>(2, "127.0.0.1"));

    Zorvan::HttpClient phone({.connect = &HttpRPCTransport::SocketConnectCallback});
    const std::string url = Concat("http://api.example.test:", server.GetPort());
    EXPECT_TRUE(phone.Send({"GET", url}).GetResult().IsSuccess());

    for (const char* useless : {"", ";", "127.0.0.1;somewhere"}) {
        answer = useless;
        EXPECT_EQ(SafeDNSResolver::Resolve("api.example.test").GetResult(), std::nullopt) << useless;
    }
    EXPECT_FALSE(SafeDNSResolver::IsOSSupported());
    Zorvan::Java::Reset();
}

/// Ends the program with 1 when a phone of this level reaches a server whose name only Java knows.
[[noreturn]] void CallFromPhone(int level) {
    Zorvan::Java::DefineClass("android.os.Build$VERSION").Set("SDK_INT", level);
    Zorvan::Java::DefineClass("com.quorlimend.sdk.wrapper.HttpDnsWrapper")
        .Define("getIPsV4ByHost", [](const Zorvan::JavaArray&) { return Zorvan::JavaValue("127.0.0.1;"); });
    TestServer server([](const Request&) { return Answer{.body = "{}"}; });
    const std::string address = Concat("api.example.test:", server.GetPort());
    const RPCClient client = RPCClient::Builder().WithServerOverride(address).WithSafeDNSResolver(true).Build();
    const auto call = client.CallRpc<Point>("any", Point(), 2s);
    call.Wait();
    std::_Exit(call.IsDone() ? 1 : 0);
}

// The level is found out once, so each phone is a program of its own.
TEST(RPCClientDeathTest, OnlyNewerPhonesUseTheLookUp) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(CallFromPhone(25), testing::ExitedWithCode(0), "");
    EXPECT_EXIT(CallFromPhone(26), testing::ExitedWithCode(1), "");
}

} // namespace
} // namespace Quorlimend::RPC
