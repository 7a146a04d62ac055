/*
 * Tests the way from the cover through the title into the first battle: age rating, registration,
 * login, terms, settings, announcements and links. Announcements and account calls are answered by
 * NewsService, which a test installs before the title is reached and can change while the game
 * runs. The fixture removes it at the end. Complaints are compared through their culture keys, so
 * the tests do not depend on the wording of the texts.
 */
#include "HomeTest.h"
#include "NoBrowser.h"
#include "SettingsOverride.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/accounts/GameService.h"
#include "game/accounts/QuorliCentral.h"
#include "game/saves/UserSettingArchive.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/title/PolicyWindow.h"
#include "game/screens/title/TitleWindow.h"
#include "game/shell/GameOption.h"
#include "service/ui/links/HyperLinkVyx.h"

namespace Zorvan::Game {
namespace {

// Answers the game's service calls from fields that a test sets, and logs account and
// questionnaire requests in one string. The tasks it returns are already finished or failed, so no
// test depends on a network.
struct NewsService : GameService {
    std::vector<AnnouncementOpenAPIModel> news;
    // Two separate failures: canBoot breaks the start of the service, isUp the request for the
    // server's time. IsAvailable stays true in both cases.
    bool canBoot = true, isUp = true;
    /// What the game has asked for, in order.
    std::string asked;

    void ShowAccountData() override { asked += "account "; }
    Task<std::string> GetQuestionnaire(const std::string& url) override {
        asked += url + " ";
        // The request is logged and then fails, so a test can see that the game carries on after a
        // questionnaire that cannot be had.
        return Task<std::string>::FromError(std::runtime_error("it has ended"));
    }

    bool IsAvailable() const override { return true; }
    Task<> Boot() override { return canBoot ? Task<>::FromResult() : Task<>::FromError(std::runtime_error("down")); }
    Task<DateTime> GetServerUtcTime() override {
        return isUp ? Task<DateTime>::FromResult(DateTime())
                    : Task<DateTime>::FromError(std::runtime_error("no answer"));
    }
    // Gives the whole list whatever time is passed, and does not look at isUp; that failure comes
    // from GetServerUtcTime.
    Task<std::vector<AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime) override {
        return Task<std::vector<AnnouncementOpenAPIModel>>::FromResult(news);
    }
};

class TitleTest : public HomeTest {
protected:
    // The service is installed globally, so without this it would remain for the next test in the
    // same process.
    ~TitleTest() override { QuorliCentral::Install(nullptr); }

