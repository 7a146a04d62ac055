#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class SettingPage;
class WidgetAnimaionNotify;

/// The pause menu of the dungeon: the settings, and giving up. Its question whether to leave is also that of the exit
/// gate, so it lies outside the window's own node and can open while the menu is closed.
class BattleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleIntegrateWindow, AnimateWindow)
public:
    using Action = Zorvan::Callback<>;

    void Construct() override;
    /// The game stands still from the one to the other.
    void Open() override;
    void Close() override;

    /// Asks whether to give up the run.
    void AskExitRoot();
    /// Asks on behalf of somebody else, who says what the answers do.
    void ShowExitConfirmDialog(Action onExit, Action onCancel);
    void ConfirmExitRoot();
    void CancelExitRoot();
    bool IsAsking() const { return isAsking; }

protected:
    /// Ends the run, after the player has confirmed that.
    virtual void GiveUp();

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _quiteBattleButton, _confirmQuitButton, _cancelQuitButton;
    Ptr<WidgetAnimaionNotify> _quiteConfirmAnimator;

    Action exitDelegate, cancelDelegate;
    /// The question fades for a moment after it was answered; a second answer does not count.
    bool isAsking = false;
};

} // namespace Zorvan::Game
