#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class SettingPage;

/// The menu at home. It has the settings, the account and a button to log out.
class HomeIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(HomeIntegrateWindow, AnimateWindow)
public:
    void Construct() override;
    void Close() override;
    void ShowAccountInfoRoot();
    /// Logs out.
    void QuitHomeRoot();

protected:
    /// Called when the button for logging out is pressed.
    virtual void Logout() { QuitHomeRoot(); }

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _accountInfoButton, _quiteHomeButton;
    Ptr<Runtime::TabView> _tabView;
};

} // namespace Zorvan::Game
