/*
 * Moves a bullet by direction, speed and frame time; Play sets the speed, and Stop halts the
 * bullet by setting it to 0.
 */
#include "game/ammo/FlipbookAmmoMovement.h"

namespace Zorvan::Game {

void FlipbookAmmoMovementLeaf::Init(FProbe* probe) {
    AmmoProjectileMovementLeaf::Init(probe);
    // An earlier flight may have changed the direction, so it starts from straight ahead again.
    directionVector = Vec2(1, 0);
}

void FlipbookAmmoMovementLeaf::Play(FProbe* probe) {
    AmmoProjectileMovementLeaf::Play(probe);
    SetSpeed(emitSpeedValue);
}

void FlipbookAmmoMovementLeaf::Update(float deltaTime, FProbe*) {
    if (GetSpeed() != 0) ProjectileMove(Vec3(directionVector * GetSpeed() * deltaTime, 0));
}

void FlipbookAmmoMovementLeaf::Stop(FProbe* probe) {
    AmmoProjectileMovementLeaf::Stop(probe);
    SetSpeed(0);
}

} // namespace Zorvan::Game
