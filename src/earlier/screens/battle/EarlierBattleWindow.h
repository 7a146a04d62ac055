#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game::Earlier {

class BattleClearWindow;
class DefeatPanel;
class EarlierInteractiveButton;
class EnemyStatePanel;
class InventoryWindow;

/// The main screen of a battle. Shows the state of the hero and of the enemies, and the buttons with which the player
/// uses the hero's skills.
class EarlierBattleWindow : public BattleWindow {
    ZORVAN_CLASS(EarlierBattleWindow, BattleWindow)
public:
    Ptr<DefeatPanel> defeatPanel;
    Ptr<InventoryWindow> inventoryWindow_Deprecate; ///< The window with the talents. May be null.

    /// Returns the window of the battle that is running, or null.
    static EarlierBattleWindow* GetMain();
    void Construct() override;
    /// Constructs the window, and listens to the events of the game mode.
    void Init(BattleGameMode* gameMode);
    void OnFrame() override;

    /// Passes the hero to all panels and windows that show the hero.
    void InitHeroState(Hero* newHero);
    /// Redraws the hero's state and the buttons of the skills.
    void UpdateHeroState(Hero* shown);
    /// Shows the numbers of the current stage and room.
    void RefreshStageInfo();
    void DisplayDefeatPanel();
    void ShowGiveupPanel();
    /// Shows the window that tells the player that the battle is won. Only tests call this function.
    void ShowClearWindow();

    /// Returns whether the button for using a pickup is shown. Nothing calls this function.
    bool IsInteractive() const;
    /// If `value` is true, shows the button for using a pickup, and hides the button of the hero's first skill. If
    /// `value` is false, does the opposite.
    void SetInteractive(bool value);
    /// Shows the icon, the title and the description of the pickup that the hero can use. Pass null when there is none.
    void SetPickup(Pickup* pickup);

    // Called by the buttons of the window.

    void Interactive();
    void OpenInventory();
    void OpenTalents();
    void OpenSetting();

protected:
    void PressButton(int buttonId, bool isDown) override;
    InteractiveButton* GetInteractiveButton() const override;
    void FillPickItem(PickItemSlot& icon, DropItemSlot& slot) override;

private:
    Ptr<Button> _talentButton;
    Ptr<EarlierInteractiveButton> _interactiveButton;
    /// Plays the animations with which the title and the description of a pickup appear and disappear.
    Ptr<Animator> _interactiveAnimator;
    Ptr<AnyLabel> _interactiveTitleText, _interactiveDescriptionText;
    Ptr<EnemyStatePanel> _enemyState;
    Ptr<Node> _giveupPanelLayout;
    Ptr<BattleClearWindow> clearWindow;

    Ptr<BattleGameMode> _gameMode;
    Ptr<Hero> hero;

    void OnHeroDead(Hero*, Damage*) { DisplayDefeatPanel(); }
};

} // namespace Zorvan::Game::Earlier
