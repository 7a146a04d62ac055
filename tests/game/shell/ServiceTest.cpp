/*
 * Runs the title, logins, announcements and run reports against a scripted service. The fixture
 * installs it before a scene is loaded and removes it at the end, and it gathers the analytics
 * records in a list. The test decides when the boot ends, when the identity check passes and
 * whether the server answers, so waiting, failure and silence can each be held for as long as
 * needed. Accounts are opened either by the service's login or by the local entrance, and several
 * tests set one against the other.
 */
#include "engine/platform/Analytics.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/accounts/GameService.h"
#include "game/accounts/QuorliCentral.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/debug/GameDebug.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/player/HeroInventory.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameConfig.h"
#include "game/shell/ShellTest.h"

namespace Zorvan::Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

/// Stands in for the service. The test ends its boot by hand, and it logs in whoever asks.
class ScriptedService : public GameService {
public:
    // Each call of Boot adds an entry, so the size counts the attempts and at(0) is the first one.
    std::vector<Completion<>> boots;
    bool answers = true, isLoggedIn = false;
    // Never completed, so its task stays open like a server that does not answer.
    Completion<DateTime> silence;
    std::vector<AnnouncementOpenAPIModel> news;

    bool isIdentityRunning = false, isIdentityPaused = false, showsGuide = false;
    std::function<void()> confirmGuide;
    std::vector<RealNameRecord> checkedRecords;
    // No test completes this either, so whoever asks for the record has to give up by itself.
    Completion<RealNameRecord> identity;

    bool IsRealNameInit() const override { return isIdentityRunning; }
    void InitRealName() override { isIdentityRunning = true; }
    void ResumeRealNameLogic() override { isIdentityPaused = false; }
    void PauseRealNameLogic() override { isIdentityPaused = true; }
    Task<RealNameRecord> GetRealNameInfo() override { return identity.GetTask(); }
    void CheckCADPALimit(const RealNameRecord& record) override { checkedRecords.push_back(record); }
    // Keeps the callback instead of showing anything, and the test confirms by calling it. The
    // return value tells the caller whether a guide is shown.
    bool AwaitRealNameGuide(std::function<void()> onConfirm) override {
        confirmGuide = std::move(onConfirm);
        return showsGuide;
    }

    bool IsAvailable() const override { return true; }
    Task<> Boot() override { return boots.emplace_back().GetTask(); }
    Task<> Login() override {
        // The flag is set while the argument is evaluated, so handlers of the event already see
        // the user as logged in.
        loginResultEvent(isLoggedIn = true);
        return Task<>::FromResult();
    }
    Task<SdkState> GetUserProfile() override { return Task<SdkState>::FromResult(SdkState{987654321, 42, "unique"}); }
    bool IsLoggedIn() const override { return isLoggedIn; }
    // Clears the flag first and passes on its old value, so handlers learn whether anyone was
    // logged in.
    void Logout() override { logoutEvent(std::exchange(isLoggedIn, false)); }
    Task<DateTime> GetServerUtcTime() override {
        return answers ? Task<DateTime>::FromResult(DateTime()) : silence.GetTask();
    }
    Task<std::vector<AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime) override {
        return Task<std::vector<AnnouncementOpenAPIModel>>::FromResult(news);
    }
};

class ServiceTest : public ShellTest {
protected:
    const std::shared_ptr<ScriptedService> service = std::make_shared<ScriptedService>();
    std::vector<Data> reports;

    ServiceTest() {
        QuorliCentral::Install(service);
        Analytics::SetOutput([this](const std::string&, const Data& record) { reports.push_back(record); });
    }
    // The output captures the fixture, so it has to be taken away before the list of reports is
    // destroyed.
    ~ServiceTest() override {
        QuorliCentral::Install(nullptr);
        Analytics::SetOutput(nullptr);
    }
    // Loading the title starts the first boot; at(0) would throw without it. The boot must be
    // ended before the wait, because the title does not open until then.
    void ReachBootedTitle() {
        Driver::Load("title");
        service->boots.at(0).SetResult();
        WaitForTitle();
    }
    std::vector<std::string> ReportedEvents() const {
        std::vector<std::string> names;
        // Some records carry no event field, and those are named by their type.
        for (const Data& report : reports) names.push_back(report[report.Find("event") ? "event" : "type"].AsText());
        return names;
    }
};

