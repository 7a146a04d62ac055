#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

/// A window in which the player can give up the battle. The game is paused while the window is open.
class BattleSettingWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleSettingWindow, AnimateWindow)
public:
    void Construct() override;
    /// Stores the game mode, and calls Construct.
    void Init(BattleGameMode* gameMode);
    void Open() override;
    void Close() override;

    void AskQuit() { _quiteConfirmAnimator->Open(); }
    void CancelQuit() { _quiteConfirmAnimator->Close(); }
    /// Gives up the battle. Called when the player has confirmed this.
    void ConfirmQuit();

private:
    Ptr<Button> _quiteBattleButton, _confirmQuitButton, _cancelQuitButton;
    Ptr<WidgetAnimaionNotify> _quiteConfirmAnimator;
    Ptr<BattleGameMode> _gameMode;
};

} // namespace Zorvan::Game::Earlier
