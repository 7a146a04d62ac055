/*
 * Offers the player two ways on after a defeat: a rebirth that costs fate, or giving up. Either
 * button can be clicked, which opens a confirm box, or held down. OnFrame advances both holds and
 * calls Reborn or Giveup when one is complete. Both end in Dismiss, which hides the panel, and
 * both return early if its node is inactive. Init must run first, because it stores the font and
 * opacity that later calls start from.
 */
#include "earlier/screens/battle/DefeatPanel.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "earlier/screens/home/EarlierFateStoreWindow.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/Slider.h"
#include "framework/basics/NumberExtention.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(DefeatPanel) {
    ZORVAN_REQUIRED(_messageLebel, _background, _fateText, _rebornCostText, _rebornCostFateText, _buyFateButton);
    ZORVAN_REQUIRED(_rebornButton, _confirmRebornButton, _cancelRebornButton, _rebornConfirmAnimator);
    ZORVAN_REQUIRED(_giveupButton, _confirmGiveupButton, _cancelGiveupButton, _giveupConfirmAnimator);
    ZORVAN_REQUIRED(_rebornProgressBarLeft, _rebornProgressBarRight, _rebornProgressText);
    ZORVAN_REQUIRED(_giveupProgressBarLeft, _giveupProgressBarRight, _giveupProgressText);
    ZORVAN_OPTIONAL(_giveupDelay, _healthPercentTextColor, _rebornProgressTextColor, _giveProgressTextColor,
                    _longPressDuration, _longPressFadeSpeed, _costTextInvalidFont, _invalidFateAnnotation);
}

namespace {

/// Two shares of _longPressDuration. When a button has been held for the share VisibleHold, its bars appear. At the
/// share CompleteHold the button does its work.
constexpr float VisibleHold = 0.01f, CompleteHold = 0.99f;

// Fate equal to the cost is enough. A result of true also proves that the inventory exists, which
// callers rely on when they dereference GetMain.
bool CanPayRebirth() {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory && inventory->fate >= inventory->fateRebornCost;
}

} // namespace

void DefeatPanel::Init() {
    originCostTextFont = _rebornCostText->GetFont();
    backgroundOrginOpacity = _background->color.a;
    _invalidFateAnnotation.Init(this);

    _buyFateButton->onClick.AddListener(this, &DefeatPanel::OpenFateStore);
    _rebornButton->onClick.AddListener(this, &DefeatPanel::AskReborn);
    _confirmRebornButton->onClick.AddListener(this, &DefeatPanel::Reborn);
    _cancelRebornButton->onClick.AddListener(this, &DefeatPanel::CancelReborn);
    _giveupButton->onClick.AddListener(this, &DefeatPanel::AskGiveup);
    _confirmGiveupButton->onClick.AddListener(this, &DefeatPanel::Giveup);
    _cancelGiveupButton->onClick.AddListener(this, &DefeatPanel::CancelGiveup);
    InitRepeatButton(*_rebornButton, {this, &DefeatPanel::PressReborn}, {this, &DefeatPanel::ReleaseReborn});
    InitRepeatButton(*_giveupButton, {this, &DefeatPanel::PressGiveup}, {this, &DefeatPanel::ReleaseGiveup});
    _rebornConfirmAnimator->Init();
    _giveupConfirmAnimator->Init();
}

void DefeatPanel::InitRepeatButton(Button& button, PointerHandler press, PointerHandler release) {
    auto* trigger = button.Get<PointerTrigger>();
    // A button without a PointerTrigger can still be clicked, but not held.
    if (!trigger) return;
    trigger->onPress.AddListener(std::move(press));
    trigger->onRelease.AddListener(std::move(release));
}

void DefeatPanel::Open() {
    reborn.isPressed = giveup.isPressed = false;
    GetNode().SetActive(true);
    Refresh();
}

void DefeatPanel::Dismiss() {
    // Clears the held time as well as the press, so that the bars start at 0 when the panel opens
    // again.
    reborn = giveup = {};
    Widgets::Hide(_rebornConfirmAnimator, _giveupConfirmAnimator, this);
}

void DefeatPanel::Refresh() {
    Widget::Refresh();
    if (const PlayerInventory* inventory = PlayerInventory::GetMain())
        _messageLebel->Fill(
            Item::ToColorText(NumberExtention::ToPercent(inventory->fateRebornHeal / 100), _healthPercentTextColor));
    RefreshFate();
}

void DefeatPanel::RefreshFate() {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    if (!inventory) return;
    _fateText->SetText(std::to_string(inventory->fate));
    _rebornCostText->SetText(std::to_string(inventory->fateRebornCost));
    SetCostFont(*_rebornCostText, CanPayRebirth());
}

