#pragma once

#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class SettingPage;
class WidgetAnimaionNotify;

/// The pause menu of the dungeon, with the settings and a button to give up the run. The window also contains the
/// dialog that asks whether to leave. The exit gate opens this dialog without the menu. So the node of the dialog must
/// not be below the node of the menu.
class BattleIntegrateWindow : public AnimateWindow {
    ZORVAN_CLASS(BattleIntegrateWindow, AnimateWindow)
public:
    using Action = Zorvan::Callback<>;

    void Construct() override;
    /// Opens the menu. Pauses the game until Close is called.
    void Open() override;
    void Close() override;
    /// Called when the run is over. Closes the menu and the dialog that asks whether to leave. Calls neither `onExit`
    /// nor `onCancel` of this dialog.
    void Dismiss();

    /// Asks whether to give up the run.
    void AskExitRoot();
    /// Asks the player whether to leave the dungeon. Calls `onExit` or `onCancel`, depending on the answer.
    void ShowExitConfirmDialog(Action onExit, Action onCancel);
    void ConfirmExitRoot();
    void CancelExitRoot();
    bool IsAsking() const { return isAsking; }

protected:
    /// Ends the run. Called after the player has confirmed that the run should end.
    virtual void GiveUp();

private:
    Ptr<SettingPage> _settingPage;
    Ptr<Button> _quiteBattleButton, _confirmQuitButton, _cancelQuitButton;
    Ptr<WidgetAnimaionNotify> _quiteConfirmAnimator;

    Action exitDelegate, cancelDelegate;
    /// True while the player is being asked whether to leave the dungeon. After the answer, further clicks on the
    /// buttons of the dialog are ignored.
    bool isAsking = false;
};

} // namespace Zorvan::Game
