/*
 * Follows a player's name and number from the first checks through the warning for minors to the
 * reply of RPC 162, and on to RPC 163 where the result is still pending. Submit returns a task
 * that may wait for a dialog, so a test presses the button first and awaits the task after it.
 * Where something has to happen during a request, the test holds the server's lock, acts, and
 * gives it up before it waits. The last tests change the user or clear the records in that gap.
 */
#include "engine/net/Network.h"
#include "service/realname/AgentFixture.h"

namespace Quorlimend::RealName {

using testing::Contains;
using testing::HasSubstr;

class AgentVerification : public AgentTest {
protected:
    // This reply is a code and nothing else: no birth comes with it, so the agent has to ask RPC
    // 163 for the outcome.
    const std::string pendingCode = "9200";

    // What this start shows and asks is not in the lists that the tests compare.
    AgentVerification() { StartAgent(); }

    static Zorvan::Task<Outcome> Submit(const std::string& number = AdultNumber) {
        return Agent::VerifyRealNameInfo(CardName, number, IdentifyType::IdCard);
    }
};

TEST_F(AgentVerification, WhatCannotBeCheckedIsToldWithoutARequest) {
    int eventCount = 0;
    Agent::VerifyRealNameResultEvent.Add([&](const VerifyResult& result) { eventCount += result.ok ? 0 : 1; });
    Await(Agent::VerifyRealNameInfo(" \r\n", AdultNumber, IdentifyType::IdCard));
    Await(Submit("\t"));
    // The last two submissions are well formed, so the connection is the only reason left to
    // refuse them. A birth date needs it as well.
    Zorvan::Network::SetReachable(false);
    Await(Submit());
    Await(Agent::VerifyRealNameInfo("Ada", "1990/5/1", IdentifyType::BirthDay));
    EXPECT_EQ(TakeShown(),
              (Shown{"toast 设置实名失败：请填写有效的姓名。", "toast 设置实名失败：请填写有效的证件信息。",
                     "toast 请先连接互联网再进行操作", "toast 请先连接互联网再进行操作"}));
    // Each of the four refusals raises the event, although nothing was sent.
    EXPECT_EQ(eventCount, 4);
    EXPECT_TRUE(server.TakeRpcs().empty());
}

TEST_F(AgentVerification, EachRefusalHasItsMessage) {
    // A reply is a code, with 8F00 followed by a byte for the changes left. The last two claim
    // success: one with a birth more than twelve thousand years after 1970, the other without the
    // fields that must follow, which counts as a failed connection.
    const std::pair<std::string, std::string> cases[] = {
        {"0600", "设置实名失败：操作频繁，请稍后重试。"},
        {"0A00", "设置实名失败：请使用有效的身份证信息。"},
        {"8F0000", "设置实名失败：更改次数已达上限。"},
        {"9600", "设置实名失败：请使用有效的身份证信息。"},
        {"9700", "设置实名失败：第三方服务异常，请稍后重试。"},
        {"0200", "设置实名失败"},
        {ScriptedServer::Identity(400'000'000'000), "设置实名失败"},
        {"0100", "无法连接到服务器，请稍后重试。"},
    };
    for (const auto& [reply, message] : cases) {
        server.Reply(162, reply);
        const Outcome outcome = Await(Submit());
        EXPECT_FALSE(outcome.ok || PlayerBirthNameData::IsVerified()) << reply;
        EXPECT_EQ(outcome.message, message);
        EXPECT_EQ(loadingCount, 0);
    }
    // A text is sent with its length in two bytes, which end at 65,535, so 70,000 bytes do not
    // fit. That has to come back as a failed outcome, not as an exception.
    const std::string endless(70'000, '\xE5');
    EXPECT_FALSE(Await(Agent::VerifyRealNameInfo(endless, AdultNumber, IdentifyType::IdCard)).ok);
}

TEST_F(AgentVerification, AMinorIsWarnedAndTheCancelSlotGoesOn) {
    server.Reply(162, ScriptedServer::Identity(BirthOfAge(14)));
    auto verification = Submit(MinorNumber);
    // The confirm slot means entering the data again, so the verification ends before a request is
    // sent. The cancel slot below goes on with the number.
    TakeDialog().confirm.second();
    EXPECT_EQ(Await(verification).message, "请重新输入实名信息");
    EXPECT_TRUE(server.TakeRpcs().empty());

    // The line breaks within and after the number must be removed; what remains is the minor's
    // number.
    verification = Submit("9100002012\n05010014\r\n");
    TakeDialog().cancel.second();
    EXPECT_TRUE(Await(verification).ok);
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Children);
    EXPECT_THAT(TakeDialog().content, HasSubstr("剩余时间45分钟"));

    std::pair<int, int> ages;
    Agent::ChangeRealNameEvent.Add([&](int before, int now) { ages = {before, now}; });
    // RPC 162 would still answer with an age of 14. The 36 years come from the date itself: from 1
    // May 1990 to 5 June 2026.
    EXPECT_TRUE(Await(Agent::VerifyRealNameInfo("Ada", "1990/5/1", IdentifyType::BirthDay)).ok);
    EXPECT_EQ(ages, std::pair(14, 36));
}

TEST_F(AgentVerification, ADialogThatIsTakenAwayEndsTheVerification) {
    const auto verification = Submit(MinorNumber);
    // This destroys the dialog's button functions without a call. The verification must notice
    // that nobody can answer any more and end, or the wait would run out.
    dialogs.clear();
    EXPECT_FALSE(Await(verification).ok);
    EXPECT_EQ(TakeShown(), Shown{"dialog"});
}

TEST_F(AgentVerification, APendingCheckIsAskedAboutUntilItPassesOrFails) {
    server.Reply(162, pendingCode);
    for (const bool passes : {true, false}) {
        // The second round needs a user without a record, since the first one has just been
        // verified.
        LogIn(passes ? "ada" : "ben");
        server.Reply(163, ScriptedServer::Identity(BirthOfAge(30), true));
        EXPECT_EQ(Await(Submit()).message, "实名认证中");
        EXPECT_EQ(TakeShown(), (Shown{"hide form", "toast 实名认证中"}));
        EXPECT_FALSE(Agent::IsPauseLogic());

        server.Reply(163, passes ? ScriptedServer::Identity(BirthOfAge(30)) : "0400");
        // After exactly 300 seconds the next query is not yet due; one more second makes it so.
        Pass(300);
        Await(Agent::SolvePending());
        EXPECT_TRUE(PlayerBirthNameData::IsPending()) << "it is not due yet";
        Pass(1);
        // Update only sets the query going and does not wait for it, so the test runs on until the
        // pending mark is gone.
        Agent::Update(5);
        ASSERT_TRUE(RunUntil([] { return !PlayerBirthNameData::IsPending(); }));
        EXPECT_EQ(PlayerBirthNameData::IsVerified(), passes);
        EXPECT_THAT(TakeShown(), Contains(HasSubstr(passes ? "实名中信息认证成功" : "实名中信息认证失败")));
    }
}

TEST_F(AgentVerification, WhilePendingThePlayerMayWaitOrSubmitAgainButNotForEver) {
    server.Reply(162, pendingCode);
    // An error of this kind decides nothing, so the check stays pending through all the entries
    // below.
    server.Reply(163, "0200");
    Await(Submit());
    auto verification = Submit();
    TakeDialog().confirm.second();
    EXPECT_EQ(Await(verification).message, "等待实名结果返回中。");
    EXPECT_EQ(std::ranges::count(server.TakeRpcs(), 162), 1);

    // The question above was the first entry. Going on at the second and the third brings up the
    // dialog that sends the player away.
    for (int entry = 2; entry <= 3; ++entry) {
        verification = Submit();
        TakeDialog().cancel.second();
        Await(verification);
    }
    const Dialog farewell = TakeDialog();
    EXPECT_EQ(farewell.content, "请等待到实名结果后再进入游戏，请先实名再进行游戏");
    TakeShown();
    Agent::Update(5);
    EXPECT_EQ(TakeShown(), Shown{}) << "neither the form nor a limit opens over the dialog";
    farewell.confirm.second();
    EXPECT_EQ(TakeShown().back(), "quit");
    EXPECT_FALSE(Agent::IsPauseLogic());
}

TEST_F(AgentVerification, AnIdCardThatIsAcceptedAtOnceEndsTheCheckOfAnEarlierOne) {
    server.Reply(162, pendingCode);
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(14), true));
    Await(Submit());
    EXPECT_TRUE(PlayerBirthNameData::IsPending());

    server.Reply(162, ScriptedServer::Identity(BirthOfAge(30)));
    const auto verification = Submit();
    TakeDialog().cancel.second(); // the question whether to submit again
    EXPECT_TRUE(Await(verification).ok);
    // A mark left standing would have the agent ask RPC 163 again, and that still tells the
    // earlier card's age of 14.
    EXPECT_FALSE(PlayerBirthNameData::IsPending());
}

TEST_F(AgentVerification, AReplyAfterALogoutFillsItsOwnRecordAndDoesNoMore) {
    for (const std::string& reply : {ScriptedServer::Identity(BirthOfAge(30)), pendingCode}) {
        PlayerBirthNameData::Clear();
        LogIn("ada");
        server.Reply(162, reply);
        auto held = server.Hold();
        const auto verification = Submit();
        // The request was made for "ada" and its reply comes when "ben" is logged in. It must not
        // resume the agent, show a toast or touch ben's record.
        Agent::OnLogout();
        LogIn("ben");
        held.unlock();
        Await(verification);

        EXPECT_TRUE(Agent::IsPauseLogic());
        EXPECT_EQ(TakeShown(), Shown{});
        EXPECT_FALSE(PlayerBirthNameData::IsVerified() || PlayerBirthNameData::IsPending());
        // Only ada's record shows that the reply was kept: verified in the first round, pending in
        // the second.
        LogIn("ada");
        EXPECT_EQ(PlayerBirthNameData::IsPending(), reply == pendingCode);
        EXPECT_EQ(PlayerBirthNameData::IsVerified(), reply != pendingCode);
    }
}

TEST_F(AgentVerification, TheEndOfAPendingCheckDoesNotResumeAfterALogout) {
    server.Reply(162, pendingCode);
    const auto verification = Submit();
    // Only the mark is awaited, not the task, so what follows the mark may still be under way when
    // the user changes.
    ASSERT_TRUE(RunUntil([] { return PlayerBirthNameData::IsPending(); }));
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(30)));
    auto held = server.Hold();
    const auto fetch = Agent::GetRealNameInfo();
    Agent::OnLogout();
    LogIn("ben");
    held.unlock();
    Await(fetch);
    Await(verification);
    EXPECT_TRUE(Agent::IsPauseLogic());
    EXPECT_EQ(TakeShown(), Shown{});
}

TEST_F(AgentVerification, ARecordOutlivesClearWhileARequestWaitsToFillIt) {
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(30)));
    auto held = server.Hold();
    const auto fetch = Agent::GetRealNameInfo();
    // The request still holds the record that is dropped here, so the reply has somewhere to go.
    PlayerBirthNameData::Clear();
    held.unlock();
    EXPECT_TRUE(Await(fetch).ok);
    EXPECT_TRUE(std::filesystem::exists(PlayerBirthNameData::GetAllDataPath()));
    // The reply went into the dropped record; the one that the player has now must stay empty.
    EXPECT_FALSE(PlayerBirthNameData::IsVerified());
}

} // namespace Quorlimend::RealName
