/*
 * Connects a flying ammo to its optional target behavior and hit counter. A touch goes through
 * Enter to the penetrate behavior, which calls back either Penetrated, to play the hook, or
 * Finished, to end the bullet. Settings come from separate components and are gathered in one
 * record after loading. The concrete branch hands its emit and penetrate procedures to the leaf.
 */
#include "tree/ammo/Bullet.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBulletMovementHighDefine, emitSpeed);
ZORVAN_FIELDS(FBulletMovementDefine, emitSpeed, high);
ZORVAN_REGISTER(FBulletDefineBase, FBulletDefine);
ZORVAN_DESCRIBE(BulletMovementSourceBranch) {
    ZORVAN_OPTIONAL(movement);
    type.Main("movement");
}
ZORVAN_FIELDS(BulletAmmoSourceBranch, movement, timer, penetrate, bulletDefineData);
ZORVAN_DESCRIBE(BulletBranch) { DescribePhases(type); }
ZORVAN_FIELDS(BulletConcreteBranch, emitProcedure, penetrateProcedure);

FPeriodTickerData* BulletAmmoSourceBranch::GetTimerDefine() const { return timer ? timer->GetTickerData() : nullptr; }

void BulletAmmoSourceBranch::DataLoaded() {
    // Each pointer refers to the component's own settings, and is null if that component is not
    // set.
    AmmoSourceBranch::DataLoaded();
    bulletDefineData->movementData = GetMovementDefine();
    bulletDefineData->ammoTickerData = GetTimerDefine();
    bulletDefineData->penetrateData = GetPenetrateDefine();
}

void BulletLeaf::Construct() {
    ParticleLeaf::Construct();
    if (targetBehaviorPointer) ConstructTarget();
    if (penetrateBehaviorPtr) ConstructPenetrate();
    ConstructProcedure(onPenetrate);
}

void BulletLeaf::ConstructTarget() {
    ConstructLeaf(targetBehaviorPointer);
    targetBehaviorPointer->watchDelegate = {this, &BulletLeaf::Watch};
    targetBehaviorPointer->unwatchDelegate = {this, &BulletLeaf::Unwatch};
}

void BulletLeaf::ConstructPenetrate() {
    ConstructLeaf(penetrateBehaviorPtr);
    // The behavior calls both delegates without checking them, so they must be bound before the
    // first hit.
    penetrateBehaviorPtr->penetrateDelegate = {this, &BulletLeaf::Penetrated};
    penetrateBehaviorPtr->finishDelegate = {this, &BulletLeaf::Finished};
}

void BulletLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    InitProcedure(onPenetrate, probe);
}

void BulletLeaf::Clear(FProbe* probe) {
    // The target is released and the hit counter is cleared before the base class clears the leaf.
    // Clearing the counter also stops a running stay, which could otherwise finish the bullet
    // after it was cleared.
    SetAffectTarget(nullptr, probe);
    if (penetrateBehaviorPtr) penetrateBehaviorPtr->Clear(probe);
    ParticleLeaf::Clear(probe);
}

void BulletLeaf::Enter(FProbe* probe) {
    // Without a penetrate behavior, a hit is not counted, plays no penetrate hook and does not end
    // the bullet here.
    if (penetrateBehaviorPtr) penetrateBehaviorPtr->Enter(probe);
}

void BulletLeaf::ExecutePenetrate(FProbe* probe) { PerformProcedure(onPenetrate, ChainAmmoContext(probe)); }

// A value below 1 turns counting off, because the behavior's Enter then returns at once.
void BulletLeaf::SetPenetrateCount(int value) {
    ZORVAN_ASSERT(penetrateBehaviorPtr);
    penetrateBehaviorPtr->countValue = value;
}

// Values up to 0.01 end the bullet at its last hit without a stay. A stay that has already begun
// keeps its old length.
void BulletLeaf::SetPenetrateStay(float value) {
    ZORVAN_ASSERT(penetrateBehaviorPtr);
    penetrateBehaviorPtr->stayValue = value;
}

void BulletLeaf::SetAffectTarget(SkillBranch* target, FProbe* probe) {
    // Without a target behavior, the call has no effect and GetTarget keeps returning null.
    if (targetBehaviorPointer) targetBehaviorPointer->SetTarget(target, probe);
}

void BulletConcreteBranch::Edit() {
    BulletBranch::Edit();
    emitProcedure->thisObject = this;
    penetrateProcedure->thisObject = this;
}

void BulletConcreteBranch::Construct() {
    BulletBranch::Construct();
    emitProcedure->Construct();
    penetrateProcedure->Construct();
    // The leaf must exist before the hooks are assigned below. A leaf that a subclass has enrolled
    // is kept and gets the same hooks.
    if (!GetLeaf()) EnrolLeaf(NewLeaf<BulletLeaf>());
    GetLeaf()->onEmit = emitProcedure;
    GetLeaf()->onPenetrate = penetrateProcedure;
}

} // namespace Zorvan::Game
