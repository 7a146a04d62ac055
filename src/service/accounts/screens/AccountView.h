#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/tasks/Task.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "service/accounts/screens/NewUIEventEnum.h"
#include "service/accounts/screens/kit/BaseUIView.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

using OstraCommon::UI::FindWidget;
using OstraCommon::UI::SetShown;
using Utils::UI::ViewArguments;
using Zorvan::AnyLabel;
using Zorvan::InputField;
using Zorvan::Node;
using Zorvan::Ptr;

/// The base of the account screens: how they bind widgets, listen to hooks and talk to each other. Main thread only.
///
/// A click handler that awaits a flow returns a Task. It holds its view as a Ptr while it waits, since the login window
/// may be destroyed meanwhile.
class AccountView : public Utils::UI::BaseUIView {
    ZORVAN_CLASS(AccountView, Utils::UI::BaseUIView)
public:
    ~AccountView() override;

protected:
    /// Adds a method of this view to a hook, for as long as the view exists.
    template<template<class...> class Hook, class... Arguments, class View, class... Parameters>
    void Listen(Hook<Arguments...>& hook, void (View::*method)(Parameters...)) {
        const Zorvan::Callback<Arguments...> handler(static_cast<View*>(this), method);
        hook.Add(handler);
        AtCleanUp([&hook, handler] { hook.Remove(handler); });
    }
    /// Runs the step when the view is freed. That also happens to a view that was never shown, unlike OnDestroy.
    void AtCleanUp(std::function<void()> step) { cleanUp.push_back(std::move(step)); }

    /// Finds a button and has it call a method of this view.
    template<class View, class Result>
    Zorvan::Button* BindButton(const Node& parent, std::string_view path, Result (View::*method)()) {
        auto* button = FindWidget<Zorvan::Button>(parent, path);
        button->onClick.AddListener(
            [view = static_cast<View*>(this), method] { static_cast<void>((view->*method)()); });
        return button;
    }
    /// Finds a button, has it call a method of this view, and has its label show the text of a key.
    template<class View, class Result>
    Zorvan::Button* BindButton(const Node& parent, std::string_view path, Result (View::*method)(), const char* key) {
        Zorvan::Button* button = BindButton(parent, path, method);
        BindText(button->GetNode(), "Text", key);
        return button;
    }
    /// Finds a field and has its placeholder show the text of a key, unless that is null.
    static InputField* BindField(const Node& parent, std::string_view path, const char* key);
    /// Finds a field that keeps only the 11 digits of a phone number. Its placeholder shows the text of a key, unless
    /// that is null.
    static InputField* BindPhoneField(const Node& parent, std::string_view path, const char* key);
    /// Finds a field that keeps only the 6 digits of a verification code.
    static InputField* BindCodeField(const Node& parent, std::string_view path);
    /// Finds a label and has it show the text of a key.
    static AnyLabel* BindText(const Node& parent, std::string_view path, const char* key);

    static void ClearFields(std::initializer_list<InputField*> fields);
    static void Broadcast(NewUIEventEnum event);
    static void Broadcast(NewUIEventEnum event, std::string account);
    static void ShowToast(const std::string& message, float seconds);
    /// Logs whether a flow has succeeded. Its message is left out, since that may name the account.
    static void LogOutcome(const std::string& label, bool isOk);
    /// Returns true while players may register, and otherwise tells the player that they may not.
    static bool CheckRegistrationOpen();
    static void ReturnToInformationView();

private:
    std::vector<std::function<void()>> cleanUp;
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
