/*
 * Plays whole journeys of adults and minors through login, identity check and play-time limits,
 * against a back end that the test itself runs. The journeys of minors set the clock by hand and
 * then play one tick, so that the agent notices the new time. Restarts keep the saves and the
 * server's records, which shows what outlasts a process. After each test of the fixture, TearDown
 * gathers logs and files and looks for the entered data; the last test uses the plain online
 * fixture and has no such search.
 */
#include <filesystem>

#include "NoBrowser.h"
#include "engine/storage/Files.h"
#include "game/dungeon/DungeonTest.h"
#include "journey/Journey.h"
#include "online/IdentityTest.h"
#include "service/common/LogHelper.h"
#include "service/core/WebViewClient.h"
#include "service/facade/QuorlimendService.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"

namespace Zorvan::Online {
namespace {

using Quorlimend::RealName::PlayerBirthNameData;
using Quorlimend::RealName::PlayerType;
using Quorlimend::RealName::PlayTimePurchaseData;
using Quorlimend::RealName::RealNameConfig;
using testing::HasSubstr;

/// Every journey ends with a search of the logs, the game's files and the server's files for what its players entered.
class IdentityJourneysTest : public IdentityTest {
protected:
    struct Run : Game::DungeonTest {
        using DungeonTest::Arena;
        using DungeonTest::EnterFirstFight;
        using DungeonTest::NameOf;
        using DungeonTest::Settle;
    };

    static constexpr const char *Ada = "ada@example.org", *Bo = "bo@example.org";
    static constexpr const char *LatinName = "Adalind Quillfeather", *AdultName = "欧阳试甲", *MinorName = "上官试乙";
    // The digits are a birth date. On the fixture's date, 5 June 2026, the adult is 36 and the
    // minor, born on 1 June 2012, is 14.
    const std::string adultNumber = LocalBackend::MakeIdNumber("19900501");
    const std::string minorNumber = LocalBackend::MakeIdNumber("20120601");

    // The shared log outlives a single test, so lines left by an earlier one would otherwise be
    // searched as well.
    IdentityJourneysTest() { Quorlimend::Log::LogHelper::GetInstance().ClearLog(); }

    // Runs while the fixture still exists, so the saves and the back end's folder can be read. A
    // new journey that enters other names or numbers must add them to the lists below, or they are
    // not looked for.
    void TearDown() override {
        namespace fs = std::filesystem;
        std::string logged = log.GetText();
        const auto shared = Quorlimend::Log::LogHelper::GetInstance().GetAllLog();
        for (const std::string& line : shared.value_or(std::vector<std::string>())) logged += line + "\n";
        std::string stored;
        for (const std::string& folder : {saves.GetPath(), backend.GetFolder()})
            for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder))
                if (file.is_regular_file()) stored += Files::ReadText(file.path());
        // Guards against an empty search: with no log lines collected, all the checks below would
        // pass without proving anything.
        ASSERT_THAT(logged, HasSubstr("GetRealNameInfo")) << "the agent's own lines are among those searched";

        for (const std::string& secret :
             std::vector<std::string>{LatinName, AdultName, MinorName, adultNumber, minorNumber})
            EXPECT_EQ((logged + stored).find(secret), std::string::npos) << secret;
        // These are looked for in the logs alone, not in the stored files. The first is the date
        // as typed into the form, the others are the dates inside the two ID numbers.
        std::vector<std::string> notForLogs{"1990/5/1", "19900501", "20120601"};
        for (const auto& [id, record] : PlayerBirthNameData::GetAllData()) {
            notForLogs.push_back(id);
            // Only verified records add their birth time. A short default such as 0 would turn up
            // in nearly any log and fail the test for nothing.
            if (record->GetIsVerified()) notForLogs.push_back(std::to_string(record->BirthUnix));
        }
        for (const std::string& secret : notForLogs) EXPECT_EQ(logged.find(secret), std::string::npos) << secret;
    }

    // Changes the player without a restart, so whatever the process holds in memory meets the next
    // account. It also returns when the new scene stands still behind a view.
    static void LogInAgain(const std::string& account) {
        LogOut();
        LogInOnline(account, Password);
        WaitForScene();
    }
    // The rules arrive some time after the login, so the config is fetched afresh on each poll.
    // Callers pass a condition that holds once the rule they set has come in.
    static void WaitForRules(const std::function<bool(const RealNameConfig&)>& areThere) {
        WaitUntil("the server's rules", [&] { return areThere(RealNameConfig::GetConfig()); });
    }
};

