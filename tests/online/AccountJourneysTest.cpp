/*
 * Plays whole stories of an account against a backend that runs with the test: registering,
 * logging in and out, resetting a password, changing an address, entering as a guest. Helpers of
 * the fixture drive the forms on the accounts' canvas, and GameScreens drives the game's own
 * screens, so a route is looked up on one of the two. Enter and EnterCode also note down tokens,
 * ids and codes as they appear. TearDown then looks for these in the log and the saved files, so a
 * test that logs in by another way should note its own.
 */
#include <filesystem>
#include <fstream>
#include <iterator>

#include "GuestDistribution.h"
#include "NoBrowser.h"
#include "engine/net/Network.h"
#include "game/dungeon/directors/StageDirector.h"
#include "journey/Journey.h"
#include "online/AccountFormsTest.h"
#include "service/accounts/state/AccountStateManager.h"

namespace Zorvan::Online {
namespace {

using testing::HasSubstr;

/// What a player does with an account, from the title and through the screens. At its end each test searches the log
/// and the game's files for the secrets that it has used.
class AccountJourneyTest : public AccountFormsTest {
protected:
    static constexpr const char *Ada = "ada@example.org", *Bo = "bo@example.org", *Number = "13800000001";
    static constexpr const char *FirstPassword = "ember4ever", *SecondPassword = "frost2come";

    /// These may be neither logged nor stored.
    std::vector<std::string> secrets = {FirstPassword, SecondPassword};
    /// These may be stored, but not logged.
    std::vector<std::string> names = {Ada, Bo, Number};

    // Runs after the body of the test, also when an assertion has ended it early. The names are
    // looked for just in the log, the secrets in the saves too.
    void TearDown() override {
        const std::string logged = log.GetText();
        for (const std::string& name : names) EXPECT_FALSE(Holds(logged, name)) << name << " is in the log";
        for (const std::string& secret : secrets) {
            EXPECT_FALSE(Holds(logged, secret)) << secret << " is in the log";
            for (const auto& file : std::filesystem::recursive_directory_iterator(saves.GetPath()))
                EXPECT_FALSE(file.is_regular_file() && Holds(ReadFile(file.path()), secret)) << file.path();
        }
    }

