#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

/// Lets the player give up the battle. The game stands still while the window is open.
class BattleSettingWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleSettingWindow, AnimateWindow)
public:
    void Construct() override;
    /// Also constructs the window.
    void Init(BattleGameMode* gameMode);
    void Open() override;
    void Close() override;

    void AskQuit() { _quiteConfirmAnimator->Open(); }
    void CancelQuit() { _quiteConfirmAnimator->Close(); }
    void ConfirmQuit();

private:
    Ptr<Button> _quiteBattleButton, _confirmQuitButton, _cancelQuitButton;
    Ptr<WidgetAnimaionNotify> _quiteConfirmAnimator;
    Ptr<BattleGameMode> _gameMode;
};

} // namespace Zorvan::Game::Earlier
