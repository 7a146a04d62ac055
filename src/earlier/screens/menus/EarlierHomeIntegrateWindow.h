#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/HomeIntegrateWindow.h"

namespace Zorvan::Game::Earlier {

/// The menu at home leads to the title through the earlier game's mode.
class EarlierHomeIntegrateWindow : public HomeIntegrateWindow {
    ZORVAN_CLASS(EarlierHomeIntegrateWindow, HomeIntegrateWindow)
public:
    /// Constructs the window.
    void Init(HomeGameMode* gameMode);
    /// Saves, logs out and goes to the title.
    void QuitHome() { Leave(true); }
    /// Saves and goes to the title, for a player whom the service has logged out.
    void GoTitle() { Leave(false); }
    /// Covers the screen and loads the title.
    void ExecuteQuit();

protected:
    void Logout() override { QuitHome(); }

private:
    Ptr<HomeGameMode> _gameMode;

    void Leave(bool logout);
};

} // namespace Zorvan::Game::Earlier
