/*
 * Connects the home menu to the account service, the settings page and the logout. Construct binds
 * the buttons and prepares the tabs, if there are any, and the settings page. Logging out first
 * resumes the game system for this window and then passes control to AccountEntrance.
 */
#include "game/screens/home/HomeIntegrateWindow.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/widgets/TabView.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/QuorliCentral.h"
#include "game/screens/Screens.h"
#include "game/screens/home/SettingPage.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HomeIntegrateWindow) {
    ZORVAN_REQUIRED(_settingPage, _accountInfoButton, _quiteHomeButton);
    ZORVAN_OPTIONAL(_tabView);
}

void HomeIntegrateWindow::Construct() {
    AnimateWindow::Construct();
    _accountInfoButton->onClick.AddListener(this, &HomeIntegrateWindow::ShowAccountInfoRoot);
    // Bound to the virtual Logout instead of QuitHomeRoot, so an override in a subclass takes
    // effect when the button is pressed.
    _quiteHomeButton->onClick.AddListener(this, &HomeIntegrateWindow::Logout);
    // The button opens the account page of the service, so it is hidden if there is no service.
    Widgets::SetShown(_accountInfoButton, QuorliCentral::Get()->IsUseQuorliLogin());
    if (_tabView) _tabView->Init();
    _settingPage->Init();
}

void HomeIntegrateWindow::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void HomeIntegrateWindow::ShowAccountInfoRoot() { QuorliCentral::Get()->ShowAccount(); }

void HomeIntegrateWindow::QuitHomeRoot() {
    GameSystem::Get()->Resume(this);
    AccountEntrance::Get()->Logout();
}

} // namespace Zorvan::Game