TEST_F(IdentityJourneysTest, APlayerReadsTheAgreementsVerifiesOnceAndPlays) {
    const NoBrowser noBrowser;
    backend.CreateAccount(Ada, Password);
    ReachTitle();
    OpenLogin();
    Click("PrivacyTog/Button");
    WaitUntil("the agreements", [] { return Driver::IsActive("Terms of Use and Privacy Policy"); });
    Driver::Step();
    Driver::Tap("Third-Party Sharing");
    // The test fetches the address that the web view was given, which shows that the back end
    // really serves this page.
    const std::string page = Generated::QuorlimendSdkClient::QuorlimendService::GetSdk().Core->WebViewClient->URL;
    EXPECT_THAT(backend.Send("GET", page).body, HasSubstr("Third-Party Sharing"));
    Driver::Tap("Done");
    Driver::PressBack();

    SendLogin(Ada, Password);
    WaitFor("RealNameGuideView");
    WaitUntil("the agent", &Agent::IsInit);
    Tick();
    EXPECT_FALSE(Game::TitleGameModeBranch::Get()->IsLeaving()) << "the login waits for the guide";
    PressView("RealNameGuideView/btn_confirm");
    WaitForScene();
    EXPECT_TRUE(Game::DungeonGameModeBranch::Get() && StandsStill()) << "the first battle waits behind the form";

    // The ID number form refuses a Latin name, while the birthday form further down accepts the
    // same one.
    SendIdNumber(LatinName, adultNumber);
    EXPECT_THAT(TakeViewToast(), HasSubstr("no Latin letters"));
    ChooseBirthday();
    // No field is clicked before typing, so the text can only land where the form itself has put
    // the cursor.
    Driver::Step(2);
    Driver::Type("1990");
    EXPECT_EQ(ReadView("YearInputField/Text Area"), "1990") << "the cursor waits where the date begins";
    SendBirthday(LatinName, "1990/5/1");
    EXPECT_EQ(TakeViewToast(), "You are verified.");
    EXPECT_FALSE(StandsStill());
    WaitForDungeon();
    Game::Journey().PlayUntil({}, [] { return !Game::EnemyDirectorLeaf::Get()->GetEnemyPawns().empty(); });
    Game::Journey().PlayUntil({}, [] { return Run::Arena().Is<Game::LootArenaLeaf>(); });

    // The saves and the server's records stay, so the verification must be found again. Enter
    // still confirms the guide, but the form must not follow it.
    Restart();
    Enter(Ada);
    Tick();
    EXPECT_FALSE(FindView("VerifyRealNameView") || StandsStill());
}

TEST_F(IdentityJourneysTest, WithoutTheServerALocalAccountVerifiesByBirthday) {
    // Must come before the title is reached, so that the boot already finds no server.
    backend.Stop();
    ReachTitle();
    OpenLogin();
    Click("PrivacyTog/Button");
    WaitUntil("the excuse", [] { return Driver::IsActive("The server cannot be reached. Please try again later."); });
    Driver::Step();
    Driver::Tap("Back");
    Escape();

    // The account is made by code because the title offers no registration while the server is
    // down. The callback starts the game once the login goes through.
    Game::AccountEntrance::Get()->NewAccount("cyprian", Password);
    Game::AccountEntrance::Get()->Login(
        "cyprian", Password, [] { Game::TitleGameModeBranch::Get()->StartGame(); }, true);
    PressView("RealNameGuideView/btn_confirm");
    WaitForScene();
    // Checking an ID number needs the server and fails here. The birthday alone is judged without
    // it: 1990/5/1 gives 36 years, hence an adult.
    SendIdNumber(AdultName, adultNumber);
    EXPECT_THAT(TakeViewToast(), HasSubstr("cannot be reached"));
    SendBirthday(LatinName, "1990/5/1");
    WaitForDungeon();
    Tick();
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Adult);
    EXPECT_FALSE(StandsStill());
    EXPECT_THAT(TakeErrors(), HasSubstr("GetDnsSvrIP"));
}

