/*
 * Checks how the local records are brought into line with other sources: the account with the
 * device, old records with the server, play time and payments with other devices' reports, and all
 * of it with a channel. The tables hold ages or amounts before and after, and each round sets the
 * records anew so that nothing is carried over. Replies are given by the account's or the device's
 * id, so the two can differ in one round. The channel test calls the wrapper's events itself, in
 * the order of a login.
 */
#include "service/realname/AgentFixture.h"
#include "service/realname/agent/RealNameWrapper.h"

namespace Quorlimend::RealName {

using Wrapper::RealNameWrapper;

class RecordSync : public AgentTest {
protected:
    // A record without a birth reads as age 0, so the tables use the same value for what goes in
    // and what comes out.
    static constexpr int Nobody = 0;

    // Clearing has to come first, since it would wipe the birth and the source. It also removes
    // the copy mark of the round before.
    static void Give(PlayerBirthNameData& record, int age, DataFrom from) {
        record.ClearData();
        if (age != Nobody) record.BirthUnix = BirthOfAge(age);
        record.DataFrom = from;
    }
};

TEST_F(RecordSync, TheCopyRules) {
    using enum DataFrom;
    // The numbers are ages, and the older identity wins where the rules let it. In the last row
    // the account stays empty although the server knows an age of 12: where copies are forbidden,
    // the reply is not taken over either.
    const struct {
        const char* what;
        int accountOnServer, device;
        DataFrom deviceFrom;
        bool mayCopy, accountTakesOlder;
        int accountAfter, deviceAfter;
    } cases[] = {
        {"an empty device takes the account's", 14, Nobody, Local, true, true, 14, 14},
        {"the account is older", 30, 12, Local, true, true, 30, 30},
        {"the device is older", 12, 30, Local, true, true, 30, 30},
        {"the device is older, but the account keeps its own", 12, 30, Local, true, false, 12, 30},
        {"a new account takes what was checked on the device", Nobody, 15, Local, true, false, 15, 15},
        {"the server copies what it has checked", Nobody, 15, QuorlimendServer, true, false, 17, 15},
        {"what a channel has checked is left alone", Nobody, 15, Channel, true, true, Nobody, 15},
        {"copies are forbidden", 12, 30, Local, false, true, Nobody, 30},
    };
    StartAgent();
    // The device is 15 in the table but 17 here, so an account that ends at 17 shows that the
    // server made the copy and not the agent.
    server.Reply(166, "0100" + ScriptedServer::Hex(BirthOfAge(17), 8) + "01" + "0000", DeviceKey);
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        Rules().LimitRealNameDataCopy = !one.mayCopy;
        Rules().IsSolveDeviceWithAccountCopy = one.accountTakesOlder;
        const auto account = PlayerBirthNameData::GetData(), device = PlayerBirthNameData::GetDeviceRealNameData();
        Give(*account, Nobody, Local);
        Give(*device, one.device, one.deviceFrom);
        const bool isKnown = one.accountOnServer != Nobody;
        server.Reply(163, isKnown ? ScriptedServer::Identity(BirthOfAge(one.accountOnServer)) : "0400", "ada");

        Await(Agent::DealDeviceAndAccountRealName());
        EXPECT_EQ(account->GetRealAge(), one.accountAfter);
        EXPECT_EQ(device->GetRealAge(), one.deviceAfter);
        // The mark belongs only to a device whose identity was replaced by the account's.
        EXPECT_EQ(device->IsCopy, one.deviceAfter != one.device);
    }
}

TEST_F(RecordSync, AnAdultsOldRecordIsClearedAndFetchedAgainAtTheStart) {
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(40)), "ada");
    // The limit is 30 days: a record of exactly 30 days stays, and one of 31 is fetched again and
    // brings the server's 40.
    for (const auto& [days, ageAfter] : {std::pair(30, 30), std::pair(31, 40)}) {
        Restart();
        Rules().LimitPlayerBirthDataMaxCache = {true, 30};
        StoreAge(30);
        PlayerBirthNameData::GetData()->OriginUnix = RealNameSundry::GetUnixNow() - days * 86'400;
        // The held reply keeps the start in the middle, where the old record is already gone and
        // play has to be paused.
        auto held = server.Hold();
        const auto start = Agent::Start();
        EXPECT_EQ(PlayerBirthNameData::IsVerified(), days == 30);
        EXPECT_EQ(Agent::IsPauseLogic(), days == 31);
        held.unlock();
        Await(start);
        EXPECT_EQ(PlayerBirthNameData::Age(), ageAfter);
        EXPECT_FALSE(Agent::IsPauseLogic());
    }

    PlayerBirthNameData::GetAllData()["ben"] = PlayerBirthNameData::GetData()->Clone();
    // The record was fetched a moment ago, so its age is no reason to refresh it. The forced
    // refresh does so anyway and drops the other accounts' records.
    Await(Agent::ForceRefreshLocalCache());
    EXPECT_FALSE(PlayerBirthNameData::GetAllData().contains("ben"));
    EXPECT_EQ(PlayerBirthNameData::Age(), 40);
}

