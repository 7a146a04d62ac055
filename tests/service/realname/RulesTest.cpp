/*
 * Checks where the rules for minors come from and which source wins: the shipped file, the
 * built-in defaults, or documents downloaded from a content server and kept on disk. Tests place
 * encrypted rules or a plain calendar where downloads are kept, have the manager read them, and
 * look at the rules now in force. The two documents are judged separately, so one can be used
 * while the other is passed over. A local test server plays the content server where a real fetch
 * is needed.
 */
#include "LogCapture.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonShape.h"
#include "service/common/Hashes.h"
#include "service/realname/AgentFixture.h"
#include "service/realname/rules/RealNameConfigManager.h"

namespace Quorlimend::RealName {

using testing::HasSubstr;
using Zorvan::Files;

class IdentityRules : public AgentTest {
protected:
    using Manager = RealNameConfigManager;
    // Both files lie where the manager keeps its downloads, so a test that writes them acts as if
    // a fetch had just ended.
    const std::string rulesFile = folder / "Config/RealName/RealNameConfig.data";
    const std::string calendarFile = folder / "Config/RealNameVacation/VacationAndWorkdayConfig.data";

    // Builds the rules of a single channel in encrypted form, as the manager expects them. Naming
    // a channel other than the game's gives a document that is sound but has nothing for this
    // game.
    static std::string Document(const std::string& channel, const std::string& rules) {
        return Manager::Encrypt(R"({"Channel2RealNameConfig": {")" + channel + "\": " + rules + "}}");
    }
    /// Gives the content server rules for this game, and no calendar.
    void Publish(const std::string& content) {
        // The hash is taken over the encrypted content, exactly as it is sent.
        const std::string manifest =
            R"({"files": [{"path": "RealNameConfig.data", "md5": ")" + Utils::MD5::GetHashFromString(content) + "\"}]}";
        Manager::contentServer = "http://" + server.GetAddress();
        // The reply holds copies of the content and the manifest because it is called after
        // Publish has returned. Any other path, the calendar's included, gets a 404.
        server.web.SetReply([=](const TestServer::Request& request) -> TestServer::Answer {
            if (request.path.ends_with("/zorvan/RealName/manifest.json")) return {200, manifest};
            if (request.path.ends_with("/zorvan/RealName/RealNameConfig.data")) return {200, content};
            return {404};
        });
    }
};

TEST_F(IdentityRules, TheShippedFileHoldsTheReadableRules) {
    const auto readable =
        Zorvan::FromJson<ExportRealNameConfigData>(Files::ReadText(ZORVAN_ASSETS "/../tools/write_config/rules.json"));
    Manager::LoadRealNameTotalConfig();
    Manager::LoadRealNameConfigByChannelName("");
    // Comparing the whole rules as JSON also catches a field that was changed in the readable file
    // but not in the shipped one, or the reverse. The empty channel name above leads to the game's
    // own channel.
    EXPECT_EQ(Zorvan::ToJson(Manager::GetRealNameConfig()),
              Zorvan::ToJson(readable.Channel2RealNameConfig.at("alpha_test")))
        << "run write_config";

    // The built-in bands must equal the shipped ones, so that falling back to them does not change
    // what a minor may spend.
    const auto builtIn = RealNameConfig::GetDefaultConfig();
    EXPECT_EQ(Zorvan::ToJson(Rules().ChildrenPurchaseLimit), Zorvan::ToJson(builtIn->ChildrenPurchaseLimit));
}

TEST_F(IdentityRules, TheShippedCalendarKnowsTheHolidaysOfRecentYears) {
    // All evenings are at 20:15, within the usual hour of play, so the calendar alone decides. A
    // holiday opens a Monday, and a working day closes a weekend evening.
    const struct {
        const char* what;
        DateTime::Parts evening;
        bool isOpen;
    } cases[] = {
        {"New Year 2022, a Monday", {2022, 1, 3, 20, 15}, true},
        {"Spring Festival 2024, a Monday", {2024, 2, 12, 20, 15}, true},
        {"a Sunday that made up for it", {2024, 2, 18, 20, 15}, false},
        {"National Day 2026, a Thursday", {2026, 10, 1, 20, 15}, true},
        {"the Thursday after", {2026, 10, 8, 20, 15}, false},
        {"a Saturday that made up for it", {2026, 10, 10, 20, 15}, false},
        {"Spring Festival 2027, a Monday", {2027, 2, 8, 20, 15}, true},
    };
    for (const auto& [what, evening, isOpen] : cases) {
        SetClock(evening);
        // The distance from 2026 is added to 14, which gives 18 for 2022, 16 for 2024 and 13 for
        // 2027. An age counted as of 2026 thus makes the player 14 in the year of each evening.
        StoreAge(2026 - evening.year + 14);
        EXPECT_EQ(Agent::CanPlay().allowed, isOpen) << what;
    }
}

