/*
 * Walks through the privacy and identity screens in one long pass per language and inspects each
 * with Look. The order of steps matters, since each screen is reached from the one before and
 * toasts are cleared on the way. Server rules, a planted record, a replaced time source and clock
 * changes bring up views that ordinary play would rarely show. The debug panel is drawn only when
 * a folder for pictures is given.
 */
#include "engine/core/Text.h"
#include "engine/debug/DebugGui.h"
#include "engine/ui/DropDown.h"
#include "online/IdentityTest.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/views/CommonAdditionTips.h"
#include "service/realname/views/RealNameDebug.h"
#include "service/realname/views/VisitorConfirmView.h"
#include "service/ui/adapt/LoadingManager.h"

namespace Zorvan::Online {
namespace {

using Quorlimend::RealName::RealNameConfig;

/// Goes through every screen of the privacy and identity modules, in English and in Chinese.
class IdentityLooksTest : public IdentityTest, public testing::WithParamInterface<bool> {
protected:
    // The language is set before any test loads the title, so every screen is built in it.
    IdentityLooksTest() { Runtime::CultureText::SetEnglish(GetParam()); }

    /// Checks that every text fits its place, and that an English screen holds no Chinese. Toasts go once they were
    /// seen.
    static void Look(const std::string& name) {
        static const Pattern chinese(R"(\p{Han})");
        Driver::Play(0.4f, 10);
        for (const AnyLabel* label : Scenes::FindAll<AnyLabel>()) {
            // Text inside input fields is exempt, because the test types a Chinese name on the
            // English screens too.
            const bool isTyped = label->GetNode().GetAbove<InputField>() != nullptr;
            EXPECT_FALSE(GetParam() && !isTyped && chinese.IsMatch(label->GetText())) << name << label->GetText();
        }
        GameScreens::Inspect("identity-" + name);
        if (FindView("UITempMsg")) TakeViewToast();
    }
    static void LookAtDebugPanel() {
        // Without this variable the panel is skipped. With "/tmp/p" the English picture becomes
        // "/tmp/p/en-1280-identity-debug.png".
        const char* folder = std::getenv("ZORVAN_PICTURES");
        if (!folder) return;
        RealNameConfig::GetConfig().OpenDebugWindow = true;
        OstraRealName::Example::RealNameDebug::GetInst()->isShowDebug = true;
        for (int pass = 0; pass < 3; ++pass) {
            GameScreens::Inspect("identity-debug");
            DebugGui::Draw();
        }
        Window::SavePicture(Concat(folder, GetParam() ? "/en" : "/zh", "-1280-identity-debug.png"));
        DebugGui::Close();
    }
};

TEST_P(IdentityLooksTest, ThePrivacyWindowsFit) {
    ReachTitle();
    OpenLogin();
    Quorlimend::ScreenAdapt::LoadingManager::GetInstance()->Show(nullptr);
    Look("spinner");
    Quorlimend::ScreenAdapt::LoadingManager::GetInstance()->Hide();
    Click("PrivacyTog/Button");
    WaitUntil("the agreements", [] { return Driver::IsActive("Content/item"); });
    Look("agreements");
    EXPECT_TRUE(Driver::IsActive(GetParam() ? "Terms of Use and Privacy Policy" : "《用户协议》和《隐私政策》"));
    Driver::Tap("Content/item");
    Look("consent");
    Driver::PressBack();
    Driver::Tap("item(Clone)");
    Look("page");
    Driver::PressBack();
    Driver::PressBack();
    // The agreements were loaded while the server ran. Now the same button has to show the excuse
    // instead.
    backend.Stop();
    Click("PrivacyTog/Button");
    WaitUntil("the excuse", [] { return Driver::IsActive("CommonPopWindow(Clone)"); });
    Look("no-agreements");
}

TEST_P(IdentityLooksTest, TheIdentityViewsFit) {
    // The rules must be set before the login fetches them. The wait below watches
    // CanClearCacheByInfoView to know that they have arrived.
    backend.SetRule("SupportIdentifyType", "25");
    backend.SetRule("CanClearCacheByInfoView", "true");
    backend.CreateAccount("bo@example.org", Password);
    ReachTitle();
    LogInOnline("bo@example.org", Password);
    WaitUntil("the rules", [] { return Agent::IsInit() && RealNameConfig::GetConfig().CanClearCacheByInfoView; });
    Look("guide");
    PressView("RealNameGuideView/btn_confirm");
    WaitForScene();
    PressView("Dropdown");
    Look("form");
    GameScreens::Click(*WaitFor("List").GetChild(3));
    Look("form-overseas");
    // 30 February does not exist, so the form stays open and serves the next cases.
    SendBirthday("Bo", "2012/2/30");
    Look("form-birthday");
    // Returns to the first kind of document, since SendIdNumber fills the field for an ID card
    // number.
    WaitFor("Dropdown").Get<DropDown>()->SetValue(0);
    SendIdNumber("Bo", "1");
    Look("form-latin-name");
    SendIdNumber("上官试乙", LocalBackend::MakeIdNumber("20120601"));
    Look("minor-warning");
    PressView("UIWindowDialog/DisAgreeBtn");
    Look("minor-greeting");
    PressView("UIWindowDialog/AgreeBtn");
    WaitForDungeon();
    Tick();
    SetClock(5, 20, 50);
    Tick();
    Look("reminder");

    SkipTutorials();
    QuitDungeon();
    Look("home");
    PressView("RealNameInfoBtn");
    Look("status");
    // The dialog for clearing records answers to a long press, so the pointer is held for 10.5
    // seconds instead of clicked.
    Pointer::Press(UiRect::Of(WaitFor("AdditionInfoView/desc")).GetScreenRect().GetCenter());
    Driver::Play(10.5f, 4);
    Pointer::Release({0, 0});
    Look("clear-records");
    PressView("UIWindowDialog/DisAgreeBtn");
    PressView("AdditionInfoView/btn_group/btn");
    Look("form-change");
    // Plants a check that is still pending as of now, so that sending the number again shows the
    // pending view.
    Quorlimend::RealName::PlayerBirthNameData::GetData()->PendingData = {
        true, 0, Quorlimend::RealName::RealNameSundry::GetUnixNow()};
    SendIdNumber("上官试乙", LocalBackend::MakeIdNumber("20120601"));
    Look("pending");
    PressView("UIWindowDialog/AgreeBtn");
    Look("pending-over");
    GameScreens::Click("Hero Button");
    Look("hero-screen");
    Driver::PressBack();

    OstraRealName::UI::VisitorConfirmView::ShowWindow();
    Look("visitor");
    Driver::PressBack();
    Quorlimend::RealName::RealNameSundry::SetUseStricMode(true);
    // The replacement returns a finished task, so the Wait below cannot block on a server. Strict
    // mode is on only while the retry view is brought up.
    Agent::GetServerTimeFix = [] {
        return Task<Quorlimend::RealName::ServerTime>::FromResult(Quorlimend::RealName::ServerTime{{}, 5});
    };
    Agent::GetServerTime("Internal").Wait();
    Look("retry");
    Quorlimend::RealName::RealNameSundry::SetUseStricMode(false);
    PressView("btn_quit");
    Agent::CanPurchase(60, true);
    Look("purchase-limit");
    PressView("CommonAdditionTips/btn_confirm");
    SetClock(5, 21, 0);
    Tick();
    Look("play-limit");
    // The back key does not close this prompt and its buttons would leave the scene, so the view
    // is hidden by code.
    WaitFor("CommonAdditionTips").Get<OstraRealName::UI::CommonAdditionTips>()->HideView();
    // The player, born in June 2012, is 14 and thus below the rating of 16.
    RealNameConfig::GetConfig().AgeOfCADPA = 16;
    Agent::CheckCADPALimit({}, true);
    Look("age-rating");
    PressView("UIWindowDialog/AgreeBtn");
    // The clock stood at 21:00, so this goes back two hours, which the agent must notice while
    // playing on.
    SetClock(5, 19, 0);
    PlayUntil("the warning", [] { return FindView("UITempMsg") != nullptr; });
    Look("clock-set-back");
    LookAtDebugPanel();
}

// Bool runs each test twice, with false for Chinese and true for English.
INSTANTIATE_TEST_SUITE_P(Languages, IdentityLooksTest, testing::Bool());

} // namespace
} // namespace Zorvan::Online
