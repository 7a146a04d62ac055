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

/// Asks the player to agree to the terms, in a line under the title, and opens the dialog in which they are read.
class PolicyWindow : public Runtime::Window {
    ZORVAN_CLASS(PolicyWindow, Runtime::Window)
public:
    void OnCreate() override;
    void OnStart() override;
    void Refresh() override;

    void AgreeChanged(bool value);
    void PageAgreeChanged(bool value);
    /// Says that the terms must be agreed to first.
    void OpenForceAgreeDialog();
    void OpenPolicyDialog();
    void Agree();
    void QuitGame();

private:
    Ptr<Toggle> _checkButton, _pageCheckButton; ///< Lie on the line, and in the dialog.
    Ptr<Button> _policyLinkButton, _dialogPolicyLinkButton, _viewPolicyLinkButton, _agreeButton, _quitButton;
    Ptr<Node> _policyDialog, _policyForceAgreeDialog;
    Ptr<Runtime::TabView> _policyTabView;
};

} // namespace Zorvan::Game
