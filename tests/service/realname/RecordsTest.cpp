/*
 * Checks how identity records and play-time records are stored, read back, repaired and trimmed,
 * using real JSON files below the fixture's folder. A test either writes such a file by hand or
 * fills the records through their static calls, then queries them or parses the file again.
 * Restart stands for the next run of the program and makes the following query read from disk, so
 * it has to come between a prepared file and its check once records are loaded. StartAgent is the
 * step that drops surplus players. Several sums depend on the clock standing early in June 2026.
 */
#include "LogCapture.h"
#include "engine/core/Data.h"
#include "engine/storage/Files.h"
#include "service/realname/AgentFixture.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/records/RealNameConst.h"

namespace Quorlimend::RealName {

using testing::HasSubstr;
using testing::Not;
using Zorvan::Files;

class IdentityRecords : public AgentTest {
protected:
    using Identity = PlayerBirthNameData;
    using Play = PlayTimePurchaseData;
    const std::string identityFile = folder / "RealName/PlayerBirthNameData/PlayerBirthNameDatas.json";
    const std::string playFile = folder / "RealName/PlayTimePurchaseData/PlayTimePurchaseDatas.json";

    // The first call opens a span at the start, the second extends it to the end, and CutOffTime
    // closes it. Without the cut, a following pair would stretch the same span across the gap
    // instead of adding a new one.
    static void PlayBetween(DateTime::Parts start, DateTime::Parts end) {
        Play::AddPlayTime(DateTime::FromParts(start));
        Play::AddPlayTime(DateTime::FromParts(end));
        Play::CutOffTime();
    }
    // Alive is true on purpose: that is how a span looks in the file when the program was killed
    // before it could close it.
    static std::string Span(std::int64_t start, std::int64_t end) {
        return Zorvan::Concat(R"({"Alive": true, "StartUnix": )", start, R"(, "EndUnix": )", end, "}");
    }
};

TEST_F(IdentityRecords, TheFilesHaveTheirFormAndNeverAName) {
    EXPECT_EQ(Identity::GetPlayerType(), PlayerType::Visitor);
    EXPECT_EQ(Identity::Age(), 0);
    // The queries above were enough to create the file. A birth that is not known is stored as the
    // greatest 64-bit value, so it cannot be taken for a real date such as 1970, which would be 0.
    EXPECT_EQ(Zorvan::Data::ParseFile(identityFile).ToJson(),
              Zorvan::Data::Parse(R"({"ada": {"Name": "", "BirthUnix": 9223372036854775807, "RealNameNetHash": 0,
                  "RemainModifyTimes": 0, "DataFrom": 0, "IsCopy": false,
                  "PendingData": {"Item1": false, "Item2": 0, "Item3": 0}, "ActiveUnix": 0, "OriginUnix": 0,
                  "ConfirmedNetHash": null}})")
                  .ToJson());

    // The name is set in memory only, and StoreAge then brings about the save, so the mask seen in
    // the file must come from the writing itself.
    Identity::GetData()->Name = "Ada Lovelace";
    StoreAge(30);
    EXPECT_EQ(Zorvan::Data::ParseFile(identityFile)["ada"]["Name"].AsText(), "***");
    EXPECT_THAT(Identity::GetData()->ToString(), testing::StartsWith("***,***,"));

    // A running span is kept apart from the finished ones and is saved while still open, so a kill
    // loses little of it. Closing it sets the field to null.
    Play::AddPlayTime();
    EXPECT_TRUE(Zorvan::Data::ParseFile(playFile)["ada"]["CurrectPlayTime"]["Alive"].AsBool());
    Play::CutOffTime();
    EXPECT_THAT(Files::ReadText(playFile), HasSubstr(R"("CurrectPlayTime": null)"));
}

