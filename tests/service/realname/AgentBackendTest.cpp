/*
 * Plays whole scenarios between the real-name agent and a local back end over HTTPS: verifying an
 * identity, reporting play time, waiting for a verdict, losing the connection and picking up
 * changed rules. The base fixture aims the agent at a scripted server, and Restart does so again,
 * so UseBackend has to follow each Restart and come before StartAgent. Dialogs do not answer
 * themselves, so the helpers press the buttons around the await. Ages follow from the fixture's
 * clock, which starts on 5 June 2026.
 */
#include "LocalBackend.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/CommonConfig.h"
#include "service/realname/AgentFixture.h"
#include "service/realname/rules/RealNameConfigManager.h"
#include "service/transport/RPCClient.h"

namespace Quorlimend::RealName {

using testing::HasSubstr;
using testing::Not;
using Zorvan::LocalBackend;

/// The agent finds the real back end as the game does, and talks to it over HTTPS.
class AgentAndBackend : public AgentTest {
protected:
    LocalBackend backend;
    TemporaryFolder secondDevice;

    AgentAndBackend() { UseBackend(); }
    ~AgentAndBackend() override { Zorvan::ServerTrust::SetCallback(nullptr); }

    static void UseBackend() {
        RPC::RPCClient::InstallGlobalStrictQuorlimendCertificateValidation();
        Common::CommonConfig::GetConfig().SetUseHttps(true);
        // Restart has put the scripted server's address here; clearing it leaves the agent to find
        // the back end itself.
        Rules().DefaultRealNameSvr.clear();
    }
    /// Verifies a player, past the warning for minors and past their greeting.
    Outcome Verify(const std::string& number) {
        const auto verification = Agent::VerifyRealNameInfo(CardName, number, IdentifyType::IdCard);
        // The warning is open as soon as the call returns and has to be answered before the await.
        // Its cancel button is the one that goes on with the details.
        if (!dialogs.empty()) TakeDialog().cancel.second();
        const Outcome outcome = Await(verification);
        if (!dialogs.empty()) TakeDialog().confirm.second();
        return outcome;
    }
    static std::string ReadAllFiles(const std::string& root) {
        std::string contents;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(root))
            if (entry.is_regular_file()) contents += Zorvan::ToText(Zorvan::Files::ReadBytes(entry.path()));
        return contents;
    }
};

TEST_F(AgentAndBackend, AMinorsIdentityAndTimeFollowToASecondDeviceAndLeaveNoTrace) {
    const std::string uid = "minor-4711";
    LogIn(uid);
    Agent::NeedUpdateLog = true;
    // Restart has switched heartbeats off, but this test needs the play time to be reported.
    Rules().HeartBeatData.needHeartBeat = true;
    StartAgent();
    ASSERT_TRUE(Verify(MinorNumber).ok);
    EXPECT_EQ(PlayerBirthNameData::BirthDay(), DateTime::FromParts({2012, 5, 1}));

    bool isReported = false;
    Agent::SetPlayTimePurchaseDataEvent.Add(
        [&](const PlayedTimeReport& report) { isReported |= report.seconds == 600; });
    Pass(600);
    Agent::Update(5);
    Agent::Update(5);
    ASSERT_TRUE(RunUntil([&] { return isReported; }));

    // An empty folder stands for the second device. Restart drops what the process still knew, so
    // the birth date and the 600 seconds have to come from the back end, by way of the uid.
    Zorvan::Folders::SetPersistent(secondDevice.GetPath());
    Restart();
    UseBackend();
    LogIn(uid);
    StartAgent();
    EXPECT_EQ(PlayerBirthNameData::Age(), 14);
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 600);

    const std::string log = ReadLog();
    EXPECT_THAT(log, HasSubstr("PostAsync: https://"));
    // The uid and the birth time are looked for in the log alone. The card's name and number must
    // also be absent from the files of both devices and of the back end.
    for (const std::string& secret : {uid, std::to_string(Unix({2012, 5, 1})), std::string("PostAsync: http://")})
        EXPECT_THAT(log, Not(HasSubstr(secret)));
    const std::string everything =
        log + ReadAllFiles(folder.GetPath()) + ReadAllFiles(secondDevice.GetPath()) + ReadAllFiles(backend.GetFolder());
    for (const char* secret : {CardName, MinorNumber}) EXPECT_EQ(everything.find(secret), std::string::npos) << secret;
}