TEST_F(IdentityJourneysTest, AMinorIsStoppedWhenTheWindowClosesAndGoesOnTheNextEvening) {
    EnterAsNewMinor(Bo, MinorName, minorNumber);
    SkipTutorials();
    QuitDungeon();
    EnterDungeon();
    // The hero is left uncontrolled for a while, and a death would end the fight that the last
    // check wants to find again.
    Game::GameConfigAsset::Get()->debug.hero.autoRevive = true;
    Run::Settle();
    Run::EnterFirstFight();
    const std::string room = Run::NameOf(&Run::Arena());

    // The window closes at 21:00. The reminder counts 9 whole minutes here, not 10.
    SetClock(5, 20, 50);
    Tick();
    EXPECT_THAT(TakeViewToast(), HasSubstr("Minutes of play time left: 9"));
    // The closing minute itself is already outside the window.
    SetClock(5, 21, 0);
    Tick();
    EXPECT_THAT(ReadView("CommonAdditionTips/desc"), HasSubstr("minors may play only"));
    // Neither the back key nor a held movement key may get past the prompt. The position can be
    // compared exactly because the time scale is 0.
    Driver::PressBack();
    const Vec3 place = Game::HeroBranch::Get()->GetNode().GetPosition();
    Driver::Hold("W");
    Driver::Play(1, 10);
    EXPECT_TRUE(StandsStill() && Game::HeroBranch::Get()->GetNode().GetPosition() == place);
    PressView("CommonAdditionTips/btn_quit");
    EXPECT_TRUE(Scenes::IsQuitting());

    Restart();
    // Saturday 19:00 lies before the window opens, so the login is taken but the title holds the
    // player back. At 20:05 the same account gets in.
    SetClock(6, 19, 0);
    ReachTitle();
    LogInOnline(Bo, Password);
    EXPECT_EQ(ReadView("UIWindowDialog/Title"), "You Cannot Play Now");

    Restart();
    SetClock(6, 20, 5);
    Enter(Bo);
    WaitForDungeon();
    EXPECT_EQ(Run::NameOf(Run::Arena().GetNextArenas().front()), room) << "the only gate leads back into the fight";
}

TEST_F(IdentityJourneysTest, AdultAndMinorTakeTurnsAndTheMinorsTimeFollowsThem) {
    EnterAsNewMinor(Bo, MinorName, minorNumber);
    // Play began at 20:15. The jump to 20:35 alone makes 1200 seconds, so a report above 1100
    // cannot stem from the few seconds really played.
    for (const int minute : {35, 41}) {
        SetClock(5, 20, minute);
        Tick();
    }
    WaitUntil("the report of twenty minutes", [] { return Agent::GetPlayedTime().GetResult().seconds > 1100; });
    const int played = PlayTimePurchaseData::GetDailyPlayTime();

    backend.CreateAccount(Ada, Password);
    LogInAgain(Ada);
    Tick();
    std::string mistyped = adultNumber;
    // In an 18-character ID number the birth date fills indexes 6 to 13, so this swap turns the
    // month 05 into 50.
    std::swap(mistyped[10], mistyped[11]);
    SendIdNumber(AdultName, mistyped);
    EXPECT_EQ(TakeViewToast(), "Verification failed: this is no valid ID number.");
    SendIdNumber(AdultName, adultNumber);
    // The adult's clock runs from 20:41 to 20:55, about 840 seconds. Had they been counted for the
    // minor, the later comparison with its tolerance of 60 would fail.
    SetClock(5, 20, 55);
    Tick();
    EXPECT_FALSE(StandsStill() || FindView("RealNameInfoBtn/Text"));

    LogInAgain(Bo);
    EXPECT_THAT(ReadView("UIWindowDialog/Content"), HasSubstr("Time left: "));
    EXPECT_TRUE(StandsStill());
    EXPECT_NEAR(PlayTimePurchaseData::GetDailyPlayTime(), played, 60) << "the adult's time is not the minor's";
    SetClock(5, 21, 30);
    LogInAgain(Ada);
    Tick();
    EXPECT_FALSE(StandsStill()) << "the minor's dialog has gone with the minor";

    Restart();
    // An empty folder stands for a new machine, so the player type and the played time can only
    // come from the server. It lies inside the saves, and TearDown therefore searches it too.
    Folders::SetPersistent(saves / "another machine");
    ReachTitle();
    LogInOnline(Bo, Password);
    WaitUntil("the agent", &Agent::IsInit);
    EXPECT_EQ(PlayerBirthNameData::GetPlayerType(), PlayerType::Children);
    EXPECT_GT(PlayTimePurchaseData::GetDailyPlayTime(), 1100);
}

