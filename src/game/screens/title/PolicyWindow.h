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

/// The line under the title with which the player agrees to the terms, and the dialog in which they are read.
class PolicyWindow : public Runtime::Window {
    ZORVAN_CLASS(PolicyWindow, Runtime::Window)
public:
    void OnCreate() override;
    void OnStart() override;
    void Refresh() override;

    void AgreeChanged(bool value);
    void PageAgreeChanged(bool value);
    /// The notice that the terms must be agreed to first.
    void OpenForceAgreeDialog();
    void OpenPolicyDialog();
    void Agree();
    void QuitGame();

private:
    /// On the line, and in the dialog.
    Ptr<Toggle> _checkButton, _pageCheckButton;
    Ptr<Button> _policyLinkButton, _dialogPolicyLinkButton, _viewPolicyLinkButton, _agreeButton, _quitButton;
    Ptr<Node> _policyDialog, _policyForceAgreeDialog;
    Ptr<Runtime::TabView> _policyTabView;
};

} // namespace Zorvan::Game