TEST_F(ServiceTest, TheTitleWaitsForTheBootAndItsLoginOpensTheAccount) {
    Driver::Load("title");
    // The boot is still open, so the window must stay closed however much time passes.
    Driver::Play(3);
    EXPECT_FALSE(Driver::IsActive("Title Window"));
    service->boots.at(0).SetResult();
    WaitForTitle();
    Driver::Tap("Log In");
    WaitForDungeon();
    EXPECT_TRUE(HasSave("987654321/Player_987654321.sav1"));

    // A second login is only noted in the log, and the note must not contain the user's id.
    QuorliCentral::Get()->Login();
    EXPECT_THAT(log.GetText(), HasSubstr("is already login."));
    EXPECT_THAT(log.GetText(), Not(HasSubstr("987654321")));
    LogOut();
    EXPECT_FALSE(service->isLoggedIn);
    EXPECT_THAT(reports, testing::IsEmpty()) << "the configuration names no endpoint";
}

TEST_F(ServiceTest, AFailedBootLeavesLocalPlayOpenEvenWhileItIsTriedAgain) {
    Driver::Load("title");
    service->boots.at(0).SetError(std::runtime_error("no network"));
    WaitForTitle();
    EXPECT_TRUE(Driver::IsActive("Title Window/Message"));
    // This begins a second boot, which stays open to the end of the test. Quick start must work
    // all the same, with the built-in account.
    QuorliCentral::Get()->Login();
    EXPECT_EQ(service->boots.size(), 2u);
    QuickStart();
    EXPECT_TRUE(AccountProcessorLeaf::Get()->GetCurrent()->IsAdmin());
}

TEST_F(ServiceTest, ALocalLoginWaitsForTheIdentityCheck) {
    service->showsGuide = true;
    ReachBootedTitle();
    int starts = 0;
    AccountEntrance* entrance = AccountEntrance::Get();
    entrance->NewAccount(Ada, "ember");
    entrance->Login(
        Ada, "ember", [&] { ++starts; }, true);
    // The login has been asked for but waits for the guide and then the check's result; only after
    // both may the callback run.
    EXPECT_EQ(starts, 0);
    service->confirmGuide();
    service->verifyRealNameResultEvent();
    EXPECT_EQ(starts, 1);

    entrance->Logout();
    entrance->Login(
        Ada, "ember", [&] { ++starts; }, true);
    // The check is still paused after 7.5 seconds and no longer after 8.5, so the limit lies
    // between them. One record is checked although the identity task never gives one.
    Driver::Play(7.5f, 10);
    EXPECT_TRUE(service->isIdentityPaused);
    Driver::Play(1, 10);
    EXPECT_FALSE(service->isIdentityPaused) << "a server that does not answer is not waited for";
    EXPECT_EQ(service->checkedRecords.size(), 1u);
    service->verifyRealNameResultEvent();
    EXPECT_EQ(starts, 2);
}

TEST_F(ServiceTest, ItsLoginReplacesALocalOneThatHasNotFinished) {
    service->showsGuide = true;
    ReachBootedTitle();
    AccountEntrance::Get()->NewAccount(Ada, "ember");
    AccountEntrance::Get()->Login(
        Ada, "ember", [] { ADD_FAILURE() << "the local login went on"; }, true);
    QuorliCentral::Get()->Login();
    Driver::Step(2);
    // The guide of the replaced login is confirmed late. This must not revive it, and its callback
    // fails the test if it runs.
    service->confirmGuide();
    EXPECT_EQ(AccountProcessorLeaf::Get()->GetCurrent()->GetUidString(), "987654321");
    EXPECT_TRUE(TitleGameModeBranch::Get()->IsLeaving());
}

TEST_F(ServiceTest, AnnouncementsStayWhenTheServerFallsSilent) {
    service->news = {{.id = Guid::New(), .title = "A new hall", .payload = "It has been dug out."}};
    ReachBootedTitle();
    ASSERT_EQ(AnnouncementReceiverLeaf::Get()->GetAnnounces().size(), 1u);

    service->answers = false;
    // Emptied as well, so a fetch that did get through would clear the list. The one entry left
    // shows that the old news was kept.
    service->news.clear();
    AnnouncementReceiverLeaf::Get()->StartFetch();
    Driver::Play(2.1f);
    EXPECT_THAT(TakeErrors(), HasSubstr("timed out"));
    EXPECT_EQ(AnnouncementReceiverLeaf::Get()->GetAnnounces().size(), 1u);
}

