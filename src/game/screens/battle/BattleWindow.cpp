/*
 * Connects the controls on the screen to the hero and the other windows, and passes the hero's
 * state back to the widgets in each frame. Presses of the wand buttons go through PressButton to
 * the input listener of the player, while the other buttons open windows or use the object near
 * the hero. Clips report back through callbacks: the flying icon of a card calls ReceivePickItem,
 * and the black screen calls OnBlackScreenFinished. Construct must run before the rest, because it
 * adds the listeners and sets up the panels.
 */
#include "game/screens/battle/BattleWindow.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerTrigger.h"
#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/Joystick.h"
#include "game/common/RuntimeConstant.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroInput.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/InteractorDescribePanel.h"
#include "game/screens/WidgetAnimaionNotify.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/DropItemSlot.h"
#include "game/screens/battle/DungeonTitleWidget.h"
#include "game/screens/battle/HeroInventoryWindow.h"
#include "game/screens/battle/HeroStatePanel.h"
#include "game/screens/battle/SkillButton.h"
#include "game/screens/home/BattleIntegrateWindow.h"
#include "game/screens/home/InteractiveButton.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BattleWindow) {
    ZORVAN_REQUIRED(battleStatePanel, interactorDescribePanel, _heroState, _skillButtonLayout, _inventoryButton,
                    _inventoryIcon, _settingButton, _pickItemLayout, _receiveItemAnimator, _pickItemSlotSource,
                    _effectAnimator, _blackScreenAnimator, _whiteScreenAnimator, _dungeonTitle);
    ZORVAN_OPTIONAL(_skillButtons, _treasureButtons, _joystick, _leftMargin, _rightMargin, _buttonGroup,
                    _defeatPanelAnimator, _giveupPanelAnimator);
}

namespace {

constexpr int UsualMarginLevel = 2;

/// Returns how much farther the controls are from the edge of the screen at the given margin level than at the default
/// level.
float FindMarginShift(int marginLevel) { return static_cast<float>(marginLevel - UsualMarginLevel) * 10; }

} // namespace

void BattleWindow::Construct() {
    _inventoryButton->onClick.AddListener(this, &BattleWindow::OpenInventoryRoot);
    _settingButton->onClick.AddListener(this, &BattleWindow::OpenSettingRoot);
    battleStatePanel->Construct();
    interactorDescribePanel->Construct();
    interactorDescribePanel->Init();
    interactorDescribePanel->OnInteract().AddListener(this, &BattleWindow::InteractiveRoot);
    // Runs after the panel is set up, because SetRightMargin also moves the button that
    // interactorDescribePanel supplies.
    ConstructParts();
}

void BattleWindow::ConstructParts() {
    Runtime::Window::Construct();
    BindSkillButtons();
    SetLeftMargin(UsualMarginLevel);
    SetRightMargin(UsualMarginLevel);

    // Disabled so that the slide clip does not play by itself when the window is constructed.
    _effectAnimator->SetEnabled(false);
    // This listener leads to the callback of ShowBlackScreen. Without the component, the clip
    // still plays, but it does not reach the callback this way.
    if (auto* notify = _blackScreenAnimator->Get<AnimationNotifyOld>())
        notify->action.AddListener(this, &BattleWindow::OnBlackScreenFinished);
    for (WidgetAnimaionNotify* panel : {_defeatPanelAnimator, _giveupPanelAnimator})
        if (panel) panel->Init();
}

// Numbers the buttons through both lists, so four skill buttons get 0 to 3 and three treasure
// buttons get 4 to 6. UpdatePlayerState uses the same numbers for the skill buttons.
void BattleWindow::BindSkillButtons() {
    int next = 0;
    for (const auto* buttons : {&_skillButtons, &_treasureButtons})
        for (const SkillButton* button : *buttons) {
            // Counts before the checks, so a missing button keeps its number. If the second button
            // is null, the third still gets 2.
            const int id = next++;
            auto* trigger = button ? button->Get<PointerTrigger>() : nullptr;
            // Skips buttons without a trigger, and those beyond the last entry of `fires`.
            if (!trigger || id >= std::ssize(RuntimeConstant::Input::fires)) continue;
            trigger->onPress.AddListener([this, id](const PointerEvent&) { PressButton(id, true); });
            trigger->onRelease.AddListener([this, id](const PointerEvent&) { PressButton(id, false); });
        }
}

void BattleWindow::Init(FProbe*) { _heroState->InitRoleRoot(); }

void BattleWindow::UpdatePlayerState() {
    _heroState->RefreshRoot();
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // The number advances for null buttons too, which keeps each button on its own item group. A
    // button whose group is missing gets null, and so do all buttons if there is no inventory.
    for (int id = 0; SkillButton * button : _skillButtons) {
        const HeroItemGroupLeaf* group = inventory ? inventory->GetGroupByInput(id++) : nullptr;
        if (button) button->SetWand(group ? group->masterItemChunk.Get() : nullptr);
    }
    battleStatePanel->Refresh();
}

