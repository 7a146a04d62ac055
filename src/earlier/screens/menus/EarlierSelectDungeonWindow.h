#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/SelectDungeonWindow.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;

/// Lets the player choose the level of the next run. The role's own level decides which levels can be chosen.
class EarlierSelectDungeonWindow : public SelectDungeonWindow {
    ZORVAN_CLASS(EarlierSelectDungeonWindow, SelectDungeonWindow)
public:
    Ptr<CultivationTrigger> cultivationTrigger; ///< The station that has opened the window. May be null.

    /// Stores the game mode, and calls Construct.
    void Init(HomeGameMode* gameMode);
    void Open() override;
    void CloseFinished() override;
    void OnDialTurned() override;

protected:
    void EnterDungeon(int mainLevel, int subLevel) override;

private:
    Ptr<HomeGameMode> _gameMode;
    Ptr<Role> _role;
};

} // namespace Zorvan::Game::Earlier