TEST_F(IdentityJourneysTest, TheServersRulesChangeTheHoursAndMaySendAMinorToTheTitle) {
    // Friday's window now ends at 23:00: 22:00, past the usual end, goes on, and 23:00 stops the
    // minor. Rule values are JSON, so a string brings its own quotes.
    backend.SetRule("ChildrenPlayDayLimit",
                    R"([{"Item1": 12, "Item2": 18, "Item3": 5, "Item4": 20, "Item5": 23, "Item6": true}])");
    backend.SetRule("AdditionGotoSceneName", "\"title\"");
    backend.SetRule("UseStrictMode", "true");
    EnterAsNewMinor(Bo, MinorName, minorNumber);
    WaitForRules([](const RealNameConfig& rules) { return rules.UseStrictMode; });
    SetClock(5, 22, 0);
    Tick();
    EXPECT_FALSE(StandsStill());

    SetClock(5, 23, 0);
    Tick();
    // Confirming leads to the scene that the rule names. At the title both the service and the
    // game must have let go of the account.
    PressView("CommonAdditionTips/btn_confirm");
    WaitForTitle();
    EXPECT_FALSE(Game::QuorliCentral::Get()->GetSdk().IsLoggedIn() || Game::AccountProcessorLeaf::Get()->GetCurrent());
}

TEST_F(IdentityJourneysTest, AMinorWhoWasSentHomeIsStoppedAgainInTheDungeon) {
    backend.SetRule("AdditionGotoSceneName", "\"home\"");
    EnterAsNewMinor(Bo, MinorName, minorNumber);
    WaitForRules([](const RealNameConfig& rules) { return !rules.AdditionGotoSceneName.empty(); });
    SkipTutorials();
    SetClock(5, 21, 0);
    Tick();
    PressView("CommonAdditionTips/btn_confirm");
    WaitForHome();
    Tick();
    // The window is still closed, yet time runs at home; only entering the dungeon brings the
    // prompt back.
    EXPECT_FALSE(StandsStill());
    Game::HomeGameModeBranch::Get()->EnterDungeon();
    PlayUntil("the prompt", [] { return Game::DungeonGameModeBranch::Get() && FindView("CommonAdditionTips"); });
}

TEST_F(IdentityJourneysTest, ALogoutOfTheServiceClosesAllViewsAndNoLateReplyOpensAny) {
    backend.CreateAccount(Bo, Password);
    Enter(Bo);
    SendIdNumber(MinorName, minorNumber);
    // Clicks directly, because PressView would wait for the loading indicator to go and so let the
    // reply arrive before the logout.
    WaitFor("UIWindowDialog/DisAgreeBtn").Get<Button>()->Click();
    Game::QuorliCentral::Get()->GetSdk().Logout();
    WaitUntil("the reply", &PlayerBirthNameData::IsVerified);
    WaitForTitle();
    // At this hour a minor who is logged in would be stopped. The paused agent must open nothing.
    SetClock(5, 21, 0);
    Tick();
    EXPECT_TRUE(OstraRealName::UI::OstraRealNameUiUtil::GetRealNameCanvas().GetAllBelow<Graphic>(false).empty());
    EXPECT_TRUE(Agent::IsPauseLogic());
    EXPECT_FALSE(StandsStill());
}

TEST_F(OnlineTest, WithoutAServiceNoIdentityFileIsMade) {
    // Replaces the service that the fixture installed, and must do so before the title boots. The
    // six seconds played afterwards are longer than one tick of the agent.
    Game::QuorliCentral::Install(nullptr);
    ReachTitle();
    LogIn("cyprian");
    Driver::Play(6, 10);
    for (const char* folder : {"RealName", "Config", "Privacy"}) EXPECT_FALSE(std::filesystem::exists(saves / folder));
}

} // namespace
} // namespace Zorvan::Online