    // Call it before the title is reached, so that the game starts with this service. The
    // reference holds as long as the service stays installed, which lets a test change the answers
    // later.
    static NewsService& InstallService() {
        const auto service = std::make_shared<NewsService>();
        QuorliCentral::Install(service);
        return *service;
    }
    static void Type(const std::string& field, const std::string& text) {
        // Empties the field first, since text from an earlier case would otherwise stay in front
        // of the new one. The click then gives the field the focus that the keyboard needs.
        At(field).Get<InputField>()->SetText({});
        Click(field);
        Keyboard::Type(text);
    }
    /// Returns the toast or the message that the last click has brought, and waits until it is gone.
    static std::string TakeComplaint() {
        // A message stays until it is answered, so its text is read before the click that closes
        // it.
        if (IsShown("Message")) {
            const std::string text = Read("Message/Text");
            Click("Message/Yes");
            return text;
        }
        const auto* toast = At("Title Window").GetBelow<Annotation>();
        // Gives an empty string if there is no toast, so a missing complaint fails the comparison
        // instead of crashing. The three seconds after it keep an old toast from being taken for
        // the next one.
        const std::string text = toast ? toast->GetNode().GetBelow<AnyLabel>()->GetText() : "";
        Driver::Play(3, 10);
        return text;
    }
};

TEST_F(TitleTest, TheCoverWaitsWhileTheAgeRatingIsReadAndThenLeadsToTheTitle) {
    StartGame();
    Driver::Play(1);
    Inspect("cover");
    Click("Rating");
    // Ten seconds with the rating open: the title must not load behind it, and has to follow once
    // the rating is closed.
    Driver::Play(10, 10);
    ASSERT_FALSE(TitleGameModeBranch::Get());
    Inspect("rating");
    Escape();
    WaitForTitle();
}

TEST_F(TitleTest, RegisteringSaysWhatIsWrongFirstAndThenStartsTheGame) {
    ReachTitle();
    AccountEntrance::Get()->NewAccount("11111111111", "old");
    // The account is made for the duplicate case alone; nobody may be logged in when registration
    // starts.
    AccountProcessorLeaf::Get()->SetCurrent(std::nullopt);
    Click("Menu/Register");
    // The rows follow the order of the checks: name, password, repetition, then whether the name
    // is taken. A name needs eleven digits, so ten digits fail, and so do ten with a letter. The
    // wide digits are eleven characters but 33 bytes in UTF-8, so they pass only if characters are
    // counted. A null complaint marks the row that must succeed.
    const struct {
        const char *name, *password, *repeated, *complaint;
    } cases[] = {
        {"", "", "", "title.name.empty"},
        {"1234567890", "a", "a", "title.name.wrong"},
        {"1234567890x", "a", "a", "title.name.wrong"},
        {"１２３４５６７８９０１", "", "", "title.password.empty"}, // digits of any script count
        {"12345678901", "a", "", "title.repeat.empty"},
        {"12345678901", "a", "b", "title.repeat.wrong"},
        {"11111111111", "a", "a", "title.duplicate"},
        {"12345678901", "a", "a", nullptr},
    };
    for (const auto& c : cases) {
        Type("Register Panel/Account", c.name);
        Type("Register Panel/Password", c.password);
        Type("Register Panel/Repeat", c.repeated);
        Click("Register Panel/Yes");
        // Leaves before TakeComplaint, because the accepted row starts the game and brings no
        // complaint to wait for.
        if (!c.complaint) break;
        EXPECT_EQ(TakeComplaint(), CultureText(c.complaint).GetText()) << c.name;
    }
    EXPECT_EQ(AccountProcessorLeaf::Get()->GetCurrent()->_userName, "12345678901");
    PlayUntil("the first battle", [] { return DungeonGameModeBranch::Get(); });
}

TEST_F(TitleTest, AFailedLoginLeavesThePanelOpen) {
    ReachTitle();
    AccountEntrance::Get()->NewAccount("11111111111", "right");
    Click("Log In");
    // Unlike registration, the login does not judge the form of the name: "2" gets as far as the
    // search for the user.
    const std::array<const char*, 3> cases[] = {{"", "x", "title.name.empty"},
                                                {"2", "", "title.password.empty"},
                                                {"2", "x", "title.noUser"},
                                                {"11111111111", "wrong", "title.password.wrong"}};
    for (const auto& [name, password, complaint] : cases) {
        Type("Login Panel/Account", name);
        Type("Login Panel/Password", password);
        Click("Login Panel/Yes");
        EXPECT_EQ(TakeComplaint(), CultureText(complaint).GetText());
    }
    // The account field still holds the name of the last row, so the password is all that has to
    // be mended.
    Type("Login Panel/Password", "right");
    Click("Login Panel/Yes");
    EXPECT_FALSE(IsShown("Login Panel"));
    PlayUntil("the first battle", [] { return DungeonGameModeBranch::Get(); });
}

TEST_F(TitleTest, TheLoginKnowsTheLastAccountAndLetsAWrongPasswordBeTypedAnew) {
    ReachTitle();
    AccountEntrance::Get()->NewAccount("11111111111", "right");
    Restart();
    ReachTitle();
    Click("Log In");
    EXPECT_EQ(At("Login Panel/Account").Get<InputField>()->GetText(), "11111111111");
    // Typed without clicking a field: the panel has to put the focus on the password by itself
    // when the name is known.
    Driver::Type("wrong");
    Driver::PressKey(Key::Enter);
    EXPECT_EQ(TakeComplaint(), CultureText("title.password.wrong").GetText());
    // Again without a click, so after the failure the field must have the focus and drop the old
    // text; otherwise "wrongright" would be sent.
    Driver::Type("right");
    Driver::PressKey(Key::Enter);
    PlayUntil("the first battle", [] { return DungeonGameModeBranch::Get(); });
}

TEST_F(TitleTest, TheTermsCanBeReadAndThenPlayLeadsToTheFirstBattle) {
    ReachTitle();
    Click("Line/Agreed");
    EXPECT_TRUE(At("Line/Agreed").Get<Toggle>()->IsOn()) << "the agreement cannot be taken back here";
    // Both the link and the confirmation in the reminder must close it and lead to the terms.
    for (const char* way : {"Reminder/Link", "Reminder/Yes"}) {
        At("Policy").Get<PolicyWindow>()->OpenForceAgreeDialog();
        Settle();
        Inspect("reminder");
        Click(way);
        EXPECT_FALSE(IsShown("Reminder"));
        Click("Terms/Agree");
    }
    Click("Line/Link");
    Click("Terms/Privacy");
    Inspect("privacy");
    EXPECT_EQ(Read("Terms/Pages"), CultureText("Privacy").GetText());
    Click("Terms/Agreed");
    Click("Terms/Agree");
    Click("Quick Start");
    PlayUntil("the first battle", [] { return DungeonGameModeBranch::Get(); });
}

TEST_F(TitleTest, AServiceThatDoesNotStartIsReportedAndLocalPlayStaysOpen) {
    // Set before the title is reached, so that it is in force when the service is booted.
    InstallService().canBoot = false;
    ReachTitle();
    Driver::Play(0.3f);
    EXPECT_EQ(TakeComplaint(), CultureText("title.noService").GetText());
    Click("Local Login");
    EXPECT_TRUE(IsShown("Login Panel"));
}

TEST_F(TitleTest, SettingsAreSavedAsTheyChangeAndShownAgain) {
    ReachTitle();
    Click("Menu/Settings");
    Click("Frame Rate/Third");
    Click("Resolution/Second");
    Click("Audio Tab");
    // Sliders snap to steps: 0.69 of the way is shown as 7, 0.5 becomes 5 and 0.01 becomes 0.
    Click("Music/Slider", 0.69f);
    EXPECT_EQ(Read("Music/Value"), "7");
    Click("Volume/Slider", 0.5f);
    Click("Layout Tab");
    Click("Left/Slider", 0.01f);

    // Nothing was confirmed and no save was asked for, so whatever is found after the restart was
    // stored by the changes themselves.
    Restart();
    ReachTitle();
    const UserSettingArchiveContent& stored = *GameOptionLeaf::Get()->GetUserSettingArchive();
    EXPECT_EQ(stored.graphicSetting.GetResolutionValue(), 1);
    EXPECT_EQ(stored.audioSetting.GetGlobalVolumeValue(), 5);
    EXPECT_EQ(stored.uiLayoutSetting.GetLeftMarginValue(), 0);
    // The right margin was not touched and must keep its value while the left one changes, as the
    // sounds do beside the music.
    EXPECT_EQ(stored.uiLayoutSetting.GetRightMarginValue(), 2);
    Click("Menu/Settings");
    EXPECT_TRUE(At("Frame Rate/Third").Get<Toggle>()->IsOn());
    EXPECT_FALSE(At("Frame Rate/First").Get<Toggle>()->IsOn());
    Click("Audio Tab");
    EXPECT_EQ(Read("Music/Value") + " " + Read("Sounds/Value"), "7 10");
    // Both outlast the game instance.
    Click("Volume/Slider", 0.99f);
    Click("Graphics Tab");
    Click("Resolution/Third");
}

TEST_F(TitleTest, AnnouncementsStayMarkedUntilEachWasRead) {
    // The second payload is JSON whose text sits under a key, unlike the plain text of the first.
    InstallService().news = {
        {.id = Guid::New(), .title = "The gate is open", .payload = "Come in, the fire is lit."},
        {.id = Guid::New(),
         .title = "Elsewhere",
         .payloadKind = AnnouncementPayloadKind::Html,
         .payload = R"({"meshPro": "Read <a href='example.org'>more</a>"})"},
    };
    ReachTitle();
    Click("Menu/News");
    Inspect("news");
    EXPECT_EQ(Read("Article"), "Come in, the fire is lit.");
    // Opening the window shows the first article and so counts it as read; the mark stays because
    // of the second.
    EXPECT_TRUE(IsShown("Menu/News/New"));
    Click(*At("Announcements/Tabs/Content").GetChild(1));
    EXPECT_FALSE(IsShown("Menu/News/New"));

    Restart();
    ReachTitle();
    // The ids were made once above, so after the restart the game meets the same two and must
    // remember that they were read.
    EXPECT_FALSE(AnnouncementDialog::HasNewAnnouncement());
}

TEST_F(TitleTest, NewsThatWasMissedIsFetchedWhenTheWindowIsOpenedAndThenStaysAsItWas) {
    NewsService& service = InstallService();
    // The first fetch fails while the title loads, so the window has no list and must say so.
    service.isUp = false;
    ReachTitle();
    Click("Menu/News");
    EXPECT_EQ(Read("Announcements/Nothing"), CultureText("home.news.timeout").GetText());
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("no answer"));
    Escape();
    Settle();