TEST_F(IdentityRecords, OnlyTheOwnerOfTheirFolderCanReadThem) {
    // Writing the file first means that the identity folder already exists when the records are
    // first used, so rights must also be right for a folder that was found, not just for one newly
    // made.
    Files::Write(identityFile, "{}");
    for (const std::string& file : {identityFile, playFile}) {
        Identity::IsVerified();
        Play::AddPlayTime();
        const auto rights = std::filesystem::status(std::filesystem::path(file).parent_path()).permissions();
        // The mask 077 covers the bits for group and others, and none of them may be set.
        EXPECT_EQ(rights & std::filesystem::perms(077), std::filesystem::perms::none) << file;
    }
}

TEST_F(IdentityRecords, AFileThatDoesNotParseIsSetAsideAndNamesNoAccountInTheLog) {
    // The three damages are text that breaks off, sound JSON whose birth has the wrong type, and a
    // list where an object is expected.
    for (const std::string damaged : {"{\"secret-id\": {", R"({"secret-id": {"BirthUnix": "soon"}})", "[1]"}) {
        Restart();
        Zorvan::LogCapture engineLog;
        Files::Write(identityFile, damaged);
        EXPECT_FALSE(Identity::IsVerified());
        // The damaged text is kept unchanged beside a fresh file, so nothing is lost. The log
        // names the file but must not quote its content, since the keys are account ids.
        EXPECT_EQ(Files::ReadText(identityFile + ".broken"), damaged);
        EXPECT_TRUE(Zorvan::Data::ParseFile(identityFile).Find("ada"));
        EXPECT_THAT(engineLog.GetErrors() + ReadLog(),
                    testing::AllOf(HasSubstr(identityFile), Not(HasSubstr("secret-id"))));
    }
}

TEST_F(IdentityRecords, ABirthThatIsNoDateIsNotVerified) {
    // The births are the smallest 64-bit number, a time over 12,000 years after 1970, and a record
    // that is null altogether. Each must end as a visitor, not as an adult of absurd age.
    for (const std::string record :
         {R"({"BirthUnix": -9223372036854775808})", R"({"BirthUnix": 400000000000})", "null"}) {
        Restart();
        Files::Write(identityFile, "{\"ada\": " + record + "}");
        EXPECT_EQ(Identity::GetPlayerType(), PlayerType::Visitor) << record;
        EXPECT_FALSE(Agent::CanPlay().allowed);
    }
}

TEST_F(IdentityRecords, ADiskThatCannotBeWrittenLiftsNoLimit) {
    Zorvan::LogCapture engineLog;
    // A plain file takes the place of the folder, so no record below it can be created. The player
    // must then still be asked to verify.
    Files::Write(folder / "RealName", "a file where the folder belongs");
    StartAgent();
    Agent::Update(5);
    EXPECT_EQ(TakeShown(), (Shown{"form", "limit 请先实名再进行游戏"}));
    EXPECT_THAT(engineLog.GetErrors(), HasSubstr(identityFile));
}

