/*
 * Bullets that fly straight, and dummies that add up the damage done to them. A spawned missile
 * has its movement set a velocity, and each frame of the branch then moves it on. A trigger
 * contact goes from the branch to the leaf, which fills one hit context and performs the branch's
 * procedure with it. A strike that is played with that context finds the dummy there and wounds
 * it. Contexts and damage records are made once and filled anew for each hit.
 */
#pragma once

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/Bullet.h"
#include "tree/base/TransformProbe.h"
#include "tree/emitter/Attacker.h"
#include "tree/pawn/Role.h"

// The least that makes bullets and their targets of the tree's classes, without the rules of the game.

namespace Zorvan::Game {

/// An enemy that stands still and counts its wounds.
class DummyBranch : public Concrete<RoleBranch, RoleLeaf> {
    ZORVAN_CLASS(DummyBranch, Concrete<RoleBranch, RoleLeaf>)
public:
    float wounds = 0;
};

class FHitProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FHitProbeContext, FTransformProbeContext)
public:
    Ptr<DummyBranch> target;
};

/// Hurts the dummy that was hit.
class StrikeLeaf : public AttackerLeaf {
    ZORVAN_CLASS(StrikeLeaf, AttackerLeaf)
public:
    // The probe must lead to a hit context whose target is set, as both are used without a check.
    // The wounds grow by what the record holds after BuildDamage, not by the number drawn, so a
    // change made there counts.
    void Play(FProbe* probe) override {
        ExecutePlay(probe);
        auto* hit = FindProbe<FHitProbeContext>(probe);
        record->SetParent(hit);
        record->valueData = damage.Get();
        BuildDamage(record);
        hit->target->wounds += record->valueData;
    }

private:
    RandFloat damage = {5, 10};
    Ref<FDamage> record = MakeRef<FDamage>();
};
class StrikeBranch : public Concrete<AttackerBranch, StrikeLeaf> {
    ZORVAN_CLASS(StrikeBranch, Concrete<AttackerBranch, StrikeLeaf>)
};

/// Flies straight ahead at its authored speed.
class FlightLeaf : public AmmoProjectileMovementLeaf {
    ZORVAN_CLASS(FlightLeaf, AmmoProjectileMovementLeaf)
public:
    // The speed is read here once for each flight; Update only scales the vector by the time, so a
    // speed of 8 over half a second moves it by 4.
    void Emit(FProbe* = nullptr) override { velocityVector = Vec3(GetSpeed(), 0, 0); }
    void Update(float deltaTime, FProbe* = nullptr) override { ProjectileMove(velocityVector * deltaTime); }
};
class FlightMovement : public Concrete<AmmoMovement, FlightLeaf> {
    ZORVAN_CLASS(FlightMovement, Concrete<AmmoMovement, FlightLeaf>)
};

/// A bullet that goes back to the pool with its third target, or after two seconds.
class MissileLeaf : public BulletLeaf {
    ZORVAN_CLASS(MissileLeaf, BulletLeaf)
public:
    void Construct() override {
        // The order matters: the penetration is in place before the base constructs itself, and
        // the duration is set after that but before CreateTimer.
        auto* penetration = NewOwned<BulletPenetrateBehavior>(this);
        penetration->countValue = 3;
        penetrateBehaviorPtr = penetration;
        BulletLeaf::Construct();
        durationValue = 2;
        CreateTimer();
        // The node must have an AmmoMovement. Its leaf is kept, so that frames need not look it
        // up.
        movement = GetObject()->GetNode().Get<AmmoMovement>()->GetLeaf();
        hit->SetObject(GetObject());
        hit->SetContent(this);
    }
    void Spawned(FProbe* probe) override {
        BulletLeaf::Spawned(probe);
        movement->Emit(probe);
    }
    // A bullet may end by its targets or by its time. Whichever comes second finds the ability
    // ruined and does nothing.
    void Finished(FProbe* probe) override {
        if (GetAbility().IsRuined()) return;
        BulletLeaf::Finished(probe);
        GetAbility().Ruin(probe);
    }

    void Fly(float deltaTime) { movement->Update(deltaTime); }
    // The dummy is null when the collider belongs to none. The procedure is performed before
    // Enter, so that a hit with which the bullet ends is still played. As the context is shared by
    // all hits of this bullet, its target holds only until the next one.
    void Meet(DummyBranch* dummy, FProcedure& procedure) {
        if (!dummy || GetAbility().IsRuined()) return; // it has hit something else in the same moment
        hit->SetParent(GetAmmoContext());
        hit->SetWorldTransform(FTransform(GetObject()->GetNode()));
        hit->target = dummy;
        procedure.Perform(hit);
        Enter(hit);
    }

private:
    AmmoMovementLeaf* movement = nullptr;
    Ref<FHitProbeContext> hit = MakeRef<FHitProbeContext>();

    AmmoAbility& GetAbility() const { return *static_cast<AmmoBranch*>(GetObject())->ammoAbility.Get(); }
};

class MissileBranch : public BulletConcreteBranch {
    ZORVAN_CLASS(MissileBranch, BulletConcreteBranch)
public:
    void Edit() override {
        BulletConcreteBranch::Edit();
        EnrolLeaf(leaf);
    }
    void Construct() override {
        BulletConcreteBranch::Construct();
        // The procedure is given its owner before it is constructed.
        hitProcedure->thisObject = this;
        hitProcedure->Construct();
        leaf->Construct();
    }
    void OnFrame() override { leaf->Fly(GetDeltaTime()); }
    void OnTriggerEnter(Collider& other) override {
        leaf->Meet(other.GetNode().GetAbove<DummyBranch>(), *hitProcedure);
    }

private:
    MissileLeaf* leaf = New<MissileLeaf>();
    FProcedure* hitProcedure = New<FProcedure>();
};

ZORVAN_REGISTER(DummyBranch, StrikeBranch, FlightMovement);
ZORVAN_FIELDS(MissileBranch, hitProcedure);

} // namespace Zorvan::Game