    // The service recovers while the game runs; opening the window again has to start a new fetch,
    // since the last one brought no list.
    service.isUp = true;
    service.news = {{.id = Guid::New(), .title = "The gate is open", .payload = "Come in, the fire is lit."},
                    {.id = Guid::New(), .title = "The fire", .payload = "It burns again."}};
    Click("Menu/News");
    EXPECT_EQ(Read("Article"), "Come in, the fire is lit.");
    EXPECT_FALSE(IsShown("Announcements/Nothing"));

    // The new list arrives while the window still shows the tabs of the old one. It has a single
    // entry, so looking up the second tab in it would go wrong.
    service.news = {{.id = Guid::New(), .title = "The gate is shut", .payload = "Come back at dawn."}};
    AnnouncementReceiverLeaf::Get()->StartFetch();
    Settle();
    Click(*At("Announcements/Tabs/Content").GetChild(1));
    EXPECT_EQ(Read("Article"), "It burns again.") << "each tab leads to what it names";
    Escape();
    Settle();
    // If opening the window fetched again, this empty list would replace the one that has just
    // arrived.
    service.news.clear();
    Click("Menu/News");
    EXPECT_EQ(Read("Article"), "Come back at dawn.") << "a list that has arrived is not fetched again";
}

TEST_F(TitleTest, TheLastBlockingAnnouncementFencesTheGameOff) {
    std::string notice = "Back at dawn.";
    // Makes the notice long, so that the comparison below also covers a text of many lines.
    for (int line = 0; line < 40; ++line) notice += " The fire is out.";
    // The notice of kind -1 must win: the one of kind 0 comes before it and gives way, and the
    // later one of kind 1 does not fence at all.
    InstallService().news = {{.id = Guid::New(), .kind = 0, .title = "First", .payload = "Soon."},
                             {.id = Guid::New(), .kind = -1, .title = "Closed", .payload = notice},
                             {.id = Guid::New(), .kind = 1, .title = "Third", .payload = "No fence."}};
    ReachTitle();
    // Escape must not remove the fence, as the checks below still find it.
    Escape();
    Inspect("fence");
    EXPECT_EQ(Read("Fence/Title") + Read("Fence/Notice"), "Closed" + notice);
    // Click throws when a button cannot be reached, which is how the test sees that the fence
    // covers the title.
    EXPECT_THROW(Click("Quick Start"), std::runtime_error);
    EXPECT_FALSE(Scenes::IsQuitting());
    Click("Fence/Yes");
    EXPECT_TRUE(Scenes::IsQuitting());
}

