#pragma once

#include <gmock/gmock.h>

#include "engine/ui/InputField.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Toggle.h"
#include "game/home/HomeTest.h"
#include "online/OnlineTest.h"

namespace Zorvan::Online {

/// Works the account screens with mouse and keyboard. A route such as "LoginView/LoginBtn" is the end of the path of a
/// node that is shown on the accounts' canvas.
class AccountFormsTest : public OnlineTest {
protected:
    /// Works the game's own screens.
    struct GameScreens : Game::HomeTest {
        using HomeTest::At;
        using HomeTest::Click;
        using HomeTest::Inspect;
        using HomeTest::IsShown;
        using HomeTest::Read;
    };

    static Node& GetCanvas() { return *Ptr(Scenes::FindByName("AccountsCanvas")); }
    /// Returns the node that lies in front, or null.
    static Node* Find(const std::string& route) {
        Node* found = nullptr;
        for (const UiRect* rect : GetCanvas().GetAllBelow<UiRect>(false))
            if (rect->GetNode().GetPath().ends_with("/" + route)) found = &rect->GetNode();
        return found;
    }
    static Node& At(const std::string& route) {
        if (Node* node = Find(route)) return *node;
        throw std::runtime_error(route + " is not shown");
    }
    static bool IsShown(const std::string& route) { return Find(route) != nullptr; }
    static std::string Read(const std::string& route) {
        const Node& node = At(route);
        const auto* field = node.Get<InputField>();
        return field ? field->GetText() : Ptr(node.GetBelow<AnyLabel>(false))->GetText();
    }

    /// Clicks, and waits for a request that the click has put behind the loading window.
    static void Click(const std::string& route) {
        GameScreens::Click(At(route));
        WaitForAnswer();
    }
    static void Press(Key key) {
        Driver::PressKey(key);
        WaitForAnswer();
    }
    static void Escape() {
        Driver::PressBack();
        Driver::Step(2);
    }
    static void WaitForAnswer() {
        WaitUntil("the loading window to go", [] { return !IsShown("ui_loading"); });
        Driver::Step(2);
    }
    /// Replaces what a field holds.
    static void Fill(const std::string& route, const std::string& text) {
        Node& field = At(route);
        field.Get<InputField>()->SetText("");
        GameScreens::Click(field, 0.2f);
        Driver::Type(text);
    }
    static void Tick() {
        if (!At("PrivacyTog").Get<Toggle>()->IsOn()) Click("PrivacyTog/Box");
    }

    /// Waits for a toast and returns the text of the newest. All toasts are gone afterwards.
    static std::string TakeToast() {
        WaitUntil("a toast", [] { return IsShown("temp_message"); });
        std::string text = Read("temp_message");
        while (Node* toast = GetCanvas().FindChild("temp_message")) toast->Destroy();
        return text;
    }
    /// Waits for a dialog, confirms it and returns its text.
    static std::string ConfirmDialog() {
        WaitUntil("a dialog", [] { return IsShown("window_dialog"); });
        std::string text = Read("DialogContent/Content");
        Click("AgreeBtn");
        return text;
    }

    /// Opens the login form from the title, whose terms are accepted first if they have not been.
    static void OpenLogin() {
        GameScreens::Click("Menu/Log In");
        if (GameScreens::IsShown("Reminder/Yes")) {
            GameScreens::Click("Reminder/Yes");
            GameScreens::Click("Menu/Log In");
        }
        WaitUntil("the login", [] { return IsShown("LoginBtn"); });
    }
    /// Sends whichever of the two login forms is open.
    static void SendLogin(const std::string& account, const std::string& password) {
        AdvanceClock(10);
        const bool isEmailOnly = IsShown("LoginEmailInputField");
        Fill(isEmailOnly ? "LoginEmailInputField" : "AccountInputField", account);
        Fill(isEmailOnly ? "LoginPasswordInputField" : "PasswordInputField", password);
        Tick();
        Click("LoginBtn");
    }
    /// Asks for a code and returns it. The minute that must lie between two codes passes first.
    std::string AskForCode(const std::string& button, const std::string& account) const {
        AdvanceClock(61);
        PlayUntil(
            "the end of the countdown", [&] { return At(button).Get<Button>()->isInteractable; }, 61);
        Click(button);
        if (IsShown("window_dialog")) ConfirmDialog();
        TakeToast();
        return backend.GetLastCode(account);
    }
};

} // namespace Zorvan::Online