TEST_F(RecordSync, AnAdultStaysOneUnlessTheServerAnswersTheRefresh) {
    const std::string notFound = "0400", unknownError = "0200", overloaded = "0600";
    StartAgent();
    Rules().LimitPlayerBirthDataMaxCache = {true, 30};
    // Each call stores the adult anew with a record one day past the limit. The look at the RPCs
    // proves that an unchanged age is not due to a request that was never made.
    const auto refresh = [&] {
        StoreAge(30);
        PlayerBirthNameData::GetData()->OriginUnix = RealNameSundry::GetUnixNow() - 31 * 86'400;
        Await(Agent::RefreshLocalCache());
        EXPECT_FALSE(server.TakeRpcs().empty());
        return PlayerBirthNameData::Age();
    };
    // Only the first reply says something about the player, so it alone takes the adult's identity
    // away. The other two are troubles of the server.
    for (const auto& [reply, age] : {std::pair(notFound, 0), {unknownError, 30}, {overloaded, 30}}) {
        server.Reply(163, reply);
        EXPECT_EQ(refresh(), age) << reply;
    }
    server.AlwaysAnswer({500});
    EXPECT_EQ(refresh(), 30);
}

TEST_F(RecordSync, WhatOtherDevicesReportedOnlyEverRaisesTheRecords) {
    // This counts days from 1 January 2000, which leads to the fixture's 5 June 2026.
    constexpr int today = 9652;
    const std::string thirty = "0000F041", infinite = "0000807F";
    // Each row meets a record of 100 seconds and an amount of 10. Seconds count only for today,
    // amounts for the whole month: four days ago is 1 June and raises the amount, five days ago is
    // 31 May and does not. The same day a year earlier, a day far ahead, negative seconds and an
    // infinite amount change nothing.
    const struct {
        int day, seconds;
        std::string amount;
        int playedAfter;
        float paidAfter;
    } cases[] = {
        {today, 900, thirty, 900, 30},     {today, 50, "0000803F", 100, 10},    {today - 4, 900, thirty, 100, 30},
        {today - 5, 900, thirty, 100, 10}, {today - 365, 900, thirty, 100, 10}, {2'000'000'000, 900, thirty, 100, 10},
        {today, -900, infinite, 100, 10},
    };
    StoreAge(14);
    StartAgent();
    for (const auto& one : cases) {
        SCOPED_TRACE(&one - cases);
        PlayTimePurchaseData::SetPlayTime(100);
        PlayTimePurchaseData::SetMonthPay(10);
        server.Reply(164, "0100" + ScriptedServer::Hex(one.day, 4) + ScriptedServer::Hex(one.seconds, 4) + one.amount);
        Await(Agent::GetHistoryPlayTimePurchaseData());
        EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), one.playedAfter);
        EXPECT_EQ(PlayTimePurchaseData::GetMonthPay(), one.paidAfter);
    }
}

TEST_F(RecordSync, InChannelModeTheAgentWaitsForTheChannelAndBelievesIt) {
    // The channel keeps the success function and does not call it, so the login stays open until
    // the test reports it.
    struct Channel : OstraRealName::OstraRealNameWrapper {
        Action afterLogin;
        void CallChannelLogin(Action success, Action) override { afterLogin = std::move(success); }
    };
    const auto channel = std::make_shared<Channel>();
    RealNameWrapper::SetWrapper(channel, true);
    Rules().RealNameInfoFrom = RealNameInfoFrom::Channel;
    Rules().UseChannelTime = true;
    // The start ends without waiting for the login, but until then a tick neither shows the form
    // nor stops anyone.
    Await(Agent::Start());
    EXPECT_TRUE(channel->afterLogin);
    Agent::Update(5);
    EXPECT_EQ(TakeShown(), Shown{});
    EXPECT_EQ(Await(Agent::GetRealNameInfo()).message, "正在获取渠道实名信息");

    RealNameWrapper::OnChannelLoginSuccess("77");
    EXPECT_EQ(RealNameSundry::GetAccountId(), (Account{AccountFrom::ChannelUid, "alpha_test_77"}));
    RealNameWrapper::OnFetchChannelRealNameDataSuccess(true, CardName, BirthOfAge(14));
    RealNameWrapper::OnChannelPlayedTime(240);
    // One minute passes on the clock, yet the tick must not add it to the 240 seconds.
    Pass(60);
    Agent::Update(5);
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Children);
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 240) << "the channel counts";
    EXPECT_FALSE(PlayerBirthNameData::CanChangeRealName());
    EXPECT_FALSE(Await(Agent::VerifyRealNameInfo("Ada", "1990/5/1", IdentifyType::BirthDay)).ok);
    EXPECT_EQ(TakeShown(), (Shown{"form", "toast 尝试打开渠道实名界面"}));

    RealNameWrapper::OnFetchChannelRealNameDataSuccess(false, "", 0);
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Visitor);
    // This sets one second more than an hour, which ends the visitor's play at once, without a
    // tick.
    RealNameWrapper::OnChannelVisitorAddition();
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 3601);
    EXPECT_EQ(TakeShown(), Shown{"limit 请先实名再进行游戏"});
}

} // namespace Quorlimend::RealName
