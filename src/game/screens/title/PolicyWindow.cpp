#include "game/screens/title/PolicyWindow.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "framework/widgets/TabView.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/screens/Screens.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PolicyWindow) {
    ZORVAN_REQUIRED(_checkButton, _pageCheckButton, _policyDialog, _policyTabView, _policyForceAgreeDialog);
    ZORVAN_REQUIRED(_policyLinkButton, _dialogPolicyLinkButton, _viewPolicyLinkButton, _agreeButton, _quitButton);
}

void PolicyWindow::OnCreate() {
    _checkButton->onValueChanged.AddListener(this, &PolicyWindow::AgreeChanged);
    _pageCheckButton->onValueChanged.AddListener(this, &PolicyWindow::PageAgreeChanged);
    for (const auto& link : {_policyLinkButton, _dialogPolicyLinkButton, _viewPolicyLinkButton})
        link->onClick.AddListener(this, &PolicyWindow::OpenPolicyDialog);
    _agreeButton->onClick.AddListener(this, &PolicyWindow::Agree);
    _quitButton->onClick.AddListener(this, &PolicyWindow::QuitGame);
    _policyTabView->Init();
}

void PolicyWindow::OnStart() {
    _policyTabView->Active(0);
    Refresh();
}

void PolicyWindow::Refresh() {
    const bool isAgreed = Ptr(GameSystem::Get())->IsPolicyAgreed();
    _checkButton->SetOnSilently(isAgreed);
    _pageCheckButton->SetOnSilently(isAgreed);
    _agreeButton->isInteractable = isAgreed;
}

void PolicyWindow::AgreeChanged(bool value) {
    Widgets::PlayClick();
    GameSystem::Get()->SetPolicyAgreed(value);
    GameArchiveSystemLeaf::Get()->SaveLocal();
    Refresh();
}

void PolicyWindow::PageAgreeChanged(bool value) {
    Widgets::PlayClick();
    AgreeChanged(value);
}

void PolicyWindow::OpenForceAgreeDialog() { _policyForceAgreeDialog->SetActive(true); }

void PolicyWindow::OpenPolicyDialog() {
    Widgets::PlayClick();
    _policyForceAgreeDialog->SetActive(false);
    _policyDialog->SetActive(true);
}

void PolicyWindow::Agree() {
    Widgets::PlayClick();
    _policyDialog->SetActive(false);
}

void PolicyWindow::QuitGame() { GameSystem::Quit(); }

} // namespace Zorvan::Game
