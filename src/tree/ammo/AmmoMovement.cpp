/*
 * Passes the configured speed to the movement leaf and moves the ammo's node by a given step.
 */
#include "tree/ammo/AmmoMovement.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AmmoMovement, speed);
ZORVAN_REGISTER(AmmoMovementSourceBranch, AmmoProjectileMovement);

void AmmoMovementLeaf::Init(FProbe* probe) {
    Leaf::Init(probe);
    SetEmitSpeed(0);
}

void AmmoMovement::Construct() {
    Branch::Construct();
    // A leaf that is enrolled after this point does not get `speed` from here.
    if (movementPointer) movementPointer->SetSpeed(speed);
}

void AmmoProjectileMovementLeaf::ProjectileMove(Vec3 velocity) {
    GetObject()->GetNode().Translate(velocity, Space::Self);
}

} // namespace Zorvan::Game