TEST_F(IdentityRules, AnUnknownChannelKeepsTheEarlierChoiceAndASecondSetNeedsForce) {
    Manager::LoadRealNameConfigByChannelName("elsewhere");
    EXPECT_EQ(Manager::GetRealNameConfig()->AgeOfCADPA, 12);
    EXPECT_THAT(ReadLog(), HasSubstr("当前实名配置不存在elsewhere渠道的配置"));

    // The second argument is false, so this set is not forced and the rules already chosen stay.
    RealNameConfig::SetConfig(RealNameConfig::GetDefaultConfig(), false);
    EXPECT_EQ(Rules().AgeOfCADPA, 12);
}

TEST_F(IdentityRules, DownloadedRulesReplaceTheShippedOnesWhole) {
    // Fields that the document leaves out take the plain defaults of the type, 8 and an empty list
    // here, and are not filled from the shipped rules. A null scene name must not make the
    // document fail.
    Files::Write(rulesFile, Document("alpha_test", R"({"AgeOfAdult": 21, "AdditionGotoSceneName": null})"));
    Manager::SetNetConfigFromCache(false);
    EXPECT_EQ(Rules().AgeOfAdult, 21);
    EXPECT_EQ(Rules().AgeOfCADPA, 8) << "not the shipped 12";
    EXPECT_TRUE(Rules().ChildrenPurchaseLimit.empty()) << "nor the built-in bands";
}

TEST_F(IdentityRules, TheCalendarReplacesOnlyTheListsThatItFills) {
    // These rules are for another channel, so the adult age stays 18. The calendar is used all the
    // same: its empty list leaves the 102 shipped holidays, and its filled list replaces the
    // working days entirely.
    Files::Write(rulesFile, Document("another channel", R"({"AgeOfAdult": 21})"));
    Files::Write(calendarFile, Zorvan::Concat(R"({"VacationDays": [], "WorkingDays": [)", Unix({2026, 6, 5}), "]}"));
    Manager::SetNetConfigFromCache(false);
    EXPECT_EQ(Rules().AgeOfAdult, 18);
    EXPECT_EQ(Rules().VocationDays.size(), 102u);
    EXPECT_EQ(Rules().WorkingDays, std::vector{DateTime::FromParts({2026, 6, 5})});
}

TEST_F(IdentityRules, DamagedDownloadsAreLoggedPassedOverAndReplaced) {
    // Each pair damages the rules and the calendar together. The second calendar has one readable
    // holiday beside an impossible working day: had it been used in part, one holiday would remain
    // instead of 102.
    const std::pair<std::string, std::string> damages[] = {
        {"not encrypted", "{"},
        {Manager::Encrypt("no JSON"),
         R"({"VacationDays": [{"Item1": 0, "Item2": 1}], "WorkingDays": [9000000000000]})"},
        {Document("alpha_test", R"({"AgeOfAdult": -1})"), "[]"},
    };
    for (const auto& [rules, calendar] : damages) {
        Zorvan::LogCapture engineLog;
        Files::Write(rulesFile, rules);
        Files::Write(calendarFile, calendar);
        Manager::SetNetConfigFromCache(false);
        EXPECT_TRUE(Rules().LimitsPlayTime());
        EXPECT_EQ(Rules().VocationDays.size(), 102u);
        EXPECT_THAT(engineLog.GetErrors(), testing::AllOf(HasSubstr(rulesFile), HasSubstr(calendarFile)));
    }

    // A later fetch must get past the damaged files that the loop has left on disk.
    Publish(Document("alpha_test", R"({"AgeOfAdult": 21})"));
    EXPECT_EQ(Await(Manager::FetchNetConfig())->AgeOfAdult, 21);
    EXPECT_EQ(Rules().AgeOfAdult, 21);
}

TEST_F(IdentityRules, ASlowContentServerLeavesWhatIsThere) {
    Files::Write(rulesFile, Document("alpha_test", R"({"AgeOfAdult": 20})"));
    // Called only to point the manager at the test server. It also sets replies, so the stalling
    // answer has to be set after it.
    Publish("");
    server.AlwaysAnswer({.body = "never", .stallsAfter = 0});
    Manager::fetchTimeout = std::chrono::milliseconds(200);
    // The 20 comes from the earlier download, as the shipped rules say 18. A fetch that runs out
    // of time therefore still ends with usable rules.
    EXPECT_EQ(Await(Manager::FetchNetConfig())->AgeOfAdult, 20);
    EXPECT_THAT(ReadLog(), HasSubstr("拉取网络实名配置超时"));
}

} // namespace Quorlimend::RealName
