#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/BattleIntegrateWindow.h"

namespace Zorvan::Game::Earlier {

/// The pause menu of the earlier game's dungeon.
class EarlierBattleIntegrateWindow : public BattleIntegrateWindow {
    ZORVAN_CLASS(EarlierBattleIntegrateWindow, BattleIntegrateWindow)
public:
    /// Constructs it.
    void Init(BattleGameMode* gameMode);
    void AskQuit() { AskExitRoot(); }
    void ConfirmQuit() { ConfirmExitRoot(); }
    void CancelQuit() { CancelExitRoot(); }

protected:
    void GiveUp() override;

private:
    Ptr<BattleGameMode> _gameMode;
};

} // namespace Zorvan::Game::Earlier
