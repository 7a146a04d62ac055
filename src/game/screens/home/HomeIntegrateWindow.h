#pragma once

#include "game/screens/AnimateWindow.h"
#include "game/screens/OlderLayer.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Runtime {
class TabView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class SettingPage;

/// The menu at home: the settings, the account and the way back to the title.
class HomeIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(HomeIntegrateWindow, AnimateWindow)
public:
    void Construct() override;
    void Close() override;
    void ShowAccountInfoRoot();
    /// Logs out.
    void QuitHomeRoot();

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _accountInfoButton, _quiteHomeButton;
    Ptr<Runtime::TabView> _tabView;

public:
    // The older layer of the game defines these.
    void Init(HomeGameMode* gameMode);
    void ShowAccountInfo();
    void QuitHome();
    void GoTitle();
    void ExecuteQuit();
    Ptr<HomeGameMode> _gameMode;
};

} // namespace Zorvan::Game
