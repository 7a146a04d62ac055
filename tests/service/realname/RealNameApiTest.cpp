/*
 * Checks the RPCs below the agent: the bytes that go out, the fields that are read from a reply,
 * and what a caller gets when a reply is a refusal, is cut short or does not come. No agent is
 * started, so the fixture itself gives the API the server's address. Replies are scripted as
 * hexadecimal digits, and the server's record of the requests is compared as text. A failed
 * request calls the error callback and still returns a value, so the tests look at both.
 */
#include "service/realname/server/RealNameApi.h"
#include "service/common/TimeUtil.h"
#include "service/realname/AgentFixture.h"

namespace Quorlimend::RealName {

using Net::Err;

class IdentityRpcs : public AgentTest {
protected:
    RealNameApi& api = RealNameApi::GetInstance();
    int failureCount = 0;
    const RealNameApi::ErrorCallback countFailure = [this](std::exception_ptr) { ++failureCount; };

    IdentityRpcs() {
        // There is no start here that would search for the server, so its address is set directly.
        Base::BaseApi::GetInstance().SetSvrData(Base::BaseApi::ServerType::sdk, {"127.0.0.1", server.GetPort()});
    }
};

TEST_F(IdentityRpcs, TheRequestsHaveTheirBytes) {
    Await(api.HeartBeat("a"));
    Await(api.SetRealNameInfo("名", "12", "a", true));
    Await(api.GetRealNameInfo("a"));
    Await(api.GetPlayedTime("a"));
    Await(api.SetPlayedTime("a", 9652, 300, 0));
    Await(api.SetPlayedTime("a", 9652, 300, 12.5f));
    Await(api.SetRealNameInfoByAccountIdOrDeviceId("a", "b"));
    // An empty name is refused before anything is sent, and without a call of the error callback.
    // That is why the list below has no eighth request.
    EXPECT_EQ(Await(api.SetRealNameInfo("", "12", "a", false, countFailure)).code, Err::Unknow_error);
    EXPECT_EQ(failureCount, 0);

    // A text goes out as its length in two bytes, low byte first, and then its bytes, so "a"
    // becomes 0100 and 61.
    const std::string a = "010061", game = "06007A6F7276616E";
    const auto rpc = [](const std::string& number) { return "POST /client_rpc 87" + number + "0000000000"; };
    // Numbers also go low byte first: 9652 is 25B4 in hexadecimal and becomes B4250000. The amount
    // of 12.5 adds four bytes at the end, while an amount of 0 adds none. In A2, which is 162, the
    // number goes before the name, unlike in the call.
    EXPECT_EQ(server.web.TakeRequests(), (Shown{
                                             rpc("87") + a + game,
                                             rpc("A2") + "02003132" + "0300E5908D" + a + "01" + game,
                                             rpc("A3") + a + game,
                                             rpc("A4") + a + game,
                                             rpc("A5") + a + "B4250000" + "2C010000" + game,
                                             rpc("A5") + a + "B4250000" + "2C010000" + game + "00004841",
                                             rpc("A6") + a + "010062" + game,
                                         }));
}

TEST_F(IdentityRpcs, TheRepliesAreReadFieldByFieldAndTheirNameIsDropped) {
    // After the code come eight bytes of birth, low byte first, so FE and seven times FF are -2,
    // and one byte with the changes left.
    const std::string birthAndChanges = "0100"
                                        "FEFFFFFFFFFFFFFF"
                                        "03",
                      hash = "01020000", name = "0300416461";
    server.Reply(162, birthAndChanges + hash + name);
    server.Reply(163, birthAndChanges + hash + name + "01");
    server.Reply(164, "0100"
                      "B4250000"
                      "2C010000"
                      "00004841");
    // RPC 166 sends no hash, so the field keeps its 0.
    server.Reply(166, birthAndChanges + name);
    const auto fields = [](const IdentityReply& reply) {
        return Zorvan::Concat(Zorvan::NameOf(reply.code), " ", reply.birthUnix, " ", +reply.remainModifyTimes, " ",
                              reply.personHash, " ", reply.name, " ", reply.isPending);
    };
    // The reply holds a name of three letters, but the caller gets only asterisks.
    EXPECT_EQ(fields(Await(api.SetRealNameInfo("n", "1", "a"))), "Success -2 3 513 *** 0");
    EXPECT_EQ(fields(Await(api.GetRealNameInfo("a"))), "Success -2 3 513 *** 1");
    EXPECT_EQ(fields(Await(api.SetRealNameInfoByAccountIdOrDeviceId("a", "b"))), "Success -2 3 0 *** 0");
    const PlayedTimeReport report = Await(api.GetPlayedTime("a"));
    EXPECT_EQ(std::tuple(report.day, report.seconds, report.amount), std::tuple(9652, 300, 12.5f));

    // A refusal for too many changes still tells how many are left. The birth keeps the smallest
    // 64-bit number, so it cannot pass for a date.
    server.Reply(162, "8F00"
                      "02");
    server.Reply(164, "0400");
    EXPECT_EQ(fields(Await(api.SetRealNameInfo("n", "1", "a"))), "Change_times_max -9223372036854775808 2 0  0");
    // A day of -1 says that the server answered but has no report; without any answer the day is
    // 0.
    EXPECT_EQ(Await(api.GetPlayedTime("a")).day, -1);
}

TEST_F(IdentityRpcs, AReplyThatEndsEarlyAnywhereIsAFailedRequest) {
    const std::string whole = ScriptedServer::Identity(BirthOfAge(14));
    // Two digits make a byte, so this cuts the reply after each whole byte, from an empty body to
    // one that lacks only its last byte.
    for (std::size_t digits = 0; digits < whole.size(); digits += 2) {
        server.Reply(163, whole.substr(0, digits));
        failureCount = 0;
        EXPECT_EQ(Await(api.GetRealNameInfo("a", countFailure)).code, Err::ConnectError) << digits;
        EXPECT_EQ(failureCount, 1);
        EXPECT_EQ(server.TakeRpcs().size(), 1u) << "it is not sent again";
    }
}

TEST_F(IdentityRpcs, WithoutAReplyARequestIsSentTwiceAndFailsOnce) {
    server.AlwaysAnswer({500});
    EXPECT_EQ(Await(api.GetPlayedTime("a", countFailure)).day, 0);
    EXPECT_EQ(server.TakeRpcs(), (std::vector{164, 164}));
    // The callback speaks for the request as a whole, not for each of the two attempts.
    EXPECT_EQ(failureCount, 1);
}

TEST_F(IdentityRpcs, TheServersTimeIsValidOnlyAsAPositiveNumber) {
    server.AlwaysAnswer({200, "1700000000"});
    EXPECT_EQ(Await(api.GetNetTime()), RealNameApi::NetTime(true, Utils::TimeUtil::ToDateTime(1'700'000'000)));
    EXPECT_EQ(server.web.TakeRequests(), Shown{"GET /timestamp"});
    // In both cases the caller still gets a usable time, that of the fixture's clock, and has to
    // look at the flag.
    for (const TestServer::Answer& answer : {TestServer::Answer{200, "0"}, TestServer::Answer{500}}) {
        server.AlwaysAnswer(answer);
        const auto [isValid, time] = Await(api.GetNetTime());
        EXPECT_FALSE(isValid);
        EXPECT_EQ(time.GetDate(), DateTime::FromParts({2026, 6, 5}));
    }
    server.AlwaysAnswer({200, "noon"});
    // Text that is no number is not turned into an invalid time: the exception passes through the
    // task to the caller.
    EXPECT_THROW(Await(api.GetNetTime()), std::invalid_argument);
}

} // namespace Quorlimend::RealName
