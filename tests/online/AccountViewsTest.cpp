/*
 * Drives the account screens with simulated clicks, keys and typed text, then checks which nodes
 * are shown, what they read, and which toasts and dialogs come up. A test reaches the title and
 * opens a view, either through the login form or by writing a logged-in user straight into the
 * state. The distribution settings, the login state and the static hooks are shared with the
 * screens through references, so a test changes them before it opens the view that should follow
 * them. A second fixture builds on the first and walks through the screens once in each language,
 * checking the labels on the way.
 */
#include "online/AccountFormsTest.h"
#include "service/accounts/screens/AccountDropdown.h"
#include "service/accounts/screens/AccountInformationView.h"
#include "service/accounts/screens/AccountSdkUIFacade.h"
#include "service/accounts/screens/LoginViewBase.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/agents/AgentHub.h"
#include "service/core/QuorlimendServiceCore.h"

namespace Zorvan::Online {
namespace {

namespace Accounts = Quorlimend::Services::Accounts;
namespace Config = DuveRed::Config;
using testing::HasSubstr;

/// The account screens over the title. Logins are put into the state directly, so that the game stays where it is.
class AccountViewsTest : public AccountFormsTest {
protected:
    static Accounts::Sdk::AccountSdkUIFacade& GetFacade() {
        return Accounts::Sdk::AccountSdkUIFacade::GetAccountSdkUIFacade();
    }
    // A reference to the live state, so that what a test writes here is what the screens read when
    // they open.
    static Accounts::SdkState& GetState() { return Accounts::AccountStateManager::Instance->State; }
    // The result of the lookup is dereferenced at once, so the distribution must still have its
    // password grant. Tests that reset GrantTypes do so after their last call of this.
    static Config::PasswordAuthGrantType& GetGrant() {
        return *Config::GrantTypesExtension::GetPasswordAuth(GetDistro().GrantTypes);
    }