TEST_F(AgentAndBackend, DetailsCanBeChangedOnce) {
    StartAgent();
    ASSERT_TRUE(Verify(MinorNumber).ok);
    EXPECT_TRUE(PlayerBirthNameData::CanChangeRealName());
    // The first verification does not count as a change, so this one uses up the single change and
    // the next is refused. Born on 1 May 2010, the player stays 16.
    ASSERT_TRUE(Verify(LocalBackend::MakeIdNumber("20100501")).ok);
    EXPECT_FALSE(PlayerBirthNameData::CanChangeRealName());
    EXPECT_EQ(Verify(AdultNumber).message, "设置实名失败：更改次数已达上限。");
    EXPECT_EQ(PlayerBirthNameData::Age(), 16);
}

TEST_F(AgentAndBackend, AVerdictChangesOnlyTheDetailsThatWereChecked) {
    constexpr bool passes = true, fails = false;
    constexpr const char* nothing = nullptr;
    constexpr int nobody = 0;
    const std::string confirmed = "实名中信息认证成功", unchanged = "您的实名信息保持不变。",
                      verifyAgain = "实名中信息认证失败，请重新进行实名认证。";
    // The number that is checked belongs to a minor of 14, and an identity card that was accepted before to one of 16.
    const struct {
        // A date may be typed before the new number is submitted or while it is pending. A pass
        // gives 14 in every row. A failure keeps the latest accepted details: 16 from the card, 36
        // from the typed date, and with both the later date wins. An age of 0 means that there are
        // no details.
        const char* what;
        bool hadCard;
        const char *typedBefore, *typedMeanwhile;
        bool verdict;
        int ageAfter;
        std::string told;
    } cases[] = {
        {"a new player", false, nothing, nothing, passes, 14, confirmed},
        {"a new player", false, nothing, nothing, fails, nobody, verifyAgain},
        {"a verified player", true, nothing, nothing, passes, 14, confirmed},
        {"a verified player", true, nothing, nothing, fails, 16, unchanged},
        {"a date from before", false, "1990/5/1", nothing, fails, 36, unchanged},
        {"a date from before", false, "1990/5/1", nothing, passes, 14, confirmed},
        {"a date typed meanwhile", false, nothing, "1990/5/1", fails, 36, unchanged},
        {"a date typed meanwhile", false, nothing, "1990/5/1", passes, 14, confirmed},
        {"a card and then a date", true, "1990/5/1", nothing, fails, 36, unchanged},
    };
    const auto type = [&](const char* date) {
        if (!date) return;
        const auto verification = Agent::VerifyRealNameInfo("Ada Lovelace", date, IdentifyType::BirthDay);
        if (!dialogs.empty()) TakeDialog().cancel.second(); // the question whether to submit again
        EXPECT_TRUE(Await(verification).ok);
    };
    StartAgent();
    const auto play = [&](const auto& one, const std::string& player, bool restarts) {
        LogIn(player);
        if (one.hadCard) {
            ASSERT_TRUE(Verify(LocalBackend::MakeIdNumber("20100501")).ok);
        }
        type(one.typedBefore);
        // The second argument decides whether the number passes or fails later; for now both get
        // the answer that verification is under way.
        EXPECT_EQ(Verify(LocalBackend::MakeIdNumber("20120501", one.verdict ? "910146" : "910147")).message,
                  "实名认证中");
        type(one.typedMeanwhile);
        if (restarts) {
            Restart();
            UseBackend();
            LogIn(player);
            StartAgent();
        }
        // Drops the earlier messages, so that the toast found below belongs to the verdict.
        TakeShown();

        Pass(301);
        Await(Agent::SolvePending());
        EXPECT_FALSE(PlayerBirthNameData::IsPending());
        EXPECT_EQ(PlayerBirthNameData::RealAge(), one.ageAfter);
        EXPECT_THAT(TakeShown(), testing::Contains("toast " + one.told));
        // Takes the clock back, as the 18 rounds would otherwise add up to 5418 seconds, about an
        // hour and a half.
        Pass(-301);
    };
    for (const bool restarts : {false, true}) {
        // Nine cases in two rounds make 18 players, so the first nine are cleared away before the
        // second round.
        PlayerBirthNameData::Clear(); // Only the latest 15 players are kept.
        for (const auto& one : cases) {
            const std::string player = Zorvan::Concat("player ", &one - cases, restarts ? " restarts" : "");
            SCOPED_TRACE(Zorvan::Concat(player, ": ", one.what, one.verdict ? " passes" : " fails"));
            play(one, player, restarts);
        }
    }
}

