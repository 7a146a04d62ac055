/*
 * Connects the battle's game mode, the player's hero and the widgets of the battle screen. Init
 * wires up the buttons and then subscribes to the game mode, whose events hand over a hero,
 * request a redraw or open the defeat panel. OnFrame repeats the redraw with the remembered hero,
 * so the display doesn't depend on events alone. In the other direction, clicks go to the
 * HeroController or open windows that are reached through BattleCanvas. Both of these are looked
 * up at each use and may be null.
 */
#include "earlier/screens/battle/EarlierBattleWindow.h"

#include "earlier/buildings/Pickup.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/Item.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/BattleClearWindow.h"
#include "earlier/screens/battle/DefeatPanel.h"
#include "earlier/screens/battle/EarlierDropItemSlot.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"
#include "earlier/screens/battle/EarlierHeroStatePanel.h"
#include "earlier/screens/battle/EarlierSkillButton.h"
#include "earlier/screens/battle/EnemyStatePanel.h"
#include "earlier/screens/battle/InventoryWindow.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "earlier/screens/menus/EarlierBattleIntegrateWindow.h"
#include "earlier/screens/menus/EarlierInteractiveButton.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"
#include "game/screens/WidgetAnimaionNotify.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EarlierBattleWindow) {
    ZORVAN_REQUIRED(defeatPanel, _interactiveButton, _enemyState);
    ZORVAN_OPTIONAL(inventoryWindow_Deprecate, _talentButton, _interactiveAnimator, _interactiveTitleText,
                    _interactiveDescriptionText, _giveupPanelLayout, clearWindow);
}

namespace {

// Buttons of other classes are left as they are. A null skill is passed on, so that a button can
// lose the skill it showed.
void ShowOnButton(SkillButton* button, Skill* skill) {
    if (auto* earlier = Cast<EarlierSkillButton>(button)) earlier->SetSkill(skill);
}

} // namespace

EarlierBattleWindow* EarlierBattleWindow::GetMain() {
    const BattleCanvas* canvas = BattleCanvas::GetMain();
    return canvas ? canvas->battleWindow.Get() : nullptr;
}

void EarlierBattleWindow::Construct() {
    _inventoryButton->onClick.AddListener(this, &EarlierBattleWindow::OpenInventory);
    _settingButton->onClick.AddListener(this, &EarlierBattleWindow::OpenSetting);
    if (_talentButton) _talentButton->onClick.AddListener(this, &EarlierBattleWindow::OpenTalents);
    _interactiveButton->Init();
    _interactiveButton->GetButton()->onClick.AddListener(this, &EarlierBattleWindow::Interactive);
    ConstructParts();
    defeatPanel->Init();
    _enemyState->Init();
    // Starts with the pickup button hidden and the first skill button shown, until the game mode
    // reports something to interact with.
    SetInteractive(false);
}

void EarlierBattleWindow::Init(BattleGameMode* gameMode) {
    // The widgets are wired up even without a game mode. Only the subscriptions below need one.
    Construct();
    _gameMode = gameMode;
    if (!gameMode) return;
    gameMode->onHeroBorn.AddListener(this, &EarlierBattleWindow::InitHeroState);
    gameMode->onHeroStateChanged.AddListener(this, &EarlierBattleWindow::UpdateHeroState);
    gameMode->onHeroDead.AddListener(this, &EarlierBattleWindow::OnHeroDead);
    // Enemies are reported straight to the enemy panel; this window keeps no reference to them.
    gameMode->onEnemyBorn.AddListener(_enemyState.Get(), &EnemyStatePanel::ListenEnemy);
    gameMode->onEnableInteractive.AddListener(this, &EarlierBattleWindow::SetInteractive);
}

void EarlierBattleWindow::OnFrame() {
    // Looks for the hero each frame while none is known, so a hero whose birth the window didn't
    // hear about is still picked up.
    if (!hero) InitHeroState(PlayersHero::Find());
    UpdateHeroState(hero);
    _enemyState->RefreshState(_gameMode);
}

void EarlierBattleWindow::InitHeroState(Hero* newHero) {
    // Null doesn't clear the hero that was set before, so the search in OnFrame may pass on an
    // empty result.
    if (!newHero) return;
    hero = newHero;
    if (auto* panel = Cast<EarlierHeroStatePanel>(_heroState)) panel->SetHero(newHero);
    if (inventoryWindow_Deprecate) inventoryWindow_Deprecate->owner = newHero;
    // These windows belong to the canvas and not to this window, so they receive the hero only if
    // the canvas exists at this moment.
    if (const BattleCanvas* canvas = BattleCanvas::GetMain()) {
        canvas->inventoryWindow->SetHero(newHero);
        canvas->selectionWindow->hero = newHero;
    }
}