    // Stands in for a login: it fills the state and then opens the account view by its button. It
    // overwrites the Id, PlayerId, Email and Phone of the user and leaves the other fields alone,
    // so a test can set those beforehand. The title must have been reached.
    static void ShowAccountOf(const std::string& email, const std::string& phone) {
        GetState().Status = Accounts::LoginStatus::LoggedIn;
        auto& loginBy = GetState().Session.LoginBy;
        // A login type that is already set stays, since the channel case of the button test
        // chooses its own before it comes here.
        if (loginBy == Config::UniversalSdkType::Unknown) loginBy = Config::UniversalSdkType::Email;
        GetState().User.Id = 100000007;
        GetState().User.PlayerId = 42;
        GetState().User.Email = email;
        GetState().User.Phone = phone;
        GetFacade().ClickDataBtn();
        Driver::Step(2);
    }
    /// Returns the names of the shown children of a node, without an ending that they share.
    static std::string ListShown(const std::string& route, const std::string& ending) {
        std::string names;
        // The order is that of the children, so a comparison also checks the order on the screen.
        // With the ending "Btn", a shown ChangeEmailBtn, a hidden BindPhoneBtn and a shown
        // LogOutBtn give "ChangeEmail LogOut".
        for (const Node* child : At(route).GetChildren())
            if (child->IsActive()) names += (names.empty() ? "" : " ") + Replace(child->name, ending, "");
        return names;
    }
    // Presses without releasing, for explanations that show while the pointer is down. The steps
    // let the screen react; the caller ends it with LetGo.
    static void Hold(const std::string& route) {
        Pointer::Press(UiRect::Of(At(route)).GetScreenRect().GetCenter());
        Driver::Step(3);
    }
    // The release is at the origin and needs no route, so it ends the press whichever node was
    // held.
    static void LetGo() { Pointer::Release({0, 0}); }
};

TEST_F(AccountViewsTest, AFormIsNotSentWithoutTheTick) {
    ReachTitle();
    OpenLogin();
    Fill("LoginEmailInputField", "ada@example.org");
    Fill("LoginPasswordInputField", "secret123");
    const UiRect& panel = UiRect::Of(At("EmailLoginRegisteContent"));
    // Copied by value, because the panel is about to be moved and this is the place to which it
    // must return.
    const Vec2 place = panel.GetAnchoredPosition();
    Driver::PressKey(Key::Enter);
    // The second Enter comes while the panel is already displaced. If the movement took the
    // current position for its resting place when it starts again, the panel would end beside its
    // old place and the distance check below would fail.
    Driver::PressKey(Key::Enter);
    EXPECT_NE(panel.GetAnchoredPosition(), place);
    EXPECT_FALSE(IsShown("ui_loading"));
    Driver::Play(2);
    EXPECT_LT(glm::distance(panel.GetAnchoredPosition(), place), 0.001f);
    EXPECT_TRUE(IsShown("Background_Red"));
    Tick();
    EXPECT_FALSE(IsShown("Background_Red"));

    Escape();
    OpenLogin();
    EXPECT_FALSE(At("PrivacyTog").Get<Toggle>()->IsOn()) << "consent is not stored";
    // Sent without the tick once more, so that the reminder is due again when the form is left.
    // The next opening must begin without it.
    Click("LoginBtn");
    Driver::Play(2);
    Escape();
    OpenLogin();
    EXPECT_FALSE(IsShown("Background_Red")) << "the reminder was for the last visit";

    Escape();
    // Without a privacy policy there is nothing to tick, and the missing tick must not hold the
    // form back. The toast about the password shows that the check went on to the fields.
    GetDistro().ShowPrivacyPolicy = Config::PrivacyPolicyKind::None;
    OpenLogin();
    EXPECT_FALSE(IsShown("PrivacyTog"));
    Click("LoginBtn");
    EXPECT_EQ(TakeToast(), "Please enter a password without spaces.");
}

TEST_F(AccountViewsTest, TheFormsCanBeWorkedByKeysAndKeepClicksFromTheTitle) {
    ReachTitle();
    OpenLogin();
    // The login lies over the title, so a click on the title's menu must fail to reach its target.
    // The helper reports that by throwing.
    EXPECT_THROW(GameScreens::Click("Menu/Exit"), std::runtime_error);
    // No field is clicked before the typing: the form itself must put the focus on the address,
    // and Tab must move it on to the password.
    Driver::Step(2);
    Driver::Type("nobody@example.org");
    Press(Key::Tab);
    Driver::Type("secret123");
    // Uncovers the password. The text area is read instead of the field, as it holds what is drawn
    // and not what was entered.
    Click("NotSee");
    EXPECT_EQ(Read("LoginPasswordInputField/Text Area"), "secret123");
    Tick();
    Press(Key::Enter);
    EXPECT_EQ(Read("DialogContent/Content"),
              "There is no such account yet. Register first, or open the link in the e-mail that you got.");
    Press(Key::Enter);
    ASSERT_FALSE(IsShown("window_dialog"));

    // The address typed in the login is carried over to the registration. As it is filled in
    // already, the focus starts on the password, where the next typed text must arrive.
    Click("RegisteViewBtn");
    Driver::Step(2);
    Driver::Type("secret456");
    EXPECT_EQ(Read("RegisteEmailInputField"), "nobody@example.org");
    EXPECT_EQ(Read("RegistePasswordInputField"), "secret456");
    // The first step back returns to the login, which has kept its password; the second closes the
    // window and must leave the stack of views empty.
    Escape();
    EXPECT_EQ(Read("LoginPasswordInputField"), "secret123");
    Escape();
    EXPECT_FALSE(GetFacade().GetAccountisActiveAndEnabled(false));
    EXPECT_TRUE(Accounts::Utils::UI::ViewManager::ShowingViews.empty());

    OpenLogin();
    EXPECT_TRUE(OstraCommon::UI::ViewManager::ShowingViews.empty()) << "the common kit has a stack of its own";
    // Closing the window, unlike going back from the registration, drops the password. It also
    // covers the field again, though it was uncovered on the last visit.
    EXPECT_EQ(Read("LoginPasswordInputField"), "");
    EXPECT_TRUE(At("LoginPasswordInputField").Get<InputField>()->IsPassword());
    Click("RegisteViewBtn");
    EXPECT_EQ(Read("RegisteEmailInputField"), "") << "an account is proposed only once";
}

TEST_F(AccountViewsTest, OnceTheAddressIsThereWhatIsTypedGoesIntoThePassword) {
    ReachTitle();
    OpenLogin();
    Click("RegisteViewBtn");
    Driver::Step(2);
    Driver::Type("ada@example.org");
    // Address, password and confirmation follow one another by Tab, so two rounds fill both
    // password fields with the same text.
    for (int field = 0; field < 2; ++field) {
        Press(Key::Tab);
        Driver::Type("secret123");
    }
    Tick();
    Press(Key::Enter);
    WaitUntil("a dialog", [] { return IsShown("window_dialog"); });
    TakeToast();
    Escape();
    ASSERT_FALSE(IsShown("window_dialog")) << "no page is known that its button could open";
    ASSERT_TRUE(backend.OpenLastLink("ada@example.org"));

    // Typed without a click: the login has taken the address from the registration, so the focus
    // must be on the password. The text lacks the last digit, which makes it a wrong password.
    Driver::Type("secret12");
    EXPECT_EQ(Read("LoginEmailInputField") + " " + Read("LoginPasswordInputField"), "ada@example.org secret12");
    Tick();
    Press(Key::Enter);
    EXPECT_THAT(TakeToast(), HasSubstr("The account or the password is wrong."));
    // After the refusal new typing must replace the old text. If it were appended, the field would
    // read "secret12secret123".
    Driver::Type("secret123");
    EXPECT_EQ(Read("LoginPasswordInputField"), "secret123") << "it replaces the wrong one";
}

TEST_F(AccountViewsTest, TheDistributionDecidesWhichWaysTheLoginOffers) {
    GetGrant().ForceLogin = true;
    GetGrant().AllowRegister->Disabled = true;
    GetDistro().Profiles.reset();
    ReachTitle();
    OpenLogin();
    // Must have no effect while the login is forced. The registration button that is clicked next
    // is still there to be used.
    Escape();
    EXPECT_FALSE(IsShown("ExitBtn") || IsShown("GotoChangePasswordBtn"));
    Click("RegisteViewBtn");
    EXPECT_EQ(TakeToast(), "Registration is closed for now.");
    // A warning from the distribution takes the place of the built-in text, which was shown while
    // none was set.
    GetGrant().AllowRegister->DisabledWarning = "Come back in spring.";
    Click("RegisteViewBtn");
    EXPECT_EQ(TakeToast(), "Come back in spring.");
    // No rule at all counts as permission, so the registration now opens.
    GetGrant().AllowRegister.reset();
    Click("RegisteViewBtn");
    EXPECT_TRUE(IsShown("RegisteView"));
    Click("ExitBtn");
    EXPECT_TRUE(IsShown("LoginView") && !IsShown("ExitBtn")) << "the way back, but none out of the login";

    // With no grants left, neither the corner buttons nor a direct request for the password login
    // may bring up the account window. GetGrant can't be used from here on.
    GetDistro().GrantTypes.reset();
    GetFacade().ShowRightBottom();
    GetFacade().ShowPasswordLoginUI();
    EXPECT_FALSE(GetFacade().GetAccountisActiveAndEnabled(false));
}

TEST_F(AccountViewsTest, UsedAccountsAreOfferedLatestFirstAlsoAfterARestart) {
    ReachTitle();
    // The second "b" moves the entry to the front and adds no duplicate: a, then b a, c b a, d c b
    // a, and at last b d c a.
    for (const char* name : {"a", "b", "c", "d", "b"}) GetFacade().AddUsedAccount(Concat(name, "@example.org"));
    Restart();
    ReachTitle();
    OpenLogin();
    EXPECT_EQ(Read("LoginEmailInputField"), "b@example.org");
    Driver::Step(2);
    Driver::Type("secret123");
    EXPECT_EQ(Read("LoginPasswordInputField"), "secret123");
    Click("Arrow");
    EXPECT_EQ(ListShown("List/Viewport/Content", "@example.org"), "b d c a");
    EXPECT_EQ(UiRect::Of(At("List")).GetSize().y, 150);
    EXPECT_FALSE(IsShown("d@example.org/Button"));
    Click("d@example.org");
    EXPECT_EQ(Read("LoginEmailInputField"), "d@example.org");
    // Choosing an account must clear the password of the one before and focus the field. Otherwise
    // it would now read "secret123secret456".
    Driver::Type("secret456");
    EXPECT_EQ(Read("LoginPasswordInputField"), "secret456") << "another account has another password";

    // This text matches no entry, so opening the list puts back the account that was chosen last.
    // An address that is in the list, as in the next round, is kept.
    Fill("LoginEmailInputField", "typed");
    Click("Arrow");
    EXPECT_EQ(Read("LoginEmailInputField"), "d@example.org") << "the account that the list shows";
    Click("d@example.org");
    Fill("LoginEmailInputField", "a@example.org");
    Click("Arrow");
    EXPECT_EQ(Read("LoginEmailInputField"), "a@example.org") << "an address of the list stays";
    Click("d@example.org");
    // Moves the entry to the front, so the order is now d b c a. The choice must still point to
    // the same account although its position changed.
    GetFacade().AddUsedAccount("d@example.org"); // as a login does
    Click("Arrow");
    EXPECT_EQ(Read("LoginEmailInputField"), "d@example.org") << "the list now begins with the account";

    // Choosing an entry does not count as using it. After the window is opened again the form must
    // propose d, the latest used, and not c.
    Click("c@example.org");
    Escape();
    OpenLogin();
    EXPECT_EQ(Read("LoginEmailInputField"), "d@example.org");
    Click("Arrow");
    EXPECT_EQ(Read("LoginEmailInputField"), "d@example.org") << "not the one that was chosen last time";

    // Calls the remove component of the entry directly. The list closes and opens again by itself
    // with the remaining entries, which is why the test first sees it hidden and then waits for
    // it.
    Ptr(At("List/Viewport/Content/d@example.org").GetBelow<Accounts::Sdk::UI::DropDownItemRemove>())
        ->RemoveDropDownItem();
    Driver::Step(2);
    EXPECT_FALSE(IsShown("List"));
    WaitUntil("the list to open again", [] { return IsShown("List"); });
    EXPECT_EQ(ListShown("List/Viewport/Content", "@example.org"), "b c a");
    // Three entries are shown, yet the cache still counts four: taking an account off the list
    // does not shrink what is stored.
    EXPECT_THAT(Accounts::AccountStateManager::Instance->Core->Cache.GetUsedAccounts(), testing::SizeIs(4));
}

TEST_F(AccountViewsTest, TheAccountViewOffersWhatTheDistributionAllows) {
    using enum Config::PasswordAuthAccountType;
    // Makes a preparation that forbids changing one profile field. The settings are looked up when
    // it runs and not when the table is built, so it changes the settings restored for its own
    // case. The member pointer is captured by value because the parameter is gone by then.
    const auto setNever = [](std::optional<Config::ProfileField> Config::Profiles::*field) {
        return [field] { (*GetDistro().Profiles.*field)->Editable = Config::EditableKind::Never; };
    };
    // Offers both links in the grants and in the profile. That alone gives no link button, as the
    // case that uses nothing else shows.
    const auto offerLinks = [] {
        for (const char* type : {"Google", "Apple"})
            GetDistro().GrantTypes->push_back(std::make_shared<Config::NativeAuthGrantType>(type));
        GetDistro().Profiles->Google = GetDistro().Profiles->Apple = Config::ProfileField{Config::EditableKind::Always};
    };
    // Logs in through a channel, where ChannelAllowed decides on the buttons: the phone stays,
    // while e-mail and logout go. Its case must stay the last one, since the loop restores neither
    // the agent's setup nor the session's login type.
    const auto useChannel = [] {
        auto config = Config::AccountAgentConfig::Empty();
        config->universalType = GetState().Session.LoginBy = Config::UniversalSdkType::Channel13;
        DuveRed::Agent::AgentHub::GetInstance().GetAccount().Setup(config);
        GetDistro().Profiles->Phone->ChannelAllowed = true;
        GetDistro().Profiles->Email->ChannelAllowed = GetDistro().Profiles->LogOut->ChannelAllowed = false;
    };
    const struct {
        Config::PasswordAuthAccountType registers;
        // Empty stands for a user without a number. Where the phone is offered, that turns
        // ChangePhone into BindPhone.
        const char* phone;
        std::function<void()> prepare;
        // Names of the expected buttons in screen order, without their ending "Btn".
        const char* buttons;
    } cases[] = {
        {Email, "", [] {}, "ChangeEmail ChangePassword LogOut"},
        {Email, "", [] { GetState().User.IsEmailValidated = true; }, "ChangePassword LogOut"},
        {Phone, "", [] {}, "ChangePassword BindPhone LogOut"},
        {Phone, "13800000001", [] {}, "ChangePassword ChangePhone LogOut"},
        {PhoneAndEmail, "13800000001", [] {}, "ChangeEmail ChangePassword ChangePhone LogOut"},
        {PhoneAndEmail, "", setNever(&Config::Profiles::Phone), "ChangeEmail ChangePassword LogOut"},
        {PhoneAndEmail, "", setNever(&Config::Profiles::Email), "ChangePassword BindPhone LogOut"},
        {Email, "", setNever(&Config::Profiles::LogOut), "ChangeEmail ChangePassword"},
        {PhoneAndEmail, "", [] { GetDistro().Profiles.reset(); }, "ChangePassword LogOut"},
        {Email, "", offerLinks, "ChangeEmail ChangePassword LogOut"},
        {Email, "",
         [&] {
             offerLinks();
             // With this hook answering true the links are offered. Apple is linked already by its
             // Sub below, so BindGoogle is the one that remains.
             Accounts::SdkEvents::OnGetLegencyAvailable = [] { return true; };
             GetState().User.Apple.emplace().Sub = "linked";
         },
         "ChangeEmail ChangePassword BindGoogle LogOut"},
        {Email, "", useChannel, "ChangePassword BindPhone"},
    };
    ReachTitle();
    // Taken by value, so that each case starts from the settings as they were when the title was
    // reached.
    const Config::DistroInfo shipped = GetDistro();
    for (const auto& c : cases) {
        GetDistro() = shipped;
        // Also clears what ShowAccountOf does not touch, such as the validated e-mail or the Apple
        // link of an earlier case.
        GetState().User = {};
        // Set anew for each case and not left to the restored settings: the list of grants holds
        // pointers, so a copy of it shares the grants themselves.
        GetGrant().AllowRegister->AccountType = c.registers;
        // Runs after the resets, which would undo it, and before the view is opened, which has to
        // see it.
        c.prepare();
        ShowAccountOf("ada@example.org", c.phone);
        EXPECT_EQ(ListShown("BtnContent", "Btn"), c.buttons) << "case " << &c - cases;
        // The hook is static and would otherwise still answer in the cases and tests that follow.
        Accounts::SdkEvents::OnGetLegencyAvailable = nullptr;
        Escape();
    }

    // Without a user the view still opens, but has just an explanation and the device to show.
    // This also drops the channel login of the last case.
    GetState() = {};
    GameScreens::Click("Own Account");
    EXPECT_EQ(ListShown("EmailLoginRegisteContent", "Content"), "Explain DeviceId");
    EXPECT_FALSE(IsShown("BtnContent"));
}

TEST_F(AccountViewsTest, TheHostMayRespellWhatTheAccountViewShows) {
    auto& respell = Accounts::Sdk::UI::AccountInformationView::FixDataString;
    // The empty answer for "42", the player id that ShowAccountOf sets, checks that the original
    // value is shown when the host gives none.
    respell = [](auto, const std::string& value) { return value == "42" ? "" : "<b>" + value + "</b>"; };
    ReachTitle();
    ShowAccountOf("ada@example.org", "");
    // Cleared before the checks, as the hook is static and would outlive this test.
    respell = nullptr;
    EXPECT_EQ(Read("EmailInputField"), "<b>ada@example.org</b>");
    EXPECT_TRUE(At("EmailInputField").Get<InputField>()->GetLabel()->ReadsTags());
    EXPECT_EQ(Read("PlayerIdInputField"), "42");
}

TEST_F(AccountViewsTest, TheChangeViewsShowTheUserWhoIsLoggedInNow) {
    AllowPhoneAndEmail();
    ReachTitle();
    const struct {
        const char *email, *phone, *account;
    } users[] = {
        {"", "13800000001", "13800000001"},
        {"ada@example.org", "", "ada@example.org"},
        {"bo@example.org", "13800000002", "13800000002"},
    };
    // The users follow one another in the same window, so a view that kept the text of an earlier
    // user would be noticed. The third has both an address and a number, and there the number is
    // the account.
    for (const auto& user : users) {
        SCOPED_TRACE(user.account);
        ShowAccountOf(user.email, user.phone);
        Click("BtnContent/ChangePasswordBtn");
        EXPECT_EQ(Read("AccountInputField"), user.account);
        EXPECT_TRUE(At("AccountInputField").Get<InputField>()->isReadOnly);
        // The code by SMS belongs to the reset by phone, so its fields appear just for users with
        // a number.
        EXPECT_EQ(IsShown("SendSmsContent"), *user.phone != 0);
        Escape();

        Click("BtnContent/ChangeEmailBtn");
        ASSERT_EQ(IsShown("EmailInputField"), *user.email != 0);
        if (*user.email) {
            EXPECT_EQ(Read("EmailInputField"), user.email);
        }
        Escape();
        EXPECT_TRUE(IsShown("AccountInformationView"));
    }

    // The user is still the third one, who has both. With logins limited to e-mail, the view must
    // pass over the number and take the address.
    GetGrant().AllowLogin = Config::PasswordAuthAccountType::Email;
    Click("BtnContent/ChangePasswordBtn");
    EXPECT_EQ(Read("AccountInputField"), "bo@example.org") << "a number that cannot log in cannot reset a password";
}

TEST_F(AccountViewsTest, AfterAFailedRegistrationThePasswordViewStillLeadsBackToTheLogin) {
    ReachTitle();
    OpenLogin();
    // Puts the state where a failed registration leaves it. The way back must not take this status
    // for a login and lead to the account view.
    GetState().Status = Accounts::LoginStatus::Registing;
    Click("GotoChangePasswordBtn");
    Escape();
    EXPECT_TRUE(IsShown("LoginBtn"));
    EXPECT_FALSE(IsShown("AccountInformationView"));
}

TEST_F(AccountViewsTest, TheVerificationViewServesEachOpeningOnce) {
    AllowPhoneAndEmail();
    ReachTitle();
    ShowAccountOf("ada@example.org", "");
    int closings = 0;
    // Opens the view itself and hands it an action for its closing. The count shows at the end
    // whether a later opening ran that action again.
    Accounts::Utils::CloudSaveUiUtil::OnOpenBindPhoneViewAction([&] { ++closings; });
    // Both fields cut off what is too long: 14 digits become 11 here, and 8 become 6 in the code.
    Fill("PhoneNumberInputField", "13800000001234");
    Fill("SmsInputField", "12345678");
    EXPECT_EQ(Read("PhoneNumberInputField") + " " + Read("SmsInputField"), "13800000001 123456");
    GetState().View.LastLoginAccount = "13800000001";
    Click("SendSmsBtn");
    EXPECT_EQ(TakeToast(), "That is your current phone number.");

    Escape();
    // This time the view is opened by its button and without an action. It must start with an
    // empty number, and its closing must leave the count at 1.
    Click("BindPhoneBtn");
    EXPECT_EQ(Read("PhoneNumberInputField"), "");
    Click("VerifySmsCodeBtn");
    EXPECT_EQ(GetCanvas().GetChildCount(), 2) << "the login window, and the toast of a single flow";
    Escape();
    EXPECT_EQ(closings, 1);
}

TEST_F(AccountViewsTest, AReplyThatComesAfterItsViewWasClosedOrDestroyedChangesNothing) {
    AllowPhoneAndEmail();
    ReachTitle();
    OpenLogin();
    Click("GotoPhoneRegisteViewBtn");
    Tick();
    Fill("PhoneNumberInputField", "13800000001");
    const std::string code = AskForCode("SendSmsBtn", "13800000001");
    Fill("SmsInputField", code);
    // Button and back key are worked directly with nothing in between, so the view is closed
    // before the reply is dealt with. The toast may still come, but the login must stay in front.
    At("ConfirmSmsBtn").Get<Button>()->Click();
    Keyboard::PressBack();
    EXPECT_EQ(TakeToast(), "The code is right.");
    EXPECT_TRUE(IsShown("AccountLoginView"));

    Click("GotoPhoneRegisteViewBtn");
    Tick();
    Fill("PhoneNumberInputField", "13800000001");
    Fill("SmsInputField", code);
    At("ConfirmSmsBtn").Get<Button>()->Click();
    // Goes further than closing: the whole window is gone when the reply arrives, so the reply
    // must not touch its nodes.
    GetFacade().GetNode().DestroyNow();
    TakeToast();

    // The countdown goes by the wall clock in a login window that is made anew.
    AdvanceClock(20);
    GetFacade().OpenPhoneRegisteView();
    Driver::Play(1.2f, 10);
    // Admits 0 to 49 and not one exact number, because time also passes while the test runs.
    EXPECT_THAT(Read("SendSmsBtn"), testing::MatchesRegex("Again in [1-4]?[0-9] s"));
}

TEST_F(AccountViewsTest, TheLoadingWindowGoesByItsLastTimeAndADialogLeavesOutUnlabeledButtons) {
    using Accounts::Utils::UI::UiUtil;
    ReachTitle();
    UiUtil::ShowLoadingWindow(&GetCanvas(), 1);
    // The negative time lifts the limit of the call before, so the window is still there after
    // three times as long.
    UiUtil::ShowLoadingWindow(&GetCanvas(), -1);
    Driver::Play(3, 10);
    EXPECT_TRUE(IsShown("ui_loading"));
    // Now the other way round: the shorter time comes last and must win over the 10.
    UiUtil::ShowLoadingWindow(&GetCanvas(), 10);
    UiUtil::ShowLoadingWindow(&GetCanvas(), 1);
    Driver::Play(1.3f, 10);
    EXPECT_FALSE(IsShown("ui_loading"));

    // The second button has an empty label and is left out, so the dialog offers a single answer.
    UiUtil::ShowDialogWindow(&GetCanvas(), "Title", "Text", {"Go", nullptr}, {"", nullptr});
    EXPECT_EQ(ListShown("Btns", "Btn"), "Agree");
    EXPECT_EQ(Read("AgreeBtn"), "Go");
}

/// Visits everything that the account screens can show, in English and in Chinese.
class AccountTourTest : public AccountViewsTest, public testing::WithParamInterface<bool> {
protected:
    // Set in the constructor, so that the language is chosen before the test body opens a screen.
    // True stands for English.
    AccountTourTest() { Runtime::CultureText::SetEnglish(GetParam()); }

