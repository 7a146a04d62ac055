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

/// The menu at home has the settings, the account and the way back to the title.
class HomeIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(HomeIntegrateWindow, AnimateWindow)
public:
    void Construct() override;
    void Close() override;
    void ShowAccountInfoRoot();
    /// Logs out.
    void QuitHomeRoot();

protected:
    /// Runs when the button that logs out is pressed.
    virtual void Logout() { QuitHomeRoot(); }

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _accountInfoButton, _quiteHomeButton;
    Ptr<Runtime::TabView> _tabView;
};

} // namespace Zorvan::Game
