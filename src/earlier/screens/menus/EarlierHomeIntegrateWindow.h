#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/HomeIntegrateWindow.h"

namespace Zorvan::Game::Earlier {

/// The menu of the home scene, in which the player can log out.
class EarlierHomeIntegrateWindow : public HomeIntegrateWindow {
    ZORVAN_CLASS(EarlierHomeIntegrateWindow, HomeIntegrateWindow)
public:
    /// Stores the game mode, and calls Construct.
    void Init(HomeGameMode* gameMode);
    /// Saves the player's data, logs the player out, and loads the title scene.
    void QuitHome() { Leave(true); }
    /// Saves the player's data and loads the title scene. Used if the service has already logged the player out.
    void GoTitle() { Leave(false); }
    /// Shows the loading window, and loads the title scene.
    void ExecuteQuit();

protected:
    void Logout() override { QuitHome(); }

private:
    Ptr<HomeGameMode> _gameMode;

    void Leave(bool logout);
};

} // namespace Zorvan::Game::Earlier