    /// Checks that every label holds a text of the right language, and that none runs out of its place.
    static void Inspect(const std::string& name) {
        static const Pattern chinese(R"(\p{Han})");
        Driver::Play(0.4f, 10);
        for (const AnyLabel* label : GetCanvas().GetAllBelow<AnyLabel>(false)) {
            const std::string path = label->GetNode().GetPath();
            // Disabled labels are not seen, and the text of an input field is the user's own: it
            // may be empty and has no language.
            if (!label->IsEnabled() || path.ends_with("Text Area/Text")) continue;
            const std::string& text = label->GetText();
            EXPECT_NE(text, "") << name << ": " << path;
            // Leaves out addresses and short texts such as "42". The size counts bytes, and a
            // Chinese character takes three in UTF-8, so even a single one is checked as words.
            const bool isWords = text.size() > 2 && text.find('@') == text.npos;
            // English must have no Chinese character and Chinese at least one, which makes the
            // match differ from the parameter in both languages.
            EXPECT_TRUE(!isWords || chinese.IsMatch(text) != GetParam()) << name << ": " << text;
        }
        GameScreens::Inspect("account-" + name);
    }
    static void InspectToast(const std::string& name) {
        WaitUntil("a toast", [] { return IsShown("temp_message"); });
        Inspect(name);
        // Taken away after the inspection, so that the next wait for a toast does not find this
        // one.
        TakeToast();
    }
    static void InspectDialog(const std::string& name, const std::string& answer = "AgreeBtn") {
        WaitUntil("a dialog", [] { return IsShown("window_dialog"); });
        Inspect(name);
        Click(answer);
        // The answer may itself bring a toast, which would otherwise show up in the next screen
        // that is inspected.
        if (IsShown("temp_message")) TakeToast();
    }
};

TEST_P(AccountTourTest, TheScreensForAnEmailAddress) {
    // The banned account needs its right password to reach the dialog about the ban. With a wrong
    // one, further down, it gets the same toast as others.
    backend.Ban(backend.CreateAccount("cheat@example.org", "secret123"), "");
    ReachTitle();
    OpenLogin();
    Inspect("email-login");
    Click("LoginBtn");
    Driver::Play(1.5f, 10);
    Inspect("email-login-untick");
    SendLogin("ada@example.org", "secret123");
    InspectDialog("unknown");
    SendLogin("cheat@example.org", "secret123");
    InspectDialog("banned");
    SendLogin("cheat@example.org", "wrong1234");
    InspectToast("wrong-password");

    Click("RegisteViewBtn");
    Hold("infoBtn");
    Inspect("email-register");
    LetGo();
    Tick();
    Fill("RegistePasswordInputField", "short");
    Click("RegisteBtn");
    InspectToast("weak-password");
    Fill("RegistePasswordInputField", "secret123");
    // Differs from the password in its last digit alone. Both fields must be marked, and the marks
    // must go away by themselves.
    Fill("RegisteConfirmPasswordInputField", "secret124");
    Click("NotSee");
    Click("RegisteBtn");
    EXPECT_TRUE(IsShown("RegistePasswordInputField/DiffImage") &&
                IsShown("RegisteConfirmPasswordInputField/DiffImage"));
    InspectToast("passwords-differ");
    Driver::Play(2, 10);
    EXPECT_FALSE(IsShown("DiffImage"));
    Fill("RegisteConfirmPasswordInputField", "secret123");
    Click("RegisteBtn");
    InspectDialog("mail-sent");
    // Confirms the registration, so that the account exists when its password is reset further
    // down.
    ASSERT_TRUE(backend.OpenLastLink("ada@example.org"));

    // The last one added comes first, so ada heads the list.
    for (const char* account : {"bo@example.org", "ada@example.org"}) GetFacade().AddUsedAccount(account);
    Click("Arrow");
    Inspect("used-accounts");
    Click("ada@example.org");
    Click("GotoChangePasswordBtn");
    Inspect("reset-by-email");
    Fill("PasswordInputField", "secret456");
    Fill("ConfirmPasswordInputField", "secret456");
    Click("ConfirmChangePasswordBtn");
    InspectDialog("reset-mail-sent");

    Accounts::Utils::UI::UiUtil::ShowLoadingWindow(&GetCanvas(), 1);
    Inspect("loading");
    WaitForAnswer();
    Escape();

    GetDistro().AdditionalRules.reset();
    GetFacade().ShowRightBottom();
    Inspect("corner-buttons");
    Click("LoginWindow/CloudSaveInfoBtn");
    Inspect("saves");
    Escape();
    Click("AccountInformationBtn");
    Inspect("nobody");

    GetDistro().GrantTypes.reset();
    // With the grants gone and the window destroyed, the button for the saves has to work from a
    // window made anew.
    GetFacade().GetNode().DestroyNow();
    GetFacade().ClickInfoBtn();
    Inspect("saves-of-a-channel");
}

TEST_P(AccountTourTest, TheScreensForAPhoneNumber) {
    AllowPhoneAndEmail();
    ReachTitle();
    OpenLogin();
    Inspect("login");
    Click("GotoPhoneRegisteViewBtn");
    Inspect("phone-register");
    Tick();
    Fill("PhoneNumberInputField", "13800000001");
    Click("SendSmsBtn");
    // Declined, to see the question without sending anything. AskForCode then goes through the
    // request for the real code.
    InspectDialog("confirm-number", "DisAgreeBtn");
    Fill("SmsInputField", AskForCode("SendSmsBtn", "13800000001"));
    Inspect("phone-register-code");
    Click("ConfirmSmsBtn");
    InspectToast("phone-register-password");
    Fill("PasswordInputField", "secret123");
    Fill("ConfirmPasswordInputField", "secret123");
    Click("SetPasswordBtn");
    InspectToast("registered");

    Click("GotoChangePasswordViewBtn");
    Fill("SmsInputField", AskForCode("SendSmsBtn", "13800000001"));
    Fill("PasswordInputField", "secret456");
    Fill("ConfirmPasswordInputField", "secret456");
    Inspect("reset-by-phone");
    Click("ConfirmChangePasswordBtn");
    InspectDialog("password-changed");
    Escape();

    ShowAccountOf("ada@example.org", "");
    Click("BindPhoneBtn");
    Inspect("bind-phone");
    Escape();
    Click("BtnContent/ChangeEmailBtn");
    Inspect("change-email");
    Escape();
    Escape();

    // The hook and the store's user id give the account view more to show. Both are set before it
    // opens, and the hook is cleared again right afterwards.
    Accounts::SdkEvents::OnGetLocalDataId = [] { return "save-17"; };
    GetState().User.NativeUserInfo.emplace().Id = "store-4711";
    ShowAccountOf("ada@example.org", "13800000001");
    Accounts::SdkEvents::OnGetLocalDataId = nullptr;
    // The explanation is there while the pointer is down and must vanish with LetGo.
    Hold("EmailInputField/InfoBtn");
    Inspect("account");
    EXPECT_TRUE(IsShown("Explain"));
    LetGo();
    EXPECT_FALSE(IsShown("Explain"));
    Click("ChangePhoneBtn");
    Inspect("change-phone");
    Escape();
    Click("LogOutBtn");
    // Declining must keep the user logged in, with the account view still open.
    InspectDialog("log-out", "DisAgreeBtn");
    EXPECT_TRUE(IsShown("AccountInformationView"));
}

// Bool() yields false and true, so each tour runs twice, and the names tell the two languages
// apart in the results.
INSTANTIATE_TEST_SUITE_P(, AccountTourTest, testing::Bool(),
                         [](const auto& language) { return language.param ? "English" : "Chinese"; });

} // namespace
} // namespace Zorvan::Online
