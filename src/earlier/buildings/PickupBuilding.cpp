/*
 * Links a chest or gate and its trigger in both directions, and switches the trigger off for the
 * hero when the building disappears.
 */
#include "earlier/buildings/PickupBuilding.h"

#include "earlier/buildings/PickupTrigger.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PickupBuilding) {
    ZORVAN_REQUIRED(slot);
    ZORVAN_OPTIONAL(pickupSlot);
}

void PickupBuilding::Open(PickupTrigger& trigger) {
    pickupTrigger = &trigger;
    trigger.building = this;
}

void PickupBuilding::Disappear() {
    Dead();
    if (pickupTrigger) pickupTrigger->SetHeroInteractive(false);
}

} // namespace Zorvan::Game::Earlier
