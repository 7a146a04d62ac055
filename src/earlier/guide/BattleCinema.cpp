/*
 * Runs the first battle's tutorial as a chain of callbacks: the opening window closes, Continue
 * waits briefly, and then the lessons on the controls and the gate follow if their guide flags are
 * set. The lesson on chests has its own entry point, PlaySelectItemGuide. The window and panel
 * pointers also tell whether a step is still running. The handlers that end a step set them to
 * null, so a second call has no effect.
 */
#include "earlier/guide/BattleCinema.h"

#include "earlier/buildings/GateTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupBuilding.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/screens/menus/CinemaWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"
#include "game/screens/UserGuideWindow.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BattleCinema) {
    ZORVAN_REQUIRED(_firstBattleCinemaWindow, _firstBattleUserGuidePanel, _enterGateUserGuidePanel,
                    _selectItemUserGuidePanel);
}

namespace {

BattleGameMode& GetGuidedBattle() { return *Ptr(BattleGameMode::GetMain()); }
UserGuide& GetBattleGuide() { return Game_Deprecate::GetDefaultPlayer()->userGuide; }

UserGuideMaskPanel* ShowLesson(const UserGuideMaskPanel* source) {
    return GetGuidedBattle().canvas->userGuideWindow->ShowGuide(source);
}

} // namespace

void BattleCinema::PlayFirstBattleCinema() {
    firstBattleCinemaWindow = _firstBattleCinemaWindow;
    // The window calls Continue on this pointer, so it is set before the window opens.
    firstBattleCinemaWindow->cinema = this;
    firstBattleCinemaWindow->Clear();
    firstBattleCinemaWindow->Open();
    firstBattleCinemaWindow->PlayNext();
}

void BattleCinema::Continue() {
    if (!firstBattleCinemaWindow) return;
    // The pointer is cleared before Close runs, so a further Continue returns at the check above.
    std::exchange(firstBattleCinemaWindow, nullptr)->Close();
    const auto goOn = [this] {
        if (GetBattleGuide().HasGuideFlag(UserGuide::FirstBattle))
            PlayFirstBattleGuide();
        else
            FirstBattleGuideFinished();
    };
    ComponentExtension::Invoke(*this, goOn, 0.2f);
}

void BattleCinema::PlayFirstBattleGuide() {
    UserGuideMaskPanel& panel = *ShowLesson(_firstBattleUserGuidePanel);
    panel.OnFinished().AddListener(this, &BattleCinema::FirstBattleGuideFinished);
    panel.PlayNext();
}

void BattleCinema::FirstBattleGuideFinished() {
    // This is reached with or without the lesson on the controls, so the room moves on in both
    // cases.
    GetGuidedBattle().GetRoom()->MoveNext();
    if (GetBattleGuide().HasGuideFlag(UserGuide::EnterGate)) PlayEnterGateGuide();
}

void BattleCinema::PlayEnterGateGuide() {
    const Room& room = *GetGuidedBattle().GetRoom();
    gateTrigger = room.gates.empty() ? nullptr : Cast<GateTrigger>(room.gates.front()->pickupTrigger);
    // Without a gate trigger there is nothing to wait for, so no panel is shown and the guide
    // flags stay as they are.
    if (!gateTrigger) return;
    enterGateMaskPanel = ShowLesson(_enterGateUserGuidePanel);
    enterGateMaskPanel->OnFinished().AddListener(this, &BattleCinema::EnterGateFinished);
    gateTrigger->onEnter.AddListener(this, &BattleCinema::PlayEnterGateInteractiveGuide);
    gateTrigger->onPassed.AddListener(this, &BattleCinema::GateEntered);
}

void BattleCinema::PlayEnterGateInteractiveGuide() {
    // A hero who leaves the gate and comes back must not be sent through it.
    gateTrigger->onEnter.RemoveListener(this, &BattleCinema::PlayEnterGateInteractiveGuide);
    // When the panel has played its last step, it calls EnterGateFinished, which sends the hero
    // through the gate.
    if (enterGateMaskPanel) enterGateMaskPanel->PlayNext();
}

void BattleCinema::EnterGateFinished() { gateTrigger->EnterGate(); }

void BattleCinema::GateEntered() {
    // StartGuide adds a flag each time, so without this check a second call would leave two
    // SelectItem flags, and one FinishGuide would not remove both.
    if (!enterGateMaskPanel) return;
    std::exchange(enterGateMaskPanel, nullptr)->GetNode().Destroy();
    UserGuide& guide = GetBattleGuide();
    guide.FinishGuide(UserGuide::FirstBattle);
    guide.FinishGuide(UserGuide::EnterGate);
    guide.StartGuide(UserGuide::SelectItem);
    // Saving comes last, so that the finished lessons and the newly started one are stored
    // together.
    Game_Deprecate::GetDefaultPlayer()->Save();
}

void BattleCinema::PlaySelectItemGuide() {
    const Room& room = *GetGuidedBattle().GetRoom();
    if (room.chests.empty()) return;
    selectItemMaskPanel = ShowLesson(_selectItemUserGuidePanel);
    selectItemMaskPanel->OnFinished().AddListener(this, &BattleCinema::SelectItemFinished);
    // The player may open any chest of the room, so the lesson listens to all of them.
    for (const PickupBuilding* chest : room.chests) {
        Pickup& pickup = *chest->pickupTrigger->pickup;
        pickup.selectAction.AddListener(this, &BattleCinema::OpenPickup);
        pickup.clearAction.AddListener(this, &BattleCinema::OfferClosed);
    }
}

void BattleCinema::OpenPickup() {
    // The listeners stay on the pickups after the lesson, so chests opened later must be ignored
    // here.
    if (!selectItemMaskPanel) return;
    // After a cancelled offer, the lesson starts from the beginning.
    selectItemMaskPanel->_acceptAction = {this, &BattleCinema::SelectItem};
    selectItemMaskPanel->Clear();
    selectItemMaskPanel->PlayNext();
}

void BattleCinema::SelectItem() {
    auto& offer = *GetGuidedBattle().canvas->selectionWindow;
    // A choice that the player has already made is kept. Otherwise entry 0 is selected, so that
    // Pick has something to take.
    if (offer.GetNode().IsActiveInHierarchy() && !offer.HasSelection()) offer.Select(0);
}

void BattleCinema::SelectItemFinished() {
    auto& offer = *GetGuidedBattle().canvas->selectionWindow;
    // If the player has already closed the offer with the keys, there is nothing left to pick.
    if (offer.GetNode().IsActiveInHierarchy()) offer.Pick();
    // Pick may already have ended the lesson through clearAction. The null check in OfferClosed
    // makes this second call harmless.
    OfferClosed();
}

void BattleCinema::OfferClosed() {
    if (!selectItemMaskPanel) return;
    std::exchange(selectItemMaskPanel, nullptr)->GetNode().Destroy();
    GetBattleGuide().FinishGuide(UserGuide::SelectItem);
}

} // namespace Zorvan::Game::Earlier
