#include <gtest/gtest.h>

#include "TestServer.h"
#include "engine/core/Text.h"
#include "engine/crypto/Gzip.h"
#include "engine/net/ServerCertificate.h"
#include "service/transport/AsyncRpcHttpAgent.h"

namespace Quorlimend::Net::Http {
namespace {

using Answer = TestServer::Answer;
using Request = TestServer::Request;
using Strings = std::vector<std::string>;

class AsyncRpcHttpAgentTest : public testing::Test {
protected:
    TestServer server;
    std::shared_ptr<IAsyncRpcHttpAgent> agent =
        HttpRpcClientFactory::GetInstance().Create("127.0.0.1", server.GetPort());

    PackPtr Call() { return agent->CallRpc(RpcEnum::Rpc_timestamp, nullptr).GetResult(); }
};

TEST_F(AsyncRpcHttpAgentTest, PostsThePacket) {
    server.SetReply([](const Request&) { return Answer{.body = FromHex("870E00000000002A")}; });
    const PackPtr reply =
        agent->CallRpc(RpcEnum::Rpc_get_meta, [](auto& pack) { pack.WriteString("sdk"); }).GetResult();
    ASSERT_NE(reply, nullptr);
    EXPECT_EQ(reply->ReadUInt8(), 42);
    EXPECT_EQ(server.GetLast().GetHeader("Content-Type"), "application/octet-stream");
    EXPECT_EQ(server.GetLast().GetHeader("Accept-Encoding"), "gzip");
    EXPECT_EQ(server.TakeRequests(), Strings{"POST /client_rpc 870D00000000000300"
                                             "73646B"});
}

TEST_F(AsyncRpcHttpAgentTest, UnwrapsReplies) {
    const Zorvan::Bytes packed = Zorvan::Gzip(Zorvan::AsBytes(FromHex("FE0E0000000000")));
    const std::pair<std::string, int> cases[] = {
        {FromHex("00000080") + std::string(packed.begin(), packed.end()), 0xFE},
        {FromHex("870E0000000000"), 0x87},
        {FromHex("FFFFFFFF"), -1},
        {FromHex("FFFFFF"), -1},
        {FromHex("870E00000000"), -1},
        {"", -1},
    };
    for (const auto& [body, type] : cases) {
        server.SetReply([body = body](const Request&) { return Answer{.body = body}; });
        const PackPtr reply = Call();
        EXPECT_EQ(reply ? reply->GetNetPackType() : -1, type) << Zorvan::ToHex(Zorvan::AsBytes(body));
    }
    server.SetReply([&](const Request&) { return Answer{.body = FromHex("00000080AABBCC")}; });
    EXPECT_ANY_THROW(Call());
}

TEST_F(AsyncRpcHttpAgentTest, FollowsPermanentRedirectsForEachRequestAnew) {
    int left = 0;
    server.SetReply([&](const Request& request) {
        if (left-- > 0) return Answer{.status = 308, .headers = {"Location: /elsewhere"}};
        return Answer{.body = request.body};
    });
    for (int round = 0; round < 2; ++round) {
        left = 20;
        ASSERT_NE(Call(), nullptr);
        EXPECT_EQ(server.TakeRequests().back(), "POST /elsewhere 870E0000000000");
    }
    left = 21;
    EXPECT_EQ(Call(), nullptr);
    EXPECT_EQ(server.TakeRequests().size(), 21);

    server.SetReply([](const Request&) {
        return Answer{.status = 302, .body = FromHex("870E0000000000"), .headers = {"Location: /x"}};
    });
    EXPECT_EQ(Call(), nullptr) << "other redirects are failures";
}

TEST_F(AsyncRpcHttpAgentTest, IsNotLedFromHttpsToHttp) {
    const auto root = Zorvan::Backend::Certificate::MakeRoot("Root of the redirecting server");
    Zorvan::ServerTrust::AddRoots(root.ToPem());
    TestServer safe(
        [&](const Request&) { return Answer{.status = 308, .headers = {"Location: " + server.GetAddress()}}; },
        {root.Issue({.name = "Server", .hosts = {"127.0.0.1"}})});
    EXPECT_THROW(agent->PostAsync(safe.GetAddress(), {1, 2, 3}, "").GetResult(), std::runtime_error);
    EXPECT_EQ(safe.TakeRequests().size(), 1u);
    EXPECT_EQ(server.TakeRequests(), Strings{});
}

TEST_F(AsyncRpcHttpAgentTest, GoesThroughTheProxy) {
    AsyncHttpAgentConfig::ProxySetting = {"127.0.0.1", server.GetPort()};
    agent = HttpRpcClientFactory::GetInstance().Create("10.0.0.5", 7300);
    AsyncHttpAgentConfig::ProxySetting = {};
    Call();
    EXPECT_EQ(server.TakeRequests(), Strings{"POST http://10.0.0.5:7300/client_rpc 870E0000000000"});
}

TEST_F(AsyncRpcHttpAgentTest, NamesTheAddressWhenNobodyAnswers) {
    AsyncHttpAgentConfig::TimeOutMilliseconds = 50;
    agent = HttpRpcClientFactory::GetInstance().Create("127.0.0.1", server.GetPort());
    server.SetReply([](const Request&) { return Answer{.stallsAfter = 0}; });
    const std::string url = Zorvan::Concat("http://127.0.0.1:", server.GetPort(), "/client_rpc");
    const auto task = agent->CallRpc(RpcEnum::Rpc_timestamp, nullptr);
    task.Wait();
    EXPECT_EQ(Zorvan::GetErrorText(task.GetError()), "PostAsync到" + url + " 超时50ms报错:");
    AsyncHttpAgentConfig::TimeOutMilliseconds = 10000;
}

TEST_F(AsyncRpcHttpAgentTest, TakesNoAnswerThatBreaksOff) {
    const std::string body = FromHex("870E000000000001000000000000");
    const std::size_t whole = std::string("HTTP/1.1 200 Answer\r\nContent-Length: 14\r\n\r\n").size() + body.size();
    for (std::size_t size = 0; size < whole; ++size) {
        server.SetReply([body, size](const Request&) { return Answer{.body = body, .breaksAfter = size}; });
        EXPECT_ANY_THROW(Call()) << size;
    }
    server.SetReply([&](const Request&) { return Answer{.body = body, .breaksAfter = whole}; });
    EXPECT_NE(Call(), nullptr);
}

} // namespace
} // namespace Quorlimend::Net::Http