TEST_F(TitleTest, TheMenuAndTheTermsBothOfferToQuit) {
    // The first element names its type so that the list can be deduced; the second pair of braces
    // then becomes a vector of the same kind.
    for (const auto& way : {std::vector{"Menu/Exit"}, {"Line/Link", "Terms/Quit"}}) {
        // A restart before each way gives a game that is not quitting yet.
        Restart();
        ReachTitle();
        for (const char* button : way) {
            // Checked before each click, so opening the terms must not quit by itself.
            EXPECT_FALSE(Scenes::IsQuitting());
            Click(button);
        }
        EXPECT_TRUE(Scenes::IsQuitting()) << way.back();
    }
}

TEST_F(TitleTest, AnAnnouncementThatIsALinkOrCannotBeReadLeavesTheTextAsItWas) {
    const NoBrowser browser;
    auto news = [](AnnouncementPayloadKind kind, const char* payload) {
        return AnnouncementOpenAPIModel{.id = Guid::New(), .title = "News", .payloadKind = kind, .payload = payload};
    };
    using enum AnnouncementPayloadKind;
    InstallService().news = {news(Text, "First"), news(Link, "example.org"), news(Html, "{broken"), news(Html, "{}")};
    ReachTitle();
    Click("Menu/News");
    int tab = 0;
    // The link opens the browser and the broken JSON cannot be read, so both leave "First"
    // standing. The empty object can be read but holds no text, so it clears the article.
    for (const char* shown : {"First", "First", "First", ""}) {
        Click(*At("Announcements/Tabs/Content").GetChild(tab++));
        EXPECT_EQ(Read("Article"), shown) << tab;
    }
    EXPECT_EQ(browser.TakeAddress(std::chrono::seconds(10)), "https://example.org");
    EXPECT_NE(TakeErrors(), "");
}

