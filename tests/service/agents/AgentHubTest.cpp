#include <thread>

#include "AgentsFixture.h"
#include "SettingsOverride.h"
#include "TemporaryFolder.h"
#include "engine/storage/Folders.h"
#include "service/agents/AdAgent.h"
#include "service/agents/NativeAgent.h"
#include "service/agents/QuorlimendMainThreadDispatcher.h"
#include "service/agents/SpecialAgent.h"
#include "service/common/spare/NativeUtil.h"

namespace DuveRed::Agent {
namespace {

using AgentHubTest = AgentsFixture;
using Zorvan::Scenes;

TEST_F(AgentHubTest, IsMadeAtTheStartOnlyForAnEndpoint) {
    Zorvan::ServiceReset::Restart();
    EXPECT_FALSE(Scenes::FindByName("AgentHub"));
    EXPECT_EQ(log.GetText(), "");

    const Zorvan::SettingsOverride settings(R"({"endpoint": "https://localhost"})");
    Zorvan::ServiceReset::Restart();
    ASSERT_TRUE(Scenes::FindByName("AgentHub"));
    const AgentHub& hub = AgentHub::GetInstance();
    EXPECT_EQ(&hub.GetNode().GetScene(), &Scenes::GetLasting());
    EXPECT_TRUE(hub.IsInited());
    std::vector<std::string> paths;
    for (const SdkAgent* agent : hub.GetAgents<SdkAgent>()) paths.push_back(agent->GetPath());
    EXPECT_THAT(paths,
                ElementsAre("AgentHub/EmptyAccountAgent_0", "AgentHub/EmptyAdAgent_0", "AgentHub/EmptySpecialAgent_0"));
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(AgentHubTest, IsNotReadyUntilTheConfigurationCouldBeRead) {
    const TemporaryFolder assets;
    std::filesystem::copy(ZORVAN_ASSETS "/service", assets / "service");
    Zorvan::Folders::SetAssets(assets.GetPath());
    AgentHub& hub = AgentHub::GetInstance();
    EXPECT_FALSE(hub.IsInited());
    EXPECT_THROW(hub.GetAccount(), std::logic_error);
    assets.Write("distroConfig.bytes", "AAAA");
    hub.CreateAgents();
    EXPECT_FALSE(hub.IsInited());

    Zorvan::Folders::SetAssets(ZORVAN_ASSETS);
    hub.CreateAgents();
    hub.CreateAgents();
    EXPECT_TRUE(hub.IsInited());
    EXPECT_EQ(hub.GetAgents<SdkAgent>().size(), 3u);
}

TEST_F(AgentHubTest, LinksItsAgentsAndWaitsOnlyForTheAccountAgents) {
    AgentHub& hub = MakeHub(R"({
        "accountAgentConfigs": [
            {"universalType": "Google", "androidAgentInfo": {"androidAgent": 201}, "sdkParams": {"key": "7"}},
            {"universalType": "Steam", "androidAgentInfo": {"androidAgent": 301}, "sdkParams": null}],
        "specialAgentConfigs": [{"ostraAgent": "AndroidSpecialAgent"}]})");
    EXPECT_THAT(java.TakeCalls(), IsEmpty());
    EXPECT_EQ(hub.GetAccountAgent(UniversalSdkType::Steam)->GetNode().name, "AndroidAccountAgent_1");
    EXPECT_EQ(hub.GetAccountAgent(UniversalSdkType::Apple), nullptr);

    for (int round = 0; round < 2; ++round) {
        Tell("AgentHub", "recvAndroidAgentCreated");
        EXPECT_THAT(java.TakeCalls(), ElementsAre("getUnlinkAgent(com.quorlimend.sdk.agent.GoogleAccountAgent)",
                                                  R"(callLinkAgent(AgentHub/AndroidAccountAgent_0,{"key":"7"}))",
                                                  "getUnlinkAgent(com.quorlimend.sdk.agent.Channel3AccountAgent)",
                                                  "callLinkAgent(AgentHub/AndroidAccountAgent_1,)", "callInitSdk()"));
        EXPECT_EQ(hub.IsInited(), round > 0);
        Frame();
        EXPECT_TRUE(hub.IsInited());
    }
    EXPECT_FALSE(hub.GetSpecial().IsSdkInited());
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(AgentHubTest, LogsWhatItCannotMakeLinkOrFind) {
    java.results["getUnlinkAgent"] = {};
    AgentHub& hub = MakeLinkedHub(R"({"accountAgentConfigs":
        [null, {"ostraAgent": "SteamAccountAgent"}, {"androidAgentInfo": {"androidAgent": 201}}]})");
    EXPECT_FALSE(hub.IsInited());
    EXPECT_FALSE(hub.GetAccount().Call<bool>("callCanShowExitDialog"));
    hub.GetAccount().InvokeSdkMethod("recvNothing", "");
    Tell("AgentHub/Nobody", "recvLogin", "secret");
    Tell("AgentHub", "recvNothing", "secret");
    for (const char* line :
         {"Try Create BaseAccountAgent with null config", "Class Not Fount: DuveRed.Agent.SteamAccountAgent",
          "AndroidAccountAgent_0 Link Failed : AndroidAgent is Null!", "AndroidAccountAgent's AndroidAgent not linked",
          "Method not found : recvNothing in AndroidAccountAgent", "\"AgentHub/Nobody\", but there is no such node",
          "nothing there has that operation"})
        EXPECT_THAT(log.GetErrors(), HasSubstr(line));
    EXPECT_THAT(log.GetText(), Not(HasSubstr("secret")));

    hub.GetAccount().InvokeSdkMethod("recvSdkInitSuccess", "");
    EXPECT_TRUE(hub.IsInited());
}

TEST_F(AgentHubTest, SendsTheWholeRecordWithEachRoleReport) {
    AgentHub& hub = MakeHub("{}");
    hub.callEnterServer("s1", "East");
    hub.callCreateRole("r1", "Ada");
    java.TakeCalls();
    hub.callEnterGame("3", "", "r2");
    EXPECT_THAT(java.TakeCalls(),
                ElementsAre(R"(callEnterGame({"UserId":null,"ThirdPartyUserId":null,"UserName":null,"ServerId":"s1",)"
                            R"("ServerName":"East","RoleId":"r2","RoleName":"Ada","RoleLevel":"3","Extra":null}))"));
}

TEST_F(AgentHubTest, WithoutAnActivityItsCallsGiveDefaults) {
    Zorvan::Java::Reset();
    AgentHub& hub = MakeHub("{}");
    EXPECT_EQ(hub.callGetChannelId(), "");
    EXPECT_FALSE(hub.callRequestAudioFocus());
    EXPECT_THAT(log.GetErrors(), HasSubstr("callGetChannelId"));
}

TEST_F(AgentHubTest, AWorkerCallsJavaAndHandsActionsToTheMainThread) {
    AgentHub::InitMainThread();
    EXPECT_FALSE(AgentHub::TryAttachCurrentThreadToJvm());
    std::string ran;
    std::thread([&] {
        const auto failInJava = [] {
            Zorvan::Java::GetActivity()->Call("toast", "hello");
            throw Zorvan::FormatError("failed");
        };
        EXPECT_THROW(AgentHub::CallJNIWithSafeThread(failInJava), Zorvan::FormatError);
        EXPECT_FALSE(Zorvan::Java::IsCurrentThreadAttached());
        QuorlimendMainThreadDispatcher::ExecuteUpdate([&] { ran += "a"; });
        QuorlimendMainThreadDispatcher::ExecuteUpdate([] { throw std::runtime_error("broken"); });
        QuorlimendMainThreadDispatcher::ExecuteUpdate(nullptr);
        QuorlimendMainThreadDispatcher::ExecuteUpdate([&] { ran += "b"; });
    }).join();
    EXPECT_THAT(java.TakeCalls(), ElementsAre("toast(hello)"));
    EXPECT_EQ(ran, "");
    Frame();
    Frame();
    EXPECT_EQ(ran, "ab");
}

TEST_F(AgentHubTest, AnAgentReachesArraysFieldsAndTheClassOfItsJavaHalf) {
    SdkAgent& agent = MakeHub("{}").GetSpecial();
    const auto countItems = [](const Zorvan::JavaArray& arguments) -> Zorvan::JavaValue {
        return static_cast<int>(std::get<Zorvan::JavaArray>(arguments.at(0)).size());
    };
    Zorvan::Java::DefineClass("Half").Define("count", countItems);
    const auto half = std::make_shared<Zorvan::JavaObject>("Half");
    half->Define("callLinkAgent", [](const Zorvan::JavaArray&) { return Zorvan::JavaValue(); });
    agent.LinkAgent(half);

    EXPECT_EQ(agent.CallStatic<int>("count", std::vector<int>{4, 5, 6}), 3);
    EXPECT_THROW(agent.Call<int>("count", std::vector<int>{}), Zorvan::JavaError);
    agent.Set("level", 1);
    agent.SetStatic("level", 2);
    EXPECT_EQ(agent.Get<int>("level"), 1);
    EXPECT_EQ(agent.GetStatic<int>("level"), 2);
}

TEST_F(AgentHubTest, SpecialAgentsSendOnlyWhatTheirStoreOffers) {
    AgentHub& hub = MakeLinkedHub(R"({"specialAgentConfigs": [
        {"ostraAgent": 3, "androidAgentInfo": {"androidAgent": 203}}, {"androidAgentInfo": {"androidAgent": 303}}]})");
    java.TakeCalls();
    for (BaseSpecialAgent* agent : hub.GetAgents<BaseSpecialAgent>()) {
        agent->callCheckUpdate();
        agent->callReview();
        agent->callCustomerService("help");
    }
    EXPECT_THAT(java.TakeCalls(),
                ElementsAre("callReview()", "callCheckUpdate()", "callReview()", "callCustomerService(help)"));
}

TEST_F(AgentHubTest, TheShellsMessagesReachTheHooksAndEndTheProgram) {
    AgentHub& hub = MakeHub("{}");
    auto& shell = Zorvan::Node::Make("").Add<BaseNativeAgent>();
    std::string heard;
    hub.Callback.onAudioFocus = [&](const std::string& text) { heard += "focus " + text; };
    hub.Callback.onDetectScreenShot = [&](const std::string& text) { heard += ", shot " + text; };
    Tell("AgentHub", "recvAudioFocusResult", "lost");
    Tell("BaseNativeAgent_0", "recvDetectScreenShot", "a.png");
    Tell("BaseNativeAgent_0", "recvMediaChange", "nobody listens");
    EXPECT_EQ(heard, "focus lost, shot a.png");

    shell.showExitDialog("bye");
    EXPECT_THAT(java.TakeCalls(), ElementsAre("showExitDialog(bye)"));
    EXPECT_FALSE(Scenes::IsQuitting());
    Tell("BaseNativeAgent_0", "recvConfirmExit");
    EXPECT_TRUE(Scenes::IsQuitting());
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(AgentHubTest, TheKitsSingletonIsForgottenAtTheEndAndComplainsOfATwin) {
    const Zorvan::Ptr<Util::NativeUtil> first = Util::NativeUtil::GetInst();
    EXPECT_EQ(first->GetNode().name, "(singleton) DuveRed::Util::NativeUtil");
    Scenes::Clear();
    EXPECT_FALSE(first);

    Util::NativeUtil* const placed = &Zorvan::Node::Make("Placed").Add<Util::NativeUtil>();
    EXPECT_EQ(Util::NativeUtil::GetInst(), placed);
    Zorvan::Node::Make("Twin").Add<Util::NativeUtil>();
    EXPECT_EQ(Util::NativeUtil::GetInst(), placed);
    EXPECT_THAT(log.GetErrors(), HasSubstr("never be more than 1 singleton"));
}

} // namespace
} // namespace DuveRed::Agent
