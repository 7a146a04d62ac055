#pragma once

#include "earlier/Forward.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

/// A pause menu without settings, from which the battle can be given up. The game stands still while it is open.
class BattleSettingWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleSettingWindow, AnimateWindow)
public:
    void Construct() override;
    /// Constructs it.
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