TEST_F(TitleTest, TheAccountAndTheQuestionnaireAreAskedOfTheService) {
    const NewsService& service = InstallService();
    ReachTitle();
    Click("Own Account");
    // Put in place before home is reached and in force until the test ends; "survey" is the
    // address the service is asked for.
    const SettingsOverride settings(R"({"questionnaireUrl": "survey"})");
    ReachHome();
    Click("Survey Button");
    Click("Menu Button");
    Click("Open Settings");
    Click("Settings Window/Account");
    // The log in order: "account " from the title, "survey " from the button at home, and "account
    // " from the settings. The failed questionnaire did not block the clicks after it.
    EXPECT_EQ(service.asked, "account survey account ");
}

TEST_F(TitleTest, AnchorsBecomeLinksThatTellTheirAddress) {
    // One object serves all cases, so the numbering has to start at 0 again for each text and old
    // links must be gone.
    Quorlimend::UI::QuorlimendVyxTextPreprocessor links;
    // Covered in turn: blanks around the equals sign and the tag's end, curly quotes with a tag
    // left open until the end of its line, two anchors with one address sharing an id, and a text
    // without links, for which the lookup finds nothing.
    const std::array<const char*, 3> cases[] = {
        {"a <a href = \"x.org\" >b</a> c", "a <link=\"qmlink_0\">b</link> c", "x.org"},
        {"<qmlink=“y”>open\nnext", "<link=\"qmlink_0\">open</link>\nnext", "y"},
        {"<a href=z>b</a><a href=z>b</a>", "<link=\"qmlink_0\">b</link><link=\"qmlink_0\">b</link>", "z"},
        {"plain", "plain", "none"},
    };
    for (const auto& [text, rewritten, address] : cases) {
        EXPECT_EQ(links.Preprocess(text), rewritten);
        EXPECT_EQ(links.GetLinkInfoByLinkId("qmlink_0").value_or("none"), address);
    }

    ReachTitle();
    auto& label = Node::Make("Link", Driver::Find("Screens")).Add<HyperLinkVyx>();
    std::string heard;
    const HyperLinkVyx::Listener listener = [&](const HyperlinkInfoVyx& link) {
        heard += link.linkText + link.linkUrl;
    };
    label.AddHyperLinkClickListener(listener);
    // The same listener is added a second time on purpose; the result holds each link once, so it
    // must not be called twice.
    label.AddHyperLinkClickListener(listener);
    // The second text uses a link tag directly, whose id then serves as the address. The last has
    // no link, so its click adds nothing: "mmm" with 1, then "www" with 2.
    for (const char* text : {"<a href='1'>mmm</a>", "<link=2>www</link>", "none"}) {
        label.SetText(text);
        Click("Link");
    }
    EXPECT_EQ(heard, "mmm1www2");
}

} // namespace
} // namespace Zorvan::Game