TEST_F(IdentityRecords, LoadingClosesSpansAndDropsEmptyOldAndImpossibleOnes) {
    // 32 days is longer than any month, so the old span can matter neither for today nor for the
    // month.
    const std::int64_t now = RealNameSundry::GetUnixNow(), old = now - 32 * 86'400;
    // Five spans go in: an empty one, one of 60 seconds from 32 days ago, another empty one, one
    // with an impossible end, and one of 120 seconds. The first and the last remain. Of the
    // purchases, the one in the far future is dropped.
    Files::Write(playFile, R"({"ada": {"PlayedTime": [)" + Span(now - 900, now - 900) + "," + Span(old, old + 60) +
                               "," + Span(now - 800, now - 800) + "," + Span(now - 700, 400'000'000'000) + "," +
                               Span(now - 600, now - 480) +
                               R"(], "PurchaseDatas": [{"PayUnix": 400000000000}, {"PayTotalMount": 30, "PayUnix": )" +
                               std::to_string(now - 3 * 86'400) + "}]}}");
    EXPECT_EQ(Play::GetData()->PlayedTime.size(), 2u) << "the first may be empty";
    EXPECT_EQ(Play::GetMonthPay(), 30) << "what was bought days ago counts for the month";
    // If the loaded span were still open, this call would stretch it to now and make 600 seconds
    // of it. Being closed on loading, it keeps its 120 and a new span begins.
    Play::AddPlayTime();
    EXPECT_EQ(Play::GetDailyPlayTime(), 120) << "the span that a kill left open is not extended";
}

TEST_F(IdentityRecords, ASpanOverMidnightCountsFromMidnightAlsoAtNewYear) {
    // Only the part after midnight counts, and it belongs to the day on which the span ends: 30
    // minutes give 1800 seconds on 6 June, and nothing is left for 5 June.
    PlayBetween({2026, 6, 5, 23, 30}, {2026, 6, 6, 0, 30});
    PlayBetween({2026, 12, 31, 23, 30}, {2027, 1, 1, 0, 20});
    EXPECT_EQ(Play::GetDailyPlayTime(DateTime::FromParts({2026, 6, 5})), 0);
    EXPECT_EQ(Play::GetDailyPlayTime(DateTime::FromParts({2026, 6, 6})), 1800);
    EXPECT_EQ(Play::GetDailyPlayTime(DateTime::FromParts({2027, 1, 1})), 1200);
    // The two spans start exactly 209 days apart. With 208 both stay and with 209 just one does,
    // so a distance equal to the argument is not enough.
    EXPECT_EQ(RealNameConst::Throttle(Play::GetData()->PlayedTime, 208).size(), 2u);
    EXPECT_EQ(RealNameConst::Throttle(Play::GetData()->PlayedTime, 209).size(), 1u);
}

TEST_F(IdentityRecords, TheLastGameIsTheRunOfTheProgramBeforeThisOne) {
    PlayBetween({2026, 6, 5, 10, 0}, {2026, 6, 5, 10, 5});
    PlayBetween({2026, 6, 5, 10, 10}, {2026, 6, 5, 10, 12});
    // The spans of 300 and 120 seconds belong to the present run, so there is no last game yet.
    // After the restart they count together as 420, and a further minute played in the new run
    // leaves that sum alone.
    EXPECT_EQ(Play::GetLastGameTime(), 0);
    Restart();
    EXPECT_EQ(Play::GetLastGameTime(), 420);
    PlayBetween({2026, 6, 5, 12, 0}, {2026, 6, 5, 12, 1});
    EXPECT_EQ(Play::GetLastGameTime(), 420);
}

TEST_F(IdentityRecords, PurchasesAddUpByMonth) {
    Play::AddPay(30, DateTime::FromParts({2026, 5, 20}));
    Play::AddPay(40, DateTime::FromParts({2026, 6, 3}));
    // Without a date the purchase counts for now, in June, so 40 and 2.5 make 42.5 while the 30 of
    // May stay out.
    Play::AddPay(2.5f);
    EXPECT_EQ(Play::GetMonthPay(), 42.5f);
    EXPECT_EQ(Play::GetMonthPay(5), 30);
    // Setting a total puts one entry, dated the first of the month, in place of the month's single
    // purchases.
    Play::SetMonthPay(120);
    EXPECT_EQ(Play::GetMonthPay(), 120);
    EXPECT_EQ(Play::GetData()->PurchaseDatas.at(0).PayUnix, Unix({2026, 6, 1}));
}

TEST_F(IdentityRecords, TheStartKeepsTheFifteenLatestPlayersWithTheirPlayTime) {
    for (int i = 0; i < 16; ++i) {
        LogIn("player" + std::to_string(i));
        StoreAge(30);
        Play::AddPay(1);
        // A second passes between players so that their order of use is definite and player0 is
        // clearly the oldest of the sixteen.
        Pass(1);
    }
    StartAgent();
    // The restart shows that the trimming was saved, as the counts below come from the file again.
    Restart();
    LogIn("player1");
    EXPECT_EQ(Identity::GetAllData().size(), 15u);
    EXPECT_FALSE(Identity::GetAllData().contains("player0"));
    EXPECT_FALSE(Play::GetAllData().contains("player0"));
    EXPECT_EQ(Play::GetMonthPay(), 1);
}

TEST_F(IdentityRecords, TheStartKeepsPlayTimeWhoseKeyNoIdentityHas) {
    // Either rule changes the key under which one kind of record is saved, so the keys of the two
    // files no longer match. Trimming by identities alone would throw the 50 away.
    for (const auto rule : {&RealNameConfig::IsSavePlayTimePurchaseSingle, &RealNameConfig::IsSavePlayerBirthSingle}) {
        Restart();
        Rules().*rule = true;
        Identity::Clear();
        Play::AddPay(50);
        StartAgent();
        EXPECT_EQ(Play::GetMonthPay(), 50);
    }
}

TEST_F(IdentityRecords, TheGreatestAgeCountsForTheWholeDeviceWhereTheRulesSaySo) {
    Rules().UseMaxCacheAge = true;
    StoreAge(19);
    EXPECT_EQ(Identity::Age(), 19);
    LogIn("ben");
    // The device has now seen the ages 19 and 12. With the rule on, the 19 decides for this player
    // too, although the player's own record stays that of a minor.
    StoreAge(12);
    EXPECT_EQ(Identity::GetPlayerType(), PlayerType::Adult);
    EXPECT_FALSE(Identity::GetData()->GetIsAdult());
    Rules().UseMaxCacheAge = false;
    EXPECT_EQ(Identity::GetPlayerType(), PlayerType::Children);
}

TEST_F(IdentityRecords, WhoMayEnterDetailsAgain) {
    // A pending check allows new details even with no changes left. Otherwise a change must be
    // left, and an adult confirmed by the server also needs the rule CanAdultChangeRealName,
    // whereas a local adult does not.
    const struct {
        int age;
        DataFrom from;
        std::uint32_t changesLeft;
        bool isPending, adultsMay, expected;
    } cases[] = {
        {14, DataFrom::Local, 0, false, true, false},
        {14, DataFrom::QuorlimendServer, 1, false, false, true},
        {30, DataFrom::Local, 1, false, false, true},
        {30, DataFrom::QuorlimendServer, 1, false, false, false},
        {30, DataFrom::QuorlimendServer, 1, false, true, true},
        {30, DataFrom::QuorlimendServer, 0, true, false, true},
    };
    EXPECT_TRUE(Identity::CanChangeRealName());
    for (const auto& one : cases) {
        StoreAge(one.age, one.from);
        Identity::GetData()->RemainModifyTimes = one.changesLeft;
        Identity::GetData()->PendingData.isPending = one.isPending;
        Rules().CanAdultChangeRealName = one.adultsMay;
        EXPECT_EQ(Identity::CanChangeRealName(), one.expected) << "case " << &one - cases;
    }
}

TEST_F(IdentityRecords, AChangeOfAccountIsAnnouncedOnceAlsoToAHandlerThatAsksAgain) {
    Shown switches;
    // The handler asks for the account itself, which would announce the change again without end
    // if the new account were not already in place when the handler runs.
    Wrapper::RealNameWrapper::OnSwitchAccount.Add([&](const Account& before, const Account&) {
        switches.push_back(before.id + " to " + RealNameSundry::GetAccountId().id);
    });
    LogIn("");
    EXPECT_EQ(RealNameSundry::GetAccountId().from, AccountFrom::DeviceId);
    LogIn("ben");
    RealNameSundry::GetAccountId();
    EXPECT_EQ(RealNameSundry::GetAccountId().from, AccountFrom::QuorlimendUid);
    // One entry is expected although GetAccountId is asked in the handler and twice after the
    // login.
    EXPECT_EQ(switches, Shown{"alpha_test_thisdevice to ben"});
}

} // namespace Quorlimend::RealName