void BattleWindow::OpenInventoryRoot() {
    // Ignores the button after the hero's death. Otherwise the inventory would pause the game behind the result of the
    // run, where the player could not close it.
    if (const HeroBranch* hero = HeroBranch::Get(); hero && hero->GetRole()->GetStage() >= ERoleStage::Finished) return;
    if (auto* window = DungeonHUDLeaf::Get()->GetCanvas()->_inventoryWindow.Get()) window->Open();
    Widgets::PlayClick();
}

void BattleWindow::OpenSettingRoot() {
    if (auto* window = DungeonHUDLeaf::Get()->GetCanvas()->battleIntegrateWindow.Get()) window->Open();
    Widgets::PlayClick();
}

void BattleWindow::InteractiveRoot() {
    const HeroBranch* hero = HeroBranch::Get();
    if (HeroInputLeaf* input = hero ? hero->GetHeroInput() : nullptr) input->Interact();
}

// The number comes from BindSkillButtons. If there is no player controller, the event is dropped.
void BattleWindow::PressButton(int buttonId, bool isDown) {
    auto* player = DungeonPlayerControllerBranch::Get();
    if (!player) return;
    if (isDown)
        player->GetInputListener()->Press(buttonId);
    else
        player->GetInputListener()->Release(buttonId);
}

CommonInteractorLeaf* BattleWindow::GetInteractor() const { return interactorDescribePanel->GetInteractor(); }

void BattleWindow::SetInteractor(CommonInteractorLeaf* value) {
    Widgets::SetShown(interactorDescribePanel, true);
    interactorDescribePanel->SetInteractor(value);
}

// With _leftMargin 60, level 2 gives x = 0 - 60 = -60 and level 3 gives 10 - 60 = -50, so a higher
// level moves the joystick to the right. The height stays as it is.
void BattleWindow::SetLeftMargin(int marginLevel) {
    if (!_joystick) return;
    UiRect& stick = UiRect::Of(_joystick->GetNode());
    stick.SetAnchoredPosition({FindMarginShift(marginLevel) - _leftMargin, stick.GetAnchoredPosition().y});
}

// The sign is reversed here, because these controls move away from the right edge. With
// _rightMargin 25, level 3 gives x = -10 - 25 = -35. The interactive button gets the same anchored
// position as the skill buttons, including their height, and must not be null.
void BattleWindow::SetRightMargin(int marginLevel) {
    UiRect& buttons = UiRect::Of(*_skillButtonLayout);
    const Vec2 place(-FindMarginShift(marginLevel) - _rightMargin, buttons.GetAnchoredPosition().y);
    buttons.SetAnchoredPosition(place);
    UiRect::Of(GetInteractiveButton()->GetNode()).SetAnchoredPosition(place);
}

InteractiveButton* BattleWindow::GetInteractiveButton() const {
    return interactorDescribePanel->GetInteractiveButton();
}

void BattleWindow::ShowPlayerButtons(bool value) {
    Widgets::SetShown(_inventoryButton, value);
    Widgets::SetShown(_settingButton, value);
}

void BattleWindow::ShowButtonGroup(bool value) { Widgets::SetShown(_buttonGroup, value); }

// One clip serves both directions: forward slides the widgets out, and backward brings them in.
void BattleWindow::ShowWidgets(bool value) {
    if (value)
        ScreenAnimation::PlayBackward(*_effectAnimator, 4);
    else
        ScreenAnimation::PlayForward(*_effectAnimator, 2);
}

// Starts a copy of the source icon at the place of the card. The position must be set before Init,
// which stores it as the start of the flight. PickItemSlot::OnFrame then moves the icon towards
// moveTargetNode.
void BattleWindow::ShowPickItem(DropItemSlot* slot) {
    PickItemSlot& icon = Widgets::AddEntry(_pickItemSlotSource, _pickItemLayout);
    icon.GetNode().SetPosition(slot->GetNode().GetPosition());
    FillPickItem(icon, *slot);
    icon.moveTargetNode = &_inventoryIcon->GetNode();
    icon.Init(this);
}

void BattleWindow::FillPickItem(PickItemSlot& icon, DropItemSlot& slot) {
    // A card without an item leaves the icon without one as well.
    if (CommonItemChunk* item = slot.GetItemChunk()) icon.SetItemChunk(item);
}

void BattleWindow::ReceivePickItem() { ScreenAnimation::PlayForward(*_receiveItemAnimator); }

void BattleWindow::ShowBlackScreen(EffectState state, Zorvan::Callback<> onFinish) {
    // Stored before the clip starts, so that the notification from the clip finds the new callback
    // and not the previous one.
    blackSceenFinishAction = std::move(onFinish);
    _blackScreenAnimator->SetEnabled(true);
    if (state == EffectState::fade) ScreenAnimation::PlayForward(*_blackScreenAnimator);
    if (state == EffectState::appear) ScreenAnimation::PlayBackward(*_blackScreenAnimator);
}

// Resets blackSceenFinishAction before the call, because the callback may call ShowBlackScreen again.
void BattleWindow::OnBlackScreenFinished() { std::exchange(blackSceenFinishAction, {})(); }

void BattleWindow::ShowWhiteScreen() { ScreenAnimation::PlayForward(*_whiteScreenAnimator); }

} // namespace Zorvan::Game