TEST_F(AgentAndBackend, AllPlayersOfADeviceShareTheCorrectionsAndAnotherHasSomeLeft) {
    const auto type = [&](const char* date) {
        const auto verification = Agent::VerifyRealNameInfo("Ada Lovelace", date, IdentifyType::BirthDay);
        if (!dialogs.empty()) TakeDialog().cancel.second(); // the warning for minors
        EXPECT_TRUE(Await(verification).ok);
        if (!dialogs.empty()) TakeDialog().confirm.second();
    };
    StartAgent();
    // An entry costs one correction even if the date is the same, and the first one leaves 19.
    for (int changesLeft = 19; changesLeft >= 15; --changesLeft) {
        type("2012/5/1");
        EXPECT_EQ(PlayerBirthNameData::GetData()->RemainModifyTimes, changesLeft);
    }

    LogIn("ben");
    type("2012/5/1");
    // A new player carries on from the 15 that the first one left and does not start afresh.
    EXPECT_EQ(PlayerBirthNameData::GetData()->RemainModifyTimes, 14);
    Agent::Update(5);
    ASSERT_TRUE(PlayerBirthNameData::CanChangeRealName()) << "an adult who has mistyped the year";
    type("1990/5/1");
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Adult);
}

TEST_F(AgentAndBackend, WhileItIsDownABirthdayServesAndAnIdCardOnceItIsBack) {
    // An identity card needs the back end, whereas a typed birthday is accepted without it.
    backend.Stop();
    StartAgent();
    EXPECT_EQ(Verify(AdultNumber).message, "无法连接到服务器，请稍后重试。");
    EXPECT_TRUE(Await(Agent::VerifyRealNameInfo("Ada Lovelace", "1990/5/1", IdentifyType::BirthDay)).ok);
    EXPECT_TRUE(Agent::CanPlay().allowed);

    backend.Start();
    // With an empty uid the identity belongs to the device. Ben logs in afterwards and takes it
    // over once the limit on copying is lifted.
    LogIn("");
    EXPECT_TRUE(Verify(AdultNumber).ok) << "as the device";
    LogIn("ben");
    Rules().LimitRealNameDataCopy = false;
    Await(Agent::DealDeviceAndAccountRealName());
    EXPECT_EQ(PlayerBirthNameData::GetData()->DataFrom, DataFrom::QuorlimendServer);
    EXPECT_EQ(PlayerBirthNameData::Age(), 36);
}

TEST_F(AgentAndBackend, AnEditOfItsRulesChangesTheHoursWhileTheAgentRuns) {
    StoreAge(14);
    StartAgent();
    // It is 20:15, so 2700 seconds last until 21:00. Setting Item5 to 22 moves the end to 22:00,
    // which is 105 minutes or 6300 seconds away.
    EXPECT_EQ(Agent::CanPlay().remainingSeconds, 2700);
    backend.SetRule("ChildrenPlayDayLimit",
                    R"([{"Item1": 12, "Item2": 18, "Item3": 5, "Item4": 8, "Item5": 22, "Item6": true}])");
    Await(RealNameConfigManager::FetchNetConfig());
    EXPECT_EQ(Agent::CanPlay().remainingSeconds, 6300);
    EXPECT_EQ(Rules().VocationDays.at(0).firstDay, DateTime::FromParts({2022, 1, 1}));
}

} // namespace Quorlimend::RealName
