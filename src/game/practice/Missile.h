#pragma once

#include "game/practice/Fighter.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

/// Flies straight ahead at its authored speed.
class FlightLeaf : public AmmoProjectileMovementLeaf {
    ZORVAN_CLASS(FlightLeaf, AmmoProjectileMovementLeaf)
public:
    void Emit(FProbe* probe = nullptr) override { SetVelocity(Vec3(GetSpeed(), 0, 0)); }
    void Update(float deltaTime, FProbe* probe = nullptr) override { ProjectileMove(GetVelocity() * deltaTime); }
};
class FlightMovement : public Concrete<AmmoMovement, FlightLeaf> {
    ZORVAN_CLASS(FlightMovement, Concrete<AmmoMovement, FlightLeaf>)
};

/// A bullet that flies, hits every fighter but its own, and breaks on walls.
class MissileLeaf : public BulletLeaf {
    ZORVAN_CLASS(MissileLeaf, BulletLeaf)
public:
    void Construct() override;
    void Spawned(FProbe* probe) override;
    /// The flight is over: it bursts and goes back to the pool.
    void Finished(FProbe* probe) override;

    void Fly(float deltaTime);
    void Meet(Collider& other);

private:
    AmmoMovementLeaf* movement = nullptr;
    Ref<FHitProbeContext> hit = MakeRef<FHitProbeContext>();

    /// Plays a hook where the missile is now.
    void Perform(FProcedure* procedure, FighterBranch* target);
};

class MissileBranch : public BulletConcreteBranch {
    ZORVAN_CLASS(MissileBranch, BulletConcreteBranch)
public:
    void Edit() override;
    void Construct() override;
    void OnFrame() override { leaf->Fly(GetDeltaTime()); }
    void OnTriggerEnter(Collider& other) override { leaf->Meet(other); }

private:
    friend class MissileLeaf;
    MissileLeaf* leaf = New<MissileLeaf>();
    /// Seconds until it ends by itself, and the fighters it can hit.
    float duration = 2;
    int targets = 1;
    FProcedure *hitProcedure = New<FProcedure>(), *burstProcedure = New<FProcedure>();
};

} // namespace Zorvan::Game
