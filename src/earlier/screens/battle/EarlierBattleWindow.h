#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game::Earlier {

class BattleClearWindow;
class DefeatPanel;
class EarlierInteractiveButton;
class EnemyStatePanel;
class InventoryWindow;

/// Lies over a fight. It follows the events of the game mode, and redraws the hero and the enemies every frame.
class EarlierBattleWindow : public BattleWindow {
    ZORVAN_CLASS(EarlierBattleWindow, BattleWindow)
public:
    Ptr<DefeatPanel> defeatPanel;
    Ptr<InventoryWindow> inventoryWindow_Deprecate; ///< Holds the talents. May be null.

    /// Returns the window of the battle that is running, or null.
    static EarlierBattleWindow* GetMain();
    void Construct() override;
    /// Constructs the window and lets it listen to the mode.
    void Init(BattleGameMode* gameMode);
    void OnFrame() override;

    /// Tells the panels and the windows of the canvas who the hero is.
    void InitHeroState(Hero* newHero);
    void UpdateHeroState(Hero* shown);
    /// Shows the numbers of the stage and the room.
    void RefreshStageInfo();
    void DisplayDefeatPanel();
    void ShowGiveupPanel();
    void ShowClearWindow();

    /// While this is on, the interact button stands in place of the first skill's.
    bool IsInteractive() const;
    void SetInteractive(bool value);
    /// Says what the hero stands before. Pass null when the hero leaves it.
    void SetPickup(Pickup* pickup);

    // These are what the buttons call.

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
    Ptr<Animator> _interactiveAnimator; ///< Slides in the title and the description.
    Ptr<AnyLabel> _interactiveTitleText, _interactiveDescriptionText;
    Ptr<EnemyStatePanel> _enemyState;
    Ptr<Node> _giveupPanelLayout;
    Ptr<BattleClearWindow> clearWindow;

    Ptr<BattleGameMode> _gameMode;
    Ptr<Hero> hero;

    void OnHeroDead(Hero*, Damage*) { DisplayDefeatPanel(); }
};

} // namespace Zorvan::Game::Earlier
