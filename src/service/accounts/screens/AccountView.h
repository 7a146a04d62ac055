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

/// The base class of the account screens. Has helpers that find widgets, listen to hooks and open other screens. Main
/// thread only.
///
/// A click handler that uses co_await must hold its view as a Ptr, because the view may be destroyed before the handler
/// continues.
class AccountView : public Utils::UI::BaseUIView {
    ZORVAN_CLASS(AccountView, Utils::UI::BaseUIView)
public:
    ~AccountView() override;

protected:
    /// Calls the method whenever the hook is raised, until this view is destroyed.
    template<template<class...> class Hook, class... Arguments, class View, class... Parameters>
    void Listen(Hook<Arguments...>& hook, void (View::*method)(Parameters...)) {
        const Zorvan::Callback<Arguments...> handler(static_cast<View*>(this), method);
        hook.Add(handler);
        AtCleanUp([&hook, handler] { hook.Remove(handler); });
    }
    /// Runs the function when the view is destroyed. Unlike OnDestroy, this also works if the view was never shown.
    void AtCleanUp(std::function<void()> step) { cleanUp.push_back(std::move(step)); }

    /// Returns the button at path below parent. Pressing the button will call the method.
    template<class View, class Result>
    Zorvan::Button* BindButton(const Node& parent, std::string_view path, Result (View::*method)()) {
        auto* button = FindWidget<Zorvan::Button>(parent, path);
        button->onClick.AddListener(
            [view = static_cast<View*>(this), method] { static_cast<void>((view->*method)()); });
        return button;
    }
    /// Returns the button at path below parent, and labels it with the text that has this key in the TextStore.
    /// Pressing the button will call the method.
    template<class View, class Result>
    Zorvan::Button* BindButton(const Node& parent, std::string_view path, Result (View::*method)(), const char* key) {
        Zorvan::Button* button = BindButton(parent, path, method);
        BindText(button->GetNode(), "Text", key);
        return button;
    }
    /// Returns the input field at path below parent. key names the placeholder text in the TextStore, and may be null.
    static InputField* BindField(const Node& parent, std::string_view path, const char* key);
    /// Returns the input field at path below parent, and limits it to the 11 characters of a phone number. key names
    /// the placeholder text in the TextStore, and may be null.
    static InputField* BindPhoneField(const Node& parent, std::string_view path, const char* key);
    /// Returns the input field at path below parent, and limits it to the 6 characters of a verification code.
    static InputField* BindCodeField(const Node& parent, std::string_view path);
    /// Returns the label at path below parent, and shows the text that has this key in the TextStore.
    static AnyLabel* BindText(const Node& parent, std::string_view path, const char* key);

    static void ClearFields(std::initializer_list<InputField*> fields);
    static void Broadcast(NewUIEventEnum event);
    static void Broadcast(NewUIEventEnum event, std::string account);
    static void ShowToast(const std::string& message, float seconds);
    /// Writes to the log whether an operation has succeeded. Doesn't log the operation's message, which may contain the
    /// player's email address.
    static void LogOutcome(const std::string& label, bool isOk);
    /// Returns whether players can register now. If they can't, shows them the reason in a toast.
    static bool CheckRegistrationOpen();
    static void ReturnToInformationView();

private:
    std::vector<std::function<void()>> cleanUp;
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
