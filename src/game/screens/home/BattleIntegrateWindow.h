#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class SettingPage;
class WidgetAnimaionNotify;

/// The pause menu of the dungeon has the settings, and a button that gives up the run. The exit gate also uses its
/// question whether to leave. So that question lies outside the window's own node, and can open while the menu is
/// closed.
class BattleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleIntegrateWindow, AnimateWindow)
public:
    using Action = Zorvan::Callback<>;

    void Construct() override;
    /// Also pauses the game, until Close is called.
    void Open() override;
    void Close() override;

    /// Asks whether to give up the run.
    void AskExitRoot();
    /// Asks whether to leave, and runs one of the callbacks with the answer.
    void ShowExitConfirmDialog(Action onExit, Action onCancel);
    void ConfirmExitRoot();
    void CancelExitRoot();
    bool IsAsking() const { return isAsking; }

protected:
    /// Ends the run after the player has confirmed that.
    virtual void GiveUp();

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _quiteBattleButton, _confirmQuitButton, _cancelQuitButton;
    Ptr<WidgetAnimaionNotify> _quiteConfirmAnimator;

    Action exitDelegate, cancelDelegate;
    /// True until the question is answered. It then still fades for a moment, in which a second answer is ignored.
    bool isAsking = false;
};

} // namespace Zorvan::Game
