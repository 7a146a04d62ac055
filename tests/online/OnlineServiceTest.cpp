/*
 * Checks how the game and its service layer work together at the title: language, menu entries, a
 * failed profile request and the news. Each test shapes the back end or the settings first and
 * then boots to the title, since the boot reads them. Later changes need a Restart, which keeps
 * the saves and the back end but resets the service.
 */
#include <gmock/gmock.h>

#include "game/accounts/AnnouncementReceiver.h"
#include "online/OnlineTest.h"
#include "service/accounts/texts/Localization.h"
#include "service/common/ServiceSettings.h"
#include "service/facade/QuorlimendService.h"

namespace Zorvan::Online {
namespace {

class OnlineServiceTest : public OnlineTest {
protected:
    static Game::GameService& GetService() { return Game::QuorliCentral::Get()->GetSdk(); }
    /// Returns the ways in that the title shows.
    static std::string ListEntries() {
        // Entries come in this fixed order, each followed by a comma, so a menu with two ways in
        // gives "Log In,Local Login,".
        std::string shown;
        for (const std::string entry : {"Quick Start", "Log In", "Local Login", "Register"})
            if (Driver::IsActive("Main/Menu/" + entry)) shown += entry + ",";
        return shown;
    }
};

TEST_F(OnlineServiceTest, TheServiceSpeaksTheLanguageOfTheGame) {
    for (const auto& [isEnglish, header, cancel] :
         {std::tuple(false, "Chinese", "取消"), {true, "English", "Cancel"}}) {
        // Each language gets a fresh process, and it is set before the title boots the service.
        Restart();
        Runtime::CultureText::SetEnglish(isEnglish);
        ReachTitle();
        EXPECT_EQ(Generated::QuorlimendSdkClient::QuorlimendService::GetSdk().Core->Context.GetGameLang(), header);
        EXPECT_EQ(Quorlimend::Services::Accounts::Localize::Translate("cloudsave/cancel", ""), cancel);
    }
}

TEST_F(OnlineServiceTest, ADeadServerLeavesTheLoginOfLocalAccountsAndOnlyAFailedBootBringsBackTheRest) {
    backend.Stop();
    ReachTitle();
    EXPECT_EQ(ListEntries(), "Log In,") << "there is no local account, and none can be made";
    // Made by code, as the menu offers no way to do it. The restart then shows the title with this
    // account in the saves.
    Game::AccountEntrance::Get()->NewAccount("12345678901", "ember1234");
    Restart();
    ReachTitle();
    EXPECT_EQ(ListEntries(), "Log In,Local Login,");
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("Error making api request")) << "the news";

    Restart();
    // Must follow the restart, whose reset would drop the override, and precede the boot that
    // reads it. The plain http endpoint makes the boot itself fail.
    ServiceSettings::SetOverrides(Data::Parse(R"({"endpoint": "http://localhost"})"));
    ReachTitle();
    Driver::Step();
    EXPECT_EQ(ListEntries(), "Quick Start,Log In,Local Login,Register,");
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("https"));
}

TEST_F(OnlineServiceTest, ALoginWhoseProfileIsLostIsUndoneAndCanBeRepeated) {
    const std::int64_t id = backend.CreateAccount("ada@example.org", "ember1234");
    ReachTitle();
    // This listener comes before the game's, which asks for the profile.
    auto& loginEvent = GetService().loginResultEvent;
    const Callback<bool> gameListener(Game::QuorliCentral::Get(), &Game::QuorliCentral::LoginFinished);
    const Callback<bool> stopServer = [&](bool) { backend.Stop(); };
    // Listeners run in the order they were added. Taking the game's out and adding it again last
    // lets the server stop after the login has succeeded but before the profile is requested.
    loginEvent.Remove(gameListener);
    loginEvent.Add(stopServer);
    loginEvent.Add(gameListener);

    // LogInOnline would not do here, because it waits for the profile and throws when none comes.
    Quorlimend::Services::Accounts::Sdk::AccountSdkController::EmailOrPhoneLogin("ada@example.org", "ember1234").Wait();
    WaitUntil("the complaint", [] { return Driver::IsActive("Title Window/Message"); });
    EXPECT_EQ(Driver::ReadText("Title Window/Message/Board/Text"),
              "Your account could not be loaded. Please log in again.");
    EXPECT_FALSE(GetService().IsLoggedIn());

    // If it stayed, this listener would stop the server again during the second login.
    loginEvent.Remove(stopServer);
    backend.Start();
    LogInOnline("ada@example.org", "ember1234");
    EXPECT_EQ(Game::AccountProcessorLeaf::Get()->GetCurrent()->GetUidString(), std::to_string(id));
}

TEST_F(OnlineServiceTest, AnnouncementsArriveAsTheGameKnowsThem) {
    // The first entry starts at 08:00 in a zone eight hours ahead, which is midnight UTC on 1
    // January 2020. It names no end, so its end must lie in the future. The second ran out in
    // February 2020 and must be dropped.
    backend.SetContent("announcements", R"([
        {"id": "00000000-0000-0000-0000-000000000001", "announcementKind": 2, "announcementMultiLangKind": 1,
         "availableSince": "2020-01-01T08:00:00+08:00", "title": "Open", "payload": "https://example.org"},
        {"id": "00000000-0000-0000-0000-000000000002", "announcementKind": 1,
         "availableSince": "2020-01-01T00:00:00Z", "availableUntil": "2020-02-01T00:00:00Z", "title": "Over"}])");
    ReachTitle();
    const auto& news = Game::AnnouncementReceiverLeaf::Get()->GetAnnounces();
    ASSERT_EQ(news.size(), 1u);
    EXPECT_EQ(std::tie(news[0].kind, news[0].title, news[0].payload), std::tuple(2, "Open", "https://example.org"));
    EXPECT_EQ(news[0].payloadKind, Game::AnnouncementPayloadKind::Link);
    EXPECT_EQ(news[0].validFrom, DateTime::FromParts({.year = 2020}));
    EXPECT_GT(news[0].validTo, DateTime::UtcNow());
}

} // namespace
} // namespace Zorvan::Online