    // Reads in binary mode, so the search sees the bytes as they are stored.
    static std::string ReadFile(const std::string& path) {
        std::ifstream file(path, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    /// Returns whether a text holds a word. Digits inside a longer number do not count.
    static bool Holds(const std::string& text, const std::string& word) {
        // At the start of the text `at - 1` wraps around to the largest value, which the bound
        // rejects, so nothing is read out of range.
        const auto isDigitAt = [&](std::size_t at) { return at < text.size() && text[at] >= '0' && text[at] <= '9'; };
        // A hit between digits is passed over and the search goes on one character later. The id
        // 12 is not found in "3120", but it is found in "user 12, 3120".
        for (auto at = text.find(word); at != text.npos; at = text.find(word, at + 1))
            if (!isDigitAt(at - 1) && !isDigitAt(at + word.size())) return true;
        return false;
    }

    /// Registers from the open login form, through the link in the mail, and comes back to that form.
    void Register(const std::string& email) {
        // Uses FirstPassword for each account, so a later login has to use it as well. The login
        // form must be open, and is open again afterwards with the new address filled in.
        AdvanceClock(10);
        Click("RegisteViewBtn");
        Fill("RegisteEmailInputField", email);
        Fill("RegistePasswordInputField", FirstPassword);
        Fill("RegisteConfirmPasswordInputField", FirstPassword);
        Tick();
        Click("RegisteBtn");
        EXPECT_THAT(ConfirmDialog(), HasSubstr(email));
        EXPECT_THAT(TakeToast(), HasSubstr(email));
        EXPECT_EQ(Read("LoginEmailInputField"), email);
        EXPECT_TRUE(backend.OpenLastLink(email));
    }
    /// Logs in at the open login form, and waits for the next scene.
    void Enter(const std::string& account, const std::string& password) {
        SendLogin(account, password);
        EXPECT_EQ(TakeToast(), "You are logged in.");
        // The toast has been taken, so the session exists by now. Its token and id are noted
        // before the scene changes, and for each login anew.
        const auto& state = Quorlimend::Services::Accounts::AccountStateManager::Instance->State;
        secrets.push_back(state.Session.Token);
        names.push_back(std::to_string(state.User.Id));
        Arrive();
        EXPECT_FALSE(IsShown("LoginBtn"));
    }
    void EnterCode(const std::string& field, const std::string& button, const std::string& account) {
        // The code is noted as a secret before it is typed, so the final search covers it even if
        // a later step fails.
        secrets.push_back(AskForCode(button, account));
        // There is no click into the field: asking for the code must have moved the focus there
        // already.
        Driver::Type(secrets.back());
        EXPECT_EQ(Read(field), secrets.back()) << "whoever asks for a code can type it at once";
    }
    static void EnterLocally(const std::string& name, const std::string& password) {
        GameScreens::Click("Menu/Local Login");
        // These fields belong to the game's own screens, and Fill would look for them on the
        // accounts' canvas.
        for (const auto& [field, text] : {std::pair("Account", name), {"Password", password}}) {
            const std::string route = Concat("Login Panel/", field);
            GameScreens::At(route).Get<InputField>()->SetText(""); // it may hold the last player's name
            GameScreens::Click(route);
            Driver::Type(text);
        }
        Driver::PressKey(Key::Enter);
        Arrive();
    }
    static void Arrive() {
        // A player whose first battle is over arrives at home, and a new one in the dungeon. Tests
        // tell the two apart by the game mode that exists afterwards.
        WaitUntil("the next scene", [] { return !Game::TitleGameModeBranch::Get(); });
        if (Game::HomeGameModeBranch::Get())
            WaitForHome();
        else
            WaitForDungeon();
    }

    static void LeaveFirstBattle() {
        // A failed assertion leaves just this function, and the test that called it goes on.
        ASSERT_NE(Game::DungeonGameModeBranch::Get(), nullptr) << "a new player begins with the first battle";
        SkipTutorials();
        QuitDungeon();
    }
    static void OpenSettingsAndClick(const std::string& button) {
        for (const std::string& route : {std::string("Menu Button"), {"Open Settings"}, "Settings Window/" + button})
            GameScreens::Click(route);
    }
    static void LogOutInTheSettings() {
        OpenSettingsAndClick("Log Out");
        WaitForTitle();
    }
    static Game::CultivateCraftBagLeaf& Purse() { return *Game::CultivateItemInventoryLeaf::Get()->craftBagLeaf; }
};

TEST_F(AccountJourneyTest, EachPlayerFindsExactlyTheirOwnSavesAfterARestart) {
    const std::string local = "12345678901";
    std::map<std::string, std::int64_t> experience;
    // Notes the total after the gift rather than the gift itself, since the battle may have
    // brought experience too. Each player gets a different amount, so swapped saves would show.
    const auto earn = [&](const std::string& player, int amount) {
        LeaveFirstBattle();
        Purse().AddExp(amount);
        experience[player] = Purse().GetExp();
    };

    ReachTitle();
    OpenLogin();
    Register(Ada);
    Enter(Ada, FirstPassword);
    const auto arena = [] { return Game::StageDirectorLeaf::Get()->GetCurrentArena(); };
    // The first arena is captured when the lambda is made. The play ends as soon as there is a
    // current arena and it is another one, so Ada leaves a run that has got beyond its first room.
    Game::Journey().PlayUntil(Game::SimplePlayer::Good, [&, first = arena()] { return arena() && arena() != first; });
    earn(Ada, 1'000);
    LogOutInTheSettings();

    OpenLogin();
    // The form remembers who logged in last, and Bo registers from that same form.
    EXPECT_EQ(Read("LoginEmailInputField"), Ada);
    Register(Bo);
    Enter(Bo, FirstPassword);
    earn(Bo, 20'000);
    // Bo logs out through the account window, where a dialog asks first, so both ways of logging
    // out are used in this test.
    OpenSettingsAndClick("Account");
    EXPECT_EQ(Read("EmailInputField"), Bo);
    Click("LogOutBtn");
    ConfirmDialog();
    EXPECT_EQ(TakeToast(), "You are logged out.");
    WaitForTitle();

    // With a service the title makes no local accounts, so this one stems from before.
    Game::AccountEntrance::Get()->NewAccount(local, SecondPassword);
    Restart();
    ReachTitle();
    EnterLocally(local, SecondPassword);
    earn(local, 300'000);
    LogOutInTheSettings();

    // The server restarts along with the game, so accounts and saves have to come from storage on
    // both sides.
    backend.Stop();
    backend.Start();
    Restart();
    ReachTitle();
    for (const std::string& player : {local, {Bo}, {Ada}}) {
        if (player == local) {
            EnterLocally(local, SecondPassword);
        } else {
            OpenLogin();
            Enter(player, FirstPassword);
        }
        // Arriving at home shows that the finished first battle was stored with the player. A
        // mixed-up save would show in the experience below.
        ASSERT_NE(Game::HomeGameModeBranch::Get(), nullptr) << player;
        EXPECT_EQ(Purse().GetExp(), experience[player]) << player;
        // The last one stays logged in, so that the search for secrets meets a stored session.
        if (player != Ada) LogOutInTheSettings();
    }
}

TEST_F(AccountJourneyTest, AForgottenPasswordIsResetByMailAndTheOldOneFails) {
    const NoBrowser browser;
    // The domain matters: after the dialog the game is expected to open the web mail that belongs
    // to it.
    const std::string player = "ada@gmail.com";
    names.push_back(player);
    // The backend makes the account directly, as registering is not the subject here.
    backend.CreateAccount(player, FirstPassword);
    ReachTitle();
    OpenLogin();
    Fill("LoginEmailInputField", player);
    Click("GotoChangePasswordBtn");
    Fill("PasswordInputField", SecondPassword);
    Fill("ConfirmPasswordInputField", SecondPassword);
    // The form is sent with the Enter key instead of its button, and Press waits for the answer as
    // Click does.
    Press(Key::Enter);
    ConfirmDialog();
    EXPECT_EQ(browser.TakeAddress(std::chrono::seconds(10)), "https://mail.google.com") << "where the mail can be read";
    EXPECT_EQ(Read("LoginEmailInputField"), player);
    ASSERT_TRUE(backend.OpenLastLink(player));

    // The failed login leaves the form open, so the new password can be tried without opening it
    // again.
    SendLogin(player, FirstPassword);
    EXPECT_THAT(TakeToast(), HasSubstr("The account or the password is wrong."));
    Enter(player, SecondPassword);
}

TEST_F(AccountJourneyTest, AnAnnouncementLosesItsMarkAndTheQuestionnaireOpensInTheBrowser) {
    const NoBrowser browser;
    backend.CreateAccount(Ada, FirstPassword);
    ReachTitle();
    // The mark appears some time after the title, so it is waited for and not just checked.
    WaitUntil("the mark", [] { return GameScreens::IsShown("Menu/News/New"); });
    GameScreens::Click("Menu/News");
    EXPECT_THAT(GameScreens::Read("Article"), HasSubstr("a server on your own machine"));
    Escape();
    Driver::Play(0.5f, 10);
    EXPECT_FALSE(GameScreens::IsShown("Menu/News/New"));

    OpenLogin();
    Enter(Ada, FirstPassword);
    LeaveFirstBattle();
    GameScreens::Click("Survey Button");
    std::string opened;
    // TakeAddress gives an empty text as long as nothing was opened, so the condition asks again
    // until an address is there and keeps it.
    WaitUntil("the browser", [&] { return !(opened = browser.TakeAddress()).empty(); });
    // Fetching the address shows that the server really answers under it.
    EXPECT_EQ(backend.Send("GET", opened).status, 200);

    browser.Remove();
    GameScreens::Click("Survey Button");
    WaitUntil("the excuse", [] { return Driver::IsActive("The survey could not be opened."); });
    // Without a browser the player reads an excuse, while the log names the command that failed.
    // TakeErrors collects that expected error.
    EXPECT_THAT(TakeErrors(), HasSubstr("xdg-open"));
}

TEST_F(AccountJourneyTest, TheLoginFormOutlastsAServerThatStopsAndStartsAgain) {
    backend.CreateAccount(Ada, FirstPassword);
    ReachTitle();
    // Opening the form once accepts the terms. The single click below then meets no reminder and
    // leads straight to the failed connection.
    OpenLogin();
    Escape();
    Network::SetReachable(false);
    GameScreens::Click("Menu/Log In");
    EXPECT_EQ(TakeToast(), "Login failed: The connection failed. Please try again later.");
    // The empty optional ends the pretence. From here on the network counts as reachable, and the
    // server itself is what is missing.
    Network::SetReachable(std::nullopt);
    OpenLogin();
    backend.Stop();
    SendLogin(Ada, FirstPassword);
    EXPECT_THAT(TakeToast(), HasSubstr("Login failed"));
    TakeErrors();
    // The password is still in its field, so a player can simply try again.
    EXPECT_EQ(Read("LoginPasswordInputField"), FirstPassword);

    backend.Start();
    // Enter works on the form that has stayed open since before the stop.
    Enter(Ada, FirstPassword);
}

TEST_F(AccountJourneyTest, APhoneAccountIsRegisteredAndResetByCodesAndGetsAnAddress) {
    // This comes before the title, so the forms that open later offer both kinds of account.
    AllowPhoneAndEmail();
    ReachTitle();
    OpenLogin();
    Click("GotoPhoneRegisteViewBtn");
    Tick();
    Fill("PhoneNumberInputField", Number);
    EnterCode("SmsInputField", "SendSmsBtn", Number);
    Click("ConfirmSmsBtn");
    EXPECT_EQ(TakeToast(), "The code is right.");
    // Several views have a field of this name. Find returns the one in front, so the right view
    // has to be open by now.
    Fill("PasswordInputField", FirstPassword);
    Fill("ConfirmPasswordInputField", FirstPassword);
    Click("SetPasswordBtn");
    EXPECT_EQ(TakeToast(), "You are registered.");
    EXPECT_EQ(Read("AccountInputField"), Number);

    Click("GotoChangePasswordViewBtn");
    // The second code can be asked for at once, because AskForCode lets the minute between two
    // codes pass.
    EnterCode("SmsInputField", "SendSmsBtn", Number);
    Fill("PasswordInputField", SecondPassword);
    Fill("ConfirmPasswordInputField", SecondPassword);
    Click("ConfirmChangePasswordBtn");
    // ConfirmDialog would click the button, so the dialog is awaited by hand and closed with
    // Escape, which has to lead on just the same.
    WaitUntil("a dialog", [] { return IsShown("window_dialog"); });
    Escape();
    EXPECT_FALSE(IsShown("window_dialog")) << "its button does nothing else";
    EXPECT_EQ(TakeToast(), "Your password was changed.");
    Enter(Number, SecondPassword);
    LeaveFirstBattle();

    OpenSettingsAndClick("Account");
    Click("BtnContent/ChangeEmailBtn");
    Fill("NewEmailInputField", Ada);
    EnterCode("VerificationCodeInputField", "SendVerificationCodeBtn", Ada);
    Fill("PasswordInputField", SecondPassword);
    // The route starts after a slash, so "Content" does not match "BtnContent". The click thus
    // meets the button of the form and not the one that opened it.
    Click("Content/ChangeEmailBtn");
    EXPECT_EQ(ConfirmDialog(), "Your account was changed. Please log in again.");
    WaitForTitle();

    OpenLogin();
    // The address now names the account that the number named before, and the password stays the
    // same.
    Enter(Ada, SecondPassword);
    EXPECT_NE(Game::HomeGameModeBranch::Get(), nullptr) << "it is the same player, whose first battle is over";
}

TEST_F(AccountJourneyTest, AGuestLogsInWithOneClickAndFindsTheirSavesAgain) {
    const GuestDistribution distribution;
    ReachTitle();
    // No form opens for a guest: the click itself logs in, after the terms the first time.
    // OpenLogin would wait for a login button, so the steps are repeated here.
    const auto enter = [&] {
        GameScreens::Click("Menu/Log In");
        if (GameScreens::IsShown("Reminder/Yes")) {
            GameScreens::Click("Reminder/Yes");
            GameScreens::Click("Menu/Log In");
        }
        EXPECT_EQ(TakeToast(), "You are logged in.");
        const auto& state = Quorlimend::Services::Accounts::AccountStateManager::Instance->State;
        secrets.push_back(state.Session.Token);
        // The unique id may be stored, as the guest is to be found again by it, but it may not be
        // logged.
        names.insert(names.end(), {state.UniqueId, std::to_string(state.User.Id)});
        Arrive();
    };
    enter();
    LeaveFirstBattle();
    LogOutInTheSettings();
    // This toast is taken here so that the next one read in `enter` is that of the new login.
    EXPECT_EQ(TakeToast(), "You are logged out.");
    enter();
    EXPECT_NE(Game::HomeGameModeBranch::Get(), nullptr) << "it is the same player, whose first battle is over";
}

TEST_F(AccountJourneyTest, ALoginThatAsksForAPhoneNumberGoesOnOnceThatIsAdded) {
    AllowPhoneAndEmail();
    GetDistro().Profiles->Phone->Required = true;
    backend.CreateAccount(Ada, FirstPassword);
    ReachTitle();
    OpenLogin();
    // SendLogin is used instead of Enter, because the login stops at a dialog before the next
    // scene.
    SendLogin(Ada, FirstPassword);
    TakeToast();
    ConfirmDialog();
    // The player leaves the phone form and then the account view without adding a number, and
    // still gets into the game this time.
    Escape();
    EXPECT_TRUE(IsShown("AccountInformationView"));
    Escape();
    Arrive();
    LeaveFirstBattle();
    LogOutInTheSettings();

    OpenLogin();
    SendLogin(Ada, FirstPassword);
    TakeToast();
    EXPECT_THAT(ConfirmDialog(), HasSubstr("add your phone number"));
    Fill("PhoneNumberInputField", Number);
    EnterCode("SmsInputField", "SendSmsBtn", Number);
    Fill("PasswordInputField", FirstPassword);
    // The title is still there, so the login has waited for the number until now.
    ASSERT_NE(Game::TitleGameModeBranch::Get(), nullptr);
    Click("VerifySmsCodeBtn");
    Arrive();
    EXPECT_FALSE(IsShown("CommonPhoneVerifyView"));
    // Adding the number changes the account, and confirming that dialog leads back to the title.
    ConfirmDialog();
    WaitForTitle();

    OpenLogin();
    Enter(Number, FirstPassword);
}

} // namespace
} // namespace Zorvan::Online