void DefeatPanel::SetCostFont(AnyLabel& textWidget, bool valid) const {
    // If content sets no font for an invalid cost, the original font stays in use.
    textWidget.SetFont(valid || !_costTextInvalidFont ? originCostTextFont : _costTextInvalidFont);
}

void DefeatPanel::OpenFateStore() {
    if (const BattleCanvas* canvas = BattleCanvas::GetMain()) canvas->fateStoreWindow->Open();
}

// Pops up a note when the fate is too low, so it suits answers to the player's input, not silent
// tests. CanPayRebirth is the silent one.
bool DefeatPanel::CheckFate() {
    if (CanPayRebirth()) return true;
    _invalidFateAnnotation.Pop();
    return false;
}

void DefeatPanel::AskReborn() {
    if (!CheckFate()) return;
    _rebornCostFateText->SetText(std::to_string(PlayerInventory::GetMain()->fateRebornCost));
    _rebornConfirmAnimator->Open();
}

void DefeatPanel::Reborn() {
    Hero* hero = PlayersHero::Find();
    // The fate is checked again because a completed hold gets here without AskReborn, and because
    // it may have changed while the confirm box was open. CheckFate stands last, so no note pops
    // up when the panel is inactive or there is no hero.
    if (!GetNode().IsActive() || !hero || !CheckFate()) return;
    PlayerInventory& inventory = *PlayerInventory::GetMain();
    inventory.AddFate(-inventory.fateRebornCost);
    // Saves right after the payment, before the rebirth effect starts.
    inventory.owner->SaveInventory();
    RefreshFate();
    hero->PlayRebornEffect();
    Dismiss();
}

void DefeatPanel::Giveup() {
    if (!GetNode().IsActive()) return;
    Dismiss();
    EarlierBattleWindow* window = EarlierBattleWindow::GetMain();
    if (!window) return;
    window->ShowGiveupPanel();
    // The delayed call is tied to the battle window, not to this panel, which Dismiss has just
    // hidden.
    ComponentExtension::Invoke(
        *window, [] { BattleGameMode::GetMain()->FinishBattle(); }, _giveupDelay);
}

// Without enough fate the hold doesn't start, and the press only pops up the note.
void DefeatPanel::PressReborn(const PointerEvent&) { reborn.isPressed = CheckFate(); }

void DefeatPanel::OnFrame() {
    const float rebornShare = Advance(
        reborn, {_rebornProgressBarLeft, _rebornProgressBarRight, _rebornProgressText, _rebornProgressTextColor, 0});
    // Rebirth takes precedence. While its bars are visible, the hold for giving up stands still,
    // and its bars must be hidden here because its Advance is skipped.
    if (rebornShare > VisibleHold) {
        Widgets::Hide(_giveupProgressBarLeft, _giveupProgressBarRight, _giveupProgressText->GetNode().GetParent());
        if (rebornShare >= CompleteHold) Reborn();
        return;
    }
    // Both calls of Advance set the message label and the background. This one runs second, so its
    // result counts whenever the rebirth bars are hidden.
    const float giveupShare = Advance(
        giveup, {_giveupProgressBarLeft, _giveupProgressBarRight, _giveupProgressText, _giveProgressTextColor, 1.05f});
    if (giveupShare >= CompleteHold) Giveup();
}

float DefeatPanel::Advance(Hold& hold, const HoldLook& look) {
    // A held button gains time at normal speed, and a released one loses it _longPressFadeSpeed
    // times as fast. At speed 2, a hold of 0.6 seconds is gone after 0.3.
    const float step = Time::GetDelta() * (hold.isPressed ? 1 : -_longPressFadeSpeed);
    hold.time = std::clamp(hold.time + step, 0.f, _longPressDuration);
    // A duration of 0 gives the share 0 instead of a division by zero, so a hold then never
    // completes. With a duration of 2 seconds, CompleteHold is reached after 1.98.
    const float share = _longPressDuration > 0 ? hold.time / _longPressDuration : 0;

    const bool isVisible = share > VisibleHold;
    for (Slider* bar : {look.left, look.right}) {
        Widgets::SetShown(bar, isVisible);
        bar->SetValue(share);
    }
    Widgets::SetShown(look.text->GetNode().GetParent(), isVisible);
    Widgets::SetShown(_messageLebel, !isVisible);
    if (isVisible) look.text->SetText(Item::ToColorText(NumberExtention::ToIntText(share * 100) + "%", look.color));
    // Blends from the original opacity to that of the look. From 0.8, rebirth with target 0 gives
    // 0.4 at share 0.5. Giving up with target 1.05 reaches 1 at share 0.8, and Clamp01 cuts off
    // the rest.
    _background->color = _background->color.WithAlpha(Clamp01(Lerp(backgroundOrginOpacity, look.opacity, share)));
    return share;
}

} // namespace Zorvan::Game::Earlier
