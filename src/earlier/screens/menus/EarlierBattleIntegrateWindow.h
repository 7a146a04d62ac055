#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/BattleIntegrateWindow.h"

namespace Zorvan::Game::Earlier {

/// The pause menu in the dungeon gives up the run through the earlier game's mode.
class EarlierBattleIntegrateWindow : public BattleIntegrateWindow {
    ZORVAN_CLASS(EarlierBattleIntegrateWindow, BattleIntegrateWindow)
public:
    /// Constructs the window.
    void Init(BattleGameMode* gameMode);

protected:
    void GiveUp() override;

private:
    Ptr<BattleGameMode> _gameMode;
};

} // namespace Zorvan::Game::Earlier