void EarlierBattleWindow::UpdateHeroState(Hero* shown) {
    // The buttons below read the inventory without further checks, so a hero without one isn't
    // drawn at all.
    if (!shown || !shown->inventory) return;
    _heroState->Refresh();
    const HeroInventory& inventory = *shown->inventory;
    // Buttons and skill groups are matched by position: the first button shows the main skill of
    // the first group. A button with no group at its position is given null.
    for (int index = 0; SkillButton * button : _skillButtons) {
        const SkillGroup* group = CollectionExtention::Get(inventory.skills, index++);
        ShowOnButton(button, group ? group->skill.Get() : nullptr);
    }
    // Each treasure is shown on the button that uses it. Buttons without a treasure show amulets, which cast
    // automatically.
    int index = 0, amulet = 0;
    // `index` advances with each button, but `amulet` only when a button has no treasure. With
    // treasures at positions 0 and 2 of four buttons, buttons 1 and 3 show the useable skills 0
    // and 1 of the amulet. A group whose skill isn't an Item counts as no treasure.
    for (SkillButton* button : _treasureButtons) {
        const SkillGroup* group = CollectionExtention::Get(inventory.treasures, index++);
        Skill* treasure = group ? Cast<Item>(group->skill) : nullptr;
        ShowOnButton(button,
                     treasure ? treasure : CollectionExtention::Get(inventory.amulet->useableSkills, amulet++).Get());
    }
}

void EarlierBattleWindow::RefreshStageInfo() { _enemyState->RefreshStageInfo(_gameMode); }

void EarlierBattleWindow::DisplayDefeatPanel() {
    if (_defeatPanelAnimator) _defeatPanelAnimator->Open();
    defeatPanel->Open();
}

void EarlierBattleWindow::ShowGiveupPanel() {
    Widgets::SetShown(_giveupPanelLayout, true);
    if (_giveupPanelAnimator) _giveupPanelAnimator->Open();
}

void EarlierBattleWindow::ShowClearWindow() { Widgets::SetShown(clearWindow, true); }

InteractiveButton* EarlierBattleWindow::GetInteractiveButton() const { return _interactiveButton; }

bool EarlierBattleWindow::IsInteractive() const { return _interactiveButton->GetNode().IsActive(); }

void EarlierBattleWindow::SetInteractive(bool value) {
    Widgets::SetShown(_interactiveButton, value);
    // The pickup button and the first skill button take turns, so their visibility must be changed
    // together.
    Widgets::SetShown(CollectionExtention::Get(_skillButtons, 0), !value);
    if (!_interactiveAnimator) return;
    // Hiding needs just this flag. Showing also clears the flag, enables the animator and starts
    // the appear state directly.
    _interactiveAnimator->SetBool(ScreenAnimation::disappear, !value);
    if (!value) return;
    _interactiveAnimator->SetEnabled(true);
    _interactiveAnimator->Play(ScreenAnimation::appear, 0);
}

void EarlierBattleWindow::SetPickup(Pickup* pickup) {
    _interactiveButton->SetPickup(pickup);
    // Without a pickup only the button is updated, and the two texts keep their last content.
    if (!pickup) return;
    Widgets::ShowText(_interactiveTitleText, pickup->title.GetText());
    Widgets::ShowText(_interactiveDescriptionText, pickup->description.GetText());
}

void EarlierBattleWindow::Interactive() {
    if (HeroController* controller = Game_Deprecate::GetHeroController()) controller->Interactive();
}

void EarlierBattleWindow::OpenInventory() {
    if (const BattleCanvas* canvas = BattleCanvas::GetMain()) canvas->inventoryWindow->Open();
    Widgets::PlayClick();
}

void EarlierBattleWindow::OpenTalents() {
    if (inventoryWindow_Deprecate) inventoryWindow_Deprecate->SelectTalent();
    Widgets::PlayClick();
}

void EarlierBattleWindow::OpenSetting() {
    if (const BattleCanvas* canvas = BattleCanvas::GetMain()) canvas->battleIntegrateWindow->Open();
    Widgets::PlayClick();
}

// A press starts the use of the skill and the release cancels it, so both must arrive with the
// same `buttonId`. Without a controller the input is dropped.
void EarlierBattleWindow::PressButton(int buttonId, bool isDown) {
    HeroController* controller = Game_Deprecate::GetHeroController();
    if (!controller) return;
    if (isDown)
        controller->Use(buttonId);
    else
        controller->Cancel(buttonId);
}

void EarlierBattleWindow::FillPickItem(PickItemSlot& icon, DropItemSlot& slot) {
    // Both casts must succeed, or else the flying icon stays unchanged. A card that shows a reward
    // has no item and passes null.
    auto* flyer = Cast<EarlierPickItemSlot>(&icon);
    const auto* card = Cast<EarlierDropItemSlot>(&slot);
    if (flyer && card) flyer->SetSkill(card->GetItem());
}

} // namespace Zorvan::Game::Earlier
