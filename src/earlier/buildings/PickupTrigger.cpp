/*
 * Creates the pickup of a chest from a template and lets the hero select it once. InitPickup makes
 * the copy and registers SelectPickup on the interact action. While the hero is in the area, the
 * battle window shows the pickup and the building is active; both are undone when he leaves.
 */
#include "earlier/buildings/PickupTrigger.h"

#include "earlier/buildings/ChestBuilding.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PickupTrigger) {
    type.Field("_pickup", &PickupTrigger::_pickup);
    ZORVAN_OPTIONAL(pickupSlot, _pickEffect);
}

namespace {

void AnnouncePickup(Pickup* pickup) {
    if (const BattleGameMode* mode = BattleGameMode::GetMain()) mode->battleWindow->SetPickup(pickup);
}

} // namespace

void PickupTrigger::OnCreate() {
    if (_pickup) InitPickup(*_pickup, pickupSlot);
}

// A null slot is replaced by the trigger's own pickupSlot, which SpawnPickup recognises as the
// sign to hide the copy.
void PickupTrigger::InitPickup(Pickup& source, Node* slot) {
    SpawnPickup(source, slot ? slot : pickupSlot.Get());
    interactiveAction.AddListener(this, &PickupTrigger::SelectPickup);
    if (_pickEffect) _pickEffect->Init();
}

void PickupTrigger::SpawnPickup(Pickup& source, Node* slot) {
    // Without a slot, the pickup becomes a child of the trigger, so that both are destroyed together.
    pickup = &Instantiate(source, slot ? slot : &GetNode());
    pickup->source = &source;
    // The copy is visible only in a slot other than pickupSlot. If both are null, the two are
    // equal as well, and the copy below the trigger stays hidden.
    pickup->GetNode().SetActive(slot != pickupSlot);
}

void PickupTrigger::SelectPickup() {
    // While the camera is at another chest, this one cannot be opened. Otherwise the hero would get two rewards.
    if (!pickup || pickup->hasPicked || ChestBuilding::IsAnyInCloseUp()) return;
    if (pickup->itemGenerator) pickup->itemGenerator->onSelectPickup.Invoke(pickup);
    pickup->selectAction.Invoke();
    // Set after the listeners have run, so they still see the pickup as not picked. From here on,
    // further selections return early.
    pickup->hasPicked = true;
    ProcedureNode::PlayEffect(_pickEffect, GetNode().GetPosition(), GetNode().GetRotation());
}

void PickupTrigger::SetInteractiveAction(CharacterPlayerController& controller) {
    InteractiveTrigger::SetInteractiveAction(controller);
    AnnouncePickup(pickup);
    if (building) building->Active();
}

void PickupTrigger::UnsetInteractiveAction(CharacterPlayerController& controller) {
    InteractiveTrigger::UnsetInteractiveAction(controller);
    AnnouncePickup(nullptr);
    if (building) building->Deactive();
}

} // namespace Zorvan::Game::Earlier
