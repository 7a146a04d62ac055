#include "AgentsFixture.h"

namespace DuveRed::Agent {
namespace {

using AccountAgentTest = AgentsFixture;

TEST_F(AccountAgentTest, CarriesALoginThroughJavaAndBack) {
    AgentHub& hub = MakeLinkedHub(R"({"accountAgentConfigs": [{"androidAgentInfo": {"androidAgent": 201}}]})");
    BaseAccountAgent& agent = hub.GetAccount();
    std::vector<std::string> heard;
    hub.Callback.onLogin.Add([&](const std::string& text, SdkAgent& from) {
        EXPECT_EQ(&from, &agent);
        heard.push_back("login " + text);
    });
    hub.Callback.onLoginFail.Add(
        [&](const SdkError& error, SdkAgent&) { heard.push_back(error.errorCode + " " + error.message); });
    hub.Callback.onSwitchUser.Add([&](const std::string& text, SdkAgent&) { heard.push_back("switch " + text); });
    hub.Callback.onLogout.Add([&](SdkAgent&) { heard.push_back("logout " + hub.userInfo.UserId.value_or("nobody")); });
    hub.Callback.onRealNameResult = [&](const std::string& text, const std::optional<std::string>& uid, SdkAgent&) {
        heard.push_back(text + " " + uid.value_or("nobody"));
    };

    java.TakeCalls();
    agent.callLogin("hint");
    hub.userInfo.UserId = "42";
    agent.callLoginConfirmSuccess("extra");
    agent.callShowAccountSetting("dropped");
    agent.callLogout("now");
    EXPECT_THAT(java.TakeCalls(),
                ElementsAre("callLogin(hint)",
                            testing::MatchesRegex(R"(callLoginConfirmSuccess\(\{"UserId":"42",.*\},extra\))"),
                            "callShowAccountSetting()", "callLogout(now)"));
    EXPECT_THAT(heard, IsEmpty());

    for (const char* message : {"recvLoginFail", "recvLogin", "recvSwitchUser", "recvRealNameResult", "recvLogout"})
        Tell("AgentHub/AndroidAccountAgent_0", message, "x");
    EXPECT_THAT(heard, ElementsAre("DefaultError x", "login x", "switch x", "x nobody", "logout nobody"));
}

TEST_F(AccountAgentTest, TheEmptyAgentLogsOutAtOnce) {
    AgentHub& hub = MakeHub("{}");
    hub.userInfo.UserName = "Ada";
    int logouts = 0;
    hub.Callback.onLogout.Add([&](SdkAgent&) { ++logouts; });
    hub.GetAccount().callLogout("");
    EXPECT_EQ(logouts, 1);
    EXPECT_EQ(hub.userInfo.UserName, std::nullopt);
}

TEST_F(AccountAgentTest, TheAggregatorFillsTheRecordAndLogsNoneOfIt) {
    AgentHub& hub = MakeLinkedHub(R"({"accountAgentConfigs": [{"ostraAgent": "AggregatorAccountAgent"}]})");
    int logins = 0;
    hub.Callback.onLogin.Add([&](const std::string&, SdkAgent&) { ++logins; });
    const struct {
        const char* reply;
        std::optional<std::string> userId, thirdPartyUserId, extra;
    } cases[] = {
        {R"({"UserId": "secret1", "ChannelUid": 77, "SdkLoginDetail": "secret2", "ChannelId": "5"})", "77", "secret1",
         std::nullopt},
        {R"({"ChannelUid": "secret3", "SdkLoginDetail": "secret4", "ChannelId": 23})", "secret3", std::nullopt,
         "secret4"},
        {R"(["secret5"])", "secret3", std::nullopt, "secret4"},
        {R"({"UserId": "secret6)", "secret3", std::nullopt, "secret4"},
    };
    for (const auto& [reply, userId, thirdPartyUserId, extra] : cases) {
        Tell("AgentHub/AggregatorAccountAgent_0", "recvLogin", reply);
        EXPECT_EQ(hub.userInfo.UserId, userId) << reply;
        EXPECT_EQ(hub.userInfo.ThirdPartyUserId, thirdPartyUserId) << reply;
        EXPECT_EQ(hub.userInfo.Extra, extra) << reply;
    }
    EXPECT_EQ(logins, 4);
    EXPECT_THAT(log.GetText(), Not(HasSubstr("secret")));
}

} // namespace
} // namespace DuveRed::Agent
