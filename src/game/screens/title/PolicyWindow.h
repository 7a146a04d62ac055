#pragma once

#include "framework/widgets/Window.h"

namespace Zorvan {
class Button;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

/// A line below the title where the player agrees to the terms. It also opens the dialog that shows the terms.
class PolicyWindow : public Runtime::Window {
    ZORVAN_CLASS(PolicyWindow, Runtime::Window)
public:
    void OnCreate() override;
    void OnStart() override;
    void Refresh() override;

    void AgreeChanged(bool value);
    void PageAgreeChanged(bool value);
    /// Opens the dialog which says that the player must agree to the terms first.
    void OpenForceAgreeDialog();
    void OpenPolicyDialog();
    void Agree();
    void QuitGame();

private:
    /// The checkboxes with which the player agrees: _checkButton in the line below the title, and _pageCheckButton in
    /// the dialog.
    Ptr<Toggle> _checkButton, _pageCheckButton;
    Ptr<Button> _policyLinkButton, _dialogPolicyLinkButton, _viewPolicyLinkButton, _agreeButton, _quitButton;
    Ptr<Node> _policyDialog, _policyForceAgreeDialog;
    Ptr<Runtime::TabView> _policyTabView;
};

} // namespace Zorvan::Game