TEST_F(ServiceTest, RunsAreReportedExceptThoseOfTheBuiltInAccount) {
    // Reports need an endpoint, so it is set before the title loads. Without one even the
    // service's account sends nothing.
    Assets::Load<GameConfigAsset>("game/config.json")->telemetrix = {"app", "https://collector.example", ""};
    ReachBootedTitle();
    reports.clear();
    QuickStart();
    // Sent by hand, so that the silence comes from the account and not from a lack of something to
    // report.
    TelemetrixClientLeaf::Get()->SendArenaClear(ClearType::Quit);
    LogOut();
    EXPECT_THAT(reports, testing::IsEmpty());

    QuorliCentral::Get()->Login();
    HeroBranch* hero = WaitForDungeon();
    // Adds the difference to bring health to exactly 12.5. The report gives 12, without the
    // fraction.
    hero->GetHeroState()->AddHealth(12.5f - hero->GetHeroState()->GetHealth());
    // No card has been picked, so this must send nothing: no arena_loot appears among the events
    // below.
    TelemetrixClientLeaf::Get()->SendArenaLoot();
    // The saved run is deleted at the hero's death, before the report.
    DungeonGameStateLeaf& run = *DungeonGameStateLeaf::Get();
    // Set just before the archive is cleared. The report must still name this rune as the arena
    // type.
    run.GetArchiveStream()->dungeon.stage.arena.current.elite = "LegionRune_Swift";
    run.ClearArchive();
    TelemetrixClientLeaf::Get()->SendArenaClear(ClearType::Defeat);
    ASSERT_THAT(ReportedEvents(), ElementsAre("user_profile", "game_start", "arena_clear"));
    EXPECT_EQ(reports[0]["properties"]["device_id"].AsText(), "unique");
    EXPECT_EQ(reports[1]["properties"].ToJson(), R"({"is_new_player":true})");
    EXPECT_EQ(reports[2]["properties"].ToJson(),
              R"({"dungeon_level":{"main_level":1,"sub_level":1},"arena_type":"LegionRune_Swift","stage_id":"1-0",)"
              R"("is_excellent":false,"clear_type":"defeat","total_damage":0,"reward_list":[],"health_point":12})");
    EXPECT_THAT(log.GetText(), Not(HasSubstr("987654321")));
}

TEST_F(ServiceTest, PickedCardsAreReportedOnceWhenTheNextFightBegins) {
    Assets::Load<GameConfigAsset>("game/config.json")->telemetrix = {"app", "https://collector.example", ""};
    ReachBootedTitle();
    QuorliCentral::Get()->Login();
    WaitForDungeon();
    SkipTutorials();
    QuitDungeon();
    // Drops what the first run and the login reported, so that only the next run is counted.
    reports.clear();
    // Levels are stored from zero and reported from one, so this 1 appears as sub_level 2.
    CultivateStateLeaf::Get()->dungeonLevelStateLeaf->subLevelValue = 1;
    EnterDungeon();
    CardDirectorLeaf::Get()->Generate(EChestCategory::Jade, nullptr);
    PickFirstCard();
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    // Two reports are awaited, the start of the dungeon and the loot that is sent once the fight
    // begins.
    PlayUntil("the fight", [&] { return reports.size() > 1; });

    ASSERT_THAT(ReportedEvents(), ElementsAre("dungeon_start", "arena_loot"));
    const std::string level = R"({"dungeon_level":{"main_level":1,"sub_level":2})";
    EXPECT_EQ(reports[0]["properties"].ToJson(), level + "}");
    EXPECT_EQ(reports[1]["properties"].ToJson(), level + R"(,"reward_list":[{"chest":"Chest_Jade","card":")" +
                                                     HeroInventoryLeaf::Get()->GetCardArchives().at(0) +
                                                     R"("}],"arena_type":"LegionRune_None","stage_id":"1-1"})");
    // Reporting empties the list, so the next fight cannot report the same card again.
    EXPECT_THAT(CardDirectorLeaf::Get()->GetPickedCards(), testing::IsEmpty());
}

} // namespace
} // namespace Zorvan::Game
