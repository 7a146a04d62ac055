#include <gtest/gtest.h>

#include "TestServer.h"
#include "backend/GameServers.h"
#include "engine/core/Text.h"
#include "service/common/EventSystem.h"
#include "service/common/TimeUtil.h"
#include "service/transport/TimeFixer.h"

namespace Quorlimend::Base {
namespace {

using Answer = TestServer::Answer;
using Net::RpcEnum;
using Net::NetData::NetPack;
using Request = TestServer::Request;
using Strings = std::vector<std::string>;
using ServerType = BaseApi::ServerType;

/// The servers of the local back end, with every request on record.
class BaseApiTest : public testing::Test {
protected:
    TestServer server{Zorvan::Backend::GameServers()};
    BaseApi& api = BaseApi::GetInstance();

    void SetUp() override {
        BaseApi::DNS_IP = "127.0.0.1";
        BaseApi::DNS_PORT = server.GetPort();
        BaseApi::ReCallDelay = 1;
        Forget();
    }
    void Forget() {
        api.SetLoginSvr(nullptr);
        api.SetGatewaySvr(nullptr);
        api.SetSdkSvr(nullptr);
        api.SetFileSvr(nullptr);
    }
};

TEST_F(BaseApiTest, FindsTheSdkServerAndCallsIt) {
    EXPECT_EQ(api.GetLoginIP(), "");
    EXPECT_TRUE(api.Init(ServerType::sdk).GetResult());
    EXPECT_EQ(BaseApi::GetSvrIP_Port(api.GetSdkSvr()), Zorvan::Concat("127.0.0.1:", server.GetPort()));

    int code = 0;
    api.ReCallRpc([&] { return api.SdkSvrRpc(RpcEnum::Rpc_game_heart_beat, [](auto& pack) { pack.WriteUInt8(5); }); },
                  [&](auto& reply) { code = static_cast<int>(api.GetErrCode(reply)); }, ServerType::sdk)
        .Wait();
    EXPECT_EQ(code, 1);
    EXPECT_EQ(server.TakeRequests(),
              (Strings{"GET /addr", "POST /client_rpc 870D0000000000030073646B", "POST /client_rpc 8787000000000005"}));

    EXPECT_TRUE(api.Init(ServerType::sdk).GetResult());
    EXPECT_TRUE(api.Init(ServerType::gateway, true).GetResult());
    EXPECT_EQ(server.TakeRequests(), Strings{"GET /addr?svr=gateway"}) << "a known server is not looked for again";
}

TEST_F(BaseApiTest, RemembersTheLastAddressThatTheLoginServerGave) {
    const std::string address = Zorvan::Concat("127.0.0.1:", server.GetPort());
    const auto find = [&](const char* origin, bool foceNet) {
        return Utils::IPManager::GetIP_Port<Utils::CommonSvrIPModule>(origin, false, foceNet, "sdk " + address)
            .GetResult();
    };
    const Utils::IP_Port expected("127.0.0.1", server.GetPort());
    EXPECT_EQ(find("", true), expected);
    EXPECT_EQ(server.TakeRequests().size(), 1);
    EXPECT_EQ(find("", false), expected);
    EXPECT_EQ(server.TakeRequests().size(), 0);
    EXPECT_EQ(find(address.c_str(), true), Utils::IP_Port()) << "the address that is in use is no news";
}

TEST_F(BaseApiTest, NeedsAnAddressAndAPort) {
    for (const char* answer : {":7300", "10.0.0.5:0", "10.0.0.5", "10.0.0.5:70000", "10.0.0.5:1:2", ""}) {
        server.SetReply([&](const Request&) { return Answer{.body = answer}; });
        EXPECT_FALSE(api.Init(ServerType::login).GetResult()) << answer;
        EXPECT_EQ(api.GetLoginSvr(), nullptr);
    }
    server.SetReply([&](const Request&) { return Answer{.body = "10.0.0.5:7300"}; });
    EXPECT_TRUE(api.Init(ServerType::login).GetResult());
    EXPECT_EQ(api.GetLoginPort(), 7300);
    EXPECT_EQ(Utils::IPUtil::GetHostAddresses("localhost"), "127.0.0.1");
    EXPECT_ANY_THROW(api.Init(static_cast<ServerType>(9)).GetResult());
}

TEST_F(BaseApiTest, RelaysThroughTheGatewayAndTheLoginServer) {
    api.SetSvrData(ServerType::gateway, {"127.0.0.1", server.GetPort()});
    api.SetSvrData(ServerType::login, {"127.0.0.1", server.GetPort()});
    api.SetAccountID(42);
    api.CallRpc(RpcEnum::Rpc_game_heart_beat, [](auto& pack) { pack.WriteUInt8(5); }).Wait();
    api.CallGateWayCheckIdentity(1, 2).Wait();
    api.CallCenterRpc(RpcEnum::Rpc_nric_get, nullptr, nullptr).Wait();
    api.SendLog(ServerType::login, "m", "", "", "x").Wait();
    api.SendLog(ServerType::sdk, "m", "", "", "x").Wait();
    const auto found = api.FetchServerAddress("file").GetResult();
    EXPECT_EQ(found.second, server.GetPort());
    EXPECT_EQ(server.TakeRequests(),
              (Strings{"POST /client_rpc 8774000000000087002A00000005",
                       "POST /client_rpc 872000000000000100000002000000", "POST /client_rpc 876D0000000000A800",
                       "POST /client_rpc 870900000000000100780100"
                       "6D00000000",
                       "POST /client_rpc 870A0000000000040066696C65"}));
}

TEST_F(BaseApiTest, TriesAgainAndThenReports) {
    api.SetSvrData(ServerType::sdk, {"127.0.0.1", server.GetPort()});
    int reports = 0;
    const auto call = [&](int tries) {
        const auto heartBeat = [&] { return api.SdkSvrRpc(RpcEnum::Rpc_game_heart_beat, nullptr); };
        return api
            .ReCallRpc<int>(
                heartBeat, [](auto& reply) { return int(reply.ReadUInt16()); }, ServerType::sdk,
                [&](const std::exception_ptr&) { ++reports; }, tries)
            .GetResult();
    };
    server.SetReply([](const Request&) { return Answer{.status = 500}; });
    for (const auto& [tries, sent] : {std::pair(2, 2), std::pair(1, 1), std::pair(0, 1)}) {
        EXPECT_EQ(call(tries), 0);
        EXPECT_EQ(server.TakeRequests().size(), sent);
    }
    EXPECT_EQ(reports, 3);

    int answers = 0;
    server.SetReply([&](const Request&) {
        return ++answers == 1 ? Answer{.body = FromHex("FFFFFFFF")}
                              : Answer{.body = FromHex("8787000000000007"
                                                       "00")};
    });
    EXPECT_EQ(call(2), 7) << "a request for a new login counts as a failure";

    const auto unknown = [&] { return api.FileSvrRpc(RpcEnum::Rpc_game_heart_beat, nullptr); };
    EXPECT_NO_THROW(api.ReCallRpc(unknown, nullptr, ServerType::file).GetResult());
    EXPECT_ANY_THROW(unknown().GetResult());
}

TEST_F(BaseApiTest, ReadsResultCodes) {
    std::vector<int> unknown;
    const Zorvan::Callback<Net::Err> listener([&](Net::Err code) { unknown.push_back(static_cast<int>(code)); });
    Utils::EventSystem::AddListener(BaseEventEnum::UnKnownErr, listener);
    const std::pair<const char*, int> cases[] = {{"FE000000000000", 9001},
                                                 {"FF000000000000", 9002},
                                                 {"870000000000000100", 1},
                                                 {"870000000000000903", 777},
                                                 {"87000000000000", 0}};
    for (const auto& [packet, code] : cases) {
        const std::string bytes = FromHex(packet);
        NetPack reply(Zorvan::Bytes(bytes.begin(), bytes.end()));
        EXPECT_EQ(static_cast<int>(api.GetErrCode(reply)), code) << packet;
    }
    EXPECT_EQ(unknown, std::vector{777});
    Utils::EventSystem::RemoveListener(BaseEventEnum::UnKnownErr, listener);
}

TEST_F(BaseApiTest, AsksForTheTime) {
    const Zorvan::DateTime second = Utils::TimeUtil::ToDateTime(86400);
    std::string text = "86400";
    server.SetReply([&](const Request& request) {
        if (request.path == "/timestamp") return Answer{.body = text};
        if (request.path == "/client_rpc") return Answer{.body = FromHex("870E00000000008051010000000000")};
        return Zorvan::Backend::GameServers()(request);
    });
    EXPECT_EQ(api.GetNetTimeByLoginSvr().GetResult(), BaseApi::NetTime(true, second));
    EXPECT_EQ(api.GetNetTimeBySvr(api.GetLoginSvr()).GetResult(), BaseApi::NetTime(true, second));

    Utils::TimeFixer& fixer = Utils::TimeFixer::GetInstance();
    EXPECT_TRUE(fixer.GetNetTime().GetResult().first);
    for (const char* bad : {"0", "-5", "soon"}) {
        text = bad;
        EXPECT_FALSE(fixer.GetNetTime().GetResult().first) << bad;
    }
    EXPECT_EQ(fixer.GetNet2LocalTime().first, second);

    text = "86401";
    const std::uint64_t before = fixer.GetPassSeconds();
    fixer.Start();
    const auto isLearned = [&] { return fixer.GetNet2LocalTime().first != second; };
    for (int i = 0; i < 500 && (!isLearned() || fixer.GetPassSeconds() == before); ++i)
        Zorvan::Delay(std::chrono::milliseconds(10)).Wait();
    EXPECT_GT(fixer.GetPassSeconds(), before);
    EXPECT_EQ(fixer.GetNet2LocalTime().first, Utils::TimeUtil::ToDateTime(86401));

    Forget();
    server.SetReply([](const Request&) { return Answer{.status = 500}; });
    int reports = 0;
    const auto count = [&](const std::exception_ptr&) { ++reports; };
    EXPECT_EQ(api.GetNetTimeByLoginSvr(count).GetResult(), BaseApi::NetTime());
    EXPECT_EQ(api.GetNetTimeBySvr(nullptr, count).GetResult(), BaseApi::NetTime());
    EXPECT_EQ(reports, 2);
}

} // namespace
} // namespace Quorlimend::Base
