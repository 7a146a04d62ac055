/*
 * Runs a missile from its spawn to its end. The branch passes frames and trigger contacts to the
 * leaf, which moves through an AmmoMovement on the same node and decides whether a contact is a
 * wall, a fighter to hit or nothing. One hit context serves both procedures and is filled anew
 * before each.
 */
#include "game/practice/Missile.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FlightLeaf) {}
ZORVAN_DESCRIBE(FlightMovement) {}
ZORVAN_DESCRIBE(MissileLeaf) {}
ZORVAN_DESCRIBE(MissileBranch) {
    type.Field("duration", &MissileBranch::duration);
    type.Field("targets", &MissileBranch::targets);
    type.Field("hitProcedure", &MissileBranch::hitProcedure);
    type.Field("burstProcedure", &MissileBranch::burstProcedure);
}

void MissileBranch::Edit() {
    BulletConcreteBranch::Edit();
    EnrolLeaf(leaf);
}

void MissileBranch::Construct() {
    BulletConcreteBranch::Construct();
    // Both procedures need their object before they are constructed.
    for (FProcedure* procedure : {hitProcedure, burstProcedure}) {
        procedure->SetObject(this);
        procedure->Construct();
    }
    leaf->Construct();
}

void MissileLeaf::Construct() {
    const auto& missile = static_cast<MissileBranch&>(*GetObject());
    auto* penetration = New<BulletPenetrateBehavior>();
    penetration->SetCount(missile.targets);
    SetPenetrateBehavior(penetration);
    BulletLeaf::Construct();
    SetDuration(missile.duration);
    CreateTimer();
    // Without an AmmoMovement on the node this stays null, and Spawned and Fly leave out the
    // movement.
    if (auto* flight = missile.GetNode().Get<AmmoMovement>()) movement = flight->GetLeaf();
    hit->SetObject(GetObject());
    hit->SetContent(this);
}

void MissileLeaf::Spawned(FProbe* probe) {
    BulletLeaf::Spawned(probe);
    if (movement) movement->Emit(probe);
}

void MissileLeaf::Fly(float deltaTime) {
    if (movement) movement->Update(deltaTime);
}

void MissileLeaf::Meet(Collider& other) {
    const auto& missile = static_cast<MissileBranch&>(*GetObject());
    if (missile.GetAmmoOwner()->IsRuined()) return; // it has hit something else in the same moment
    auto* fighter = other.GetNode().GetAbove<FighterBranch>();
    if (!other.IsTrigger()) {
        // The feet of a fighter stop nothing that flies.
        if (!fighter) Finish(nullptr);
        return;
    }
    // A trigger that belongs to no fighter, to the shooter or to somebody dead neither uses up the
    // missile nor ends it.
    if (!fighter || fighter == GetRole() || !fighter->GetLeaf()->IsAlive()) return;

    Perform(missile.hitProcedure, fighter);
    Enter(hit);
}

// The target is null for a burst, so a StrikeLeaf that finds this context hurts nobody.
void MissileLeaf::Perform(FProcedure* procedure, FighterBranch* target) {
    hit->SetParent(GetAmmoContext());
    hit->SetTarget(target);
    hit->SetWorldTransform(FTransform(GetObject()->GetNode()));
    procedure->Perform(hit);
}

void MissileLeaf::Finished(FProbe* probe) {
    const auto& missile = static_cast<MissileBranch&>(*GetObject());
    // Once the ammo is ruined, another call must not burst it again.
    if (missile.GetAmmoOwner()->IsRuined()) return;
    Perform(missile.burstProcedure, nullptr);
    BulletLeaf::Finished(probe);
    // Comes last, because the burst still needs the missile's place and context.
    missile.GetAmmoOwner()->Ruin(probe);
}

} // namespace Zorvan::Game
