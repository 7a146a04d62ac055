/*
 * Ruins ammo whose collider enters the trigger, with one probe context shared by all calls.
 * Colliders of other objects are ignored.
 */
#include "game/dungeon/gadgets/AmmoDeadline.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DungeonAmmoDeadline);

void DungeonAmmoDeadline::OnTriggerEnter(Collider& other) {
    if (auto* ammo = Cast<AmmoAbility>(other.GetNode().GetAbove<Chunk>())) ammo->Ruin(deadlineProbeContext);
}

} // namespace Zorvan::Game
