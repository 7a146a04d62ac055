#pragma once

#include "engine/platform/TimeZone.h"
#include "engine/scene/Time.h"
#include "online/AccountFormsTest.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/views/OstraRealNameUiUtil.h"

namespace Zorvan::Online {

/// The game with its identity check, on Friday 5 June 2026 at 20:15, while minors may play. A route such as
/// "VerifyRealNameView/btn_confirm" names shown nodes on the identity canvas, each somewhere below the one before it.
class IdentityTest : public AccountFormsTest {
protected:
    using Agent = Quorlimend::RealName::EasyRealNameAgent;

    static constexpr const char* Password = "secret123";

    IdentityTest() {
        PromptService::checksIdentity = true;
        SetClock(5, 20, 15);
    }
    ~IdentityTest() override { PromptService::checksIdentity = false; }

    /// Sets the local time on a day of June 2026.
    static void SetClock(int day, int hour, int minute) {
        DateTime::SetUtcNow(TimeZone::ToUtc(DateTime::FromParts({2026, 6, day, hour, minute})));
    }
    /// Plays until the agent has looked at the clock once.
    static void Tick() { Driver::Play(5.25f, 8); }

    /// Returns the node that lies in front, or null.
    static Node* FindView(const std::string& route) {
        Node* node = OstraRealName::UI::OstraRealNameUiUtil::FindRealNameCanvas();
        for (const std::string& name : Split(route, '/')) {
            if (!node) break;
            for (const UiRect* rect : std::exchange(node, nullptr)->GetAllBelow<UiRect>(false))
                if (rect->GetNode().name == name) node = &rect->GetNode();
        }
        return node;
    }
    static Node& WaitFor(const std::string& route) {
        WaitUntil(route, [&] { return FindView(route) != nullptr; });
        Driver::Step();
        return *Ptr(FindView(route));
    }
    static std::string ReadView(const std::string& route) {
        return Ptr(WaitFor(route).GetBelow<AnyLabel>(false))->GetText();
    }
    /// Clicks, and waits for a request that the click has put behind the loading indicator.
    static void PressView(const std::string& route) {
        GameScreens::Click(WaitFor(route));
        WaitUntil("the loading indicator to go", [] { return !FindView("UILoading"); });
    }
    /// Waits for a toast and returns the text of the newest. All toasts are gone afterwards.
    static std::string TakeViewToast() {
        std::string text = ReadView("UITempMsg");
        while (Node* toast = FindView("UITempMsg")) toast->DestroyNow();
        return text;
    }
    static void TypeInto(const std::string& route, const std::string& text) {
        WaitFor(route).Get<InputField>()->SetText("");
        PressView(route);
        Driver::Type(text);
    }

    /// Fills the form in with the number of an identity card, and sends it.
    static void SendIdNumber(const std::string& name, const std::string& number) {
        TypeInto("name/InputField", name);
        TypeInto("id/InputField", number);
        PressView("VerifyRealNameView/btn_confirm");
    }
    static void ChooseBirthday() {
        PressView("Dropdown");
        GameScreens::Click(*WaitFor("List").GetChild(2));
    }
    /// Fills the form in with a date of birth, and sends it.
    static void SendBirthday(const std::string& name, const std::string& date) {
        ChooseBirthday();
        TypeInto("name/InputField", name);
        for (const std::string& part : Split(date, '/')) {
            Driver::PressKey(Key::Tab);
            Driver::Type(part);
        }
        Driver::PressKey(Key::Enter);
    }

    /// Makes the first login of a process, and confirms the greeting of a minor and the guide.
    static void Enter(const std::string& account) {
        ReachTitle();
        LogInOnline(account, Password);
        WaitUntil("the agent", &Agent::IsInit);
        if (FindView("UIWindowDialog/AgreeBtn")) PressView("AgreeBtn");
        PressView("RealNameGuideView/btn_confirm");
        WaitForScene();
    }
    /// Waits until the title has been left and the next scene has loaded, or stands still behind a view.
    static void WaitForScene() {
        WaitUntil("the login to go on",
                  [] { return !Game::TitleGameModeBranch::Get() || Game::TitleGameModeBranch::Get()->IsLeaving(); });
        PlayUntil("the next scene", [] {
            if (Game::TitleGameModeBranch::Get()) return false;
            return OstraRealName::UI::OstraRealNameUiUtil::IsAnyViewOpen() ||
                   !Game::GameHUDLeaf::Get()->canvasPropertyBase->loadingWindow->GetNode().IsActive();
        });
    }
    /// Registers a player who then verifies as a minor, and leaves them in the first battle.
    void EnterAsNewMinor(const std::string& account, const std::string& name, const std::string& number) {
        backend.CreateAccount(account, Password);
        Enter(account);
        SendIdNumber(name, number);
        PressView("UIWindowDialog/DisAgreeBtn");
        PressView("UIWindowDialog/AgreeBtn");
        WaitForDungeon();
    }
    static bool StandsStill() {
        Driver::Step(2);
        return Time::GetScale() == 0;
    }
};

} // namespace Zorvan::Online
