#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/BattleIntegrateWindow.h"

namespace Zorvan::Game::Earlier {

/// The pause menu of a battle, in which the player can give up the run.
class EarlierBattleIntegrateWindow : public BattleIntegrateWindow {
    ZORVAN_CLASS(EarlierBattleIntegrateWindow, BattleIntegrateWindow)
public:
    /// Stores the game mode, and calls Construct.
    void Init(BattleGameMode* gameMode);

protected:
    void GiveUp() override;

private:
    Ptr<BattleGameMode> _gameMode;
};

} // namespace Zorvan::Game::Earlier
