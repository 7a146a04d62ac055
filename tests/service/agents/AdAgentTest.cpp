#include "AgentsFixture.h"
#include "service/agents/JavaAdAgent.h"

namespace DuveRed::Agent {
namespace {

class AdAgentTest : public AgentsFixture {
protected:
    std::string heard;

    BaseAdAgent& MakeAgent(const std::string& kind) {
        return MakeLinkedHub(R"({"adAgentConfigs": [{"ostraAgent": ")" + kind + R"(",
            "androidAgentInfo": {"androidAgent": 304},
            "ads": [{"adName": "Second Life", "adId": "1"}, {"adName": "gap", "adId": "2", "adType": "Interstitial"},
                    {"adName": "gap_Willow", "adId": "3", "adType": "Banner"}]}]})")
            .GetAd();
    }
    BaseAdAgent::Handler Note(const std::string& word) {
        return [this, word] { heard += word + " "; };
    }
    /// Sends the reports, and returns the handlers that ran.
    std::string Report(const BaseAdAgent& agent, const std::vector<std::string>& messages) {
        for (const std::string& message : messages) JavaStandIn::Send(agent.GetPath(), "recvAd" + message, "1");
        Frame();
        EXPECT_EQ(heard, "") << "a handler ran inside the message";
        Frame();
        return std::exchange(heard, "");
    }
};

TEST_F(AdAgentTest, ShowsAReadyAdvertAndLoadsAnother) {
    BaseAdAgent& agent = MakeAgent("AndroidAdAgent");
    EXPECT_THAT(java.TakeCalls(), testing::Contains(testing::StartsWith(
                                      R"(callSyncAdConfigs([{"adType":"RewardVideo","adName":"SecondLife")")));

    java.results["callIsAdReady"] = false;
    EXPECT_FALSE(agent.callShowAdOrLoad("secondlife", Note("complete"), Note("notReady"), Note("fail")));
    EXPECT_EQ(std::exchange(heard, ""), "notReady ");
    EXPECT_EQ(Report(agent, {"Complete"}), "");
    java.results["callIsAdReady"] = true;
    EXPECT_TRUE(agent.callShowAdOrLoad("Gap", Note("complete"), Note("notReady"), Note("fail")));
    EXPECT_EQ(Report(agent, {"Complete"}), "complete ");
    agent.callEntryAdScenario("unknown");
    agent.callSetAdPersonalized("0");
    EXPECT_THAT(java.TakeCalls(), ElementsAre("callIsAdReady(1,RewardVideo)", "callLoadAd(1,RewardVideo)",
                                              "callIsAdReady(2,Interstitial)", "callShowAd(2,Interstitial)",
                                              "callEntryAdScenario(,RewardVideo)", "callSetAdPersonalized(#true)"));
    EXPECT_EQ(log.GetErrors(), "Can't  find ad by Name : unknown\n");
}

TEST_F(AdAgentTest, CallsEachHandlerOfTheLastAdvertAtMostOnce) {
    BaseAdAgent& agent = MakeAgent("GameStoreAdAgent");
    agent.callShowAd("Second Life", Note("earlier"), Note("earlier"), Note("earlier"));
    const std::pair<std::vector<std::string>, std::string> cases[] = {
        {{"Complete", "Close", "Complete", "Close"}, "complete close "},
        {{"Close", "Fail", "Complete"}, "close complete "},
        {{"Fail", "Fail", "Complete"}, "fail complete "},
    };
    for (const auto& [messages, expected] : cases) {
        agent.callShowAd("gap", Note("complete"), Note("fail"), Note("close"));
        EXPECT_EQ(Report(agent, messages), expected);
    }
}

TEST_F(AdAgentTest, DropsALoadThatComesTooSoon) {
    BaseAdAgent& agent = MakeAgent("AndroidAdAgent");
    const auto countLoads = [&](int requests) {
        java.TakeCalls();
        for (int i = 0; i < requests; ++i) agent.callLoadAd("gap");
        return java.TakeCalls().size();
    };
    EXPECT_EQ(countLoads(2), 1u);
    Step(6); // The lock is over.
    EXPECT_EQ(countLoads(1), 1u);
    Step(55); // The hub has begun a new window.
    EXPECT_EQ(countLoads(3), 1u);
}

TEST_F(AdAgentTest, TheAggregatorUsesThePlacementsOfItsSubChannel) {
    java.results["callGetChannelId"] = "99";
    BaseAdAgent& agent = MakeAgent("AggregatorAdAgent");
    EXPECT_THAT(java.TakeCalls(), testing::Contains("callSyncAdConfigs([])"));

    java.results["callGetChannelId"] = "23";
    agent.callLoadAllAd();
    agent.callShowAd("gap", Note("complete"), nullptr, nullptr);
    agent.callSetAdPersonalized("2");
    EXPECT_THROW(agent.callSetAdPersonalized("two"), Zorvan::FormatError);
    EXPECT_THAT(java.TakeCalls(),
                ElementsAre("callGetChannelId()",
                            R"(callLoadAllAd([{"adType":"Banner","adName":"gap_Willow","adId":"3","sceneId":""}]))",
                            "callShowAd(3,Banner)", "callSetAdPersonalized(#2)"));
    EXPECT_EQ(Report(agent, {"Complete"}), "complete ");
}

} // namespace
} // namespace DuveRed::Agent
