/*
 * Runs the life of a buff: it sets up the target and stack behaviors, attaches and detaches
 * affixes, and plays the hooks. The target behavior reports back through delegates that lead to
 * Affect and Defect. Refresh goes to the stack behavior, which holds a pointer back to the leaf.
 * The concrete branch creates the procedures and hands them to its leaf.
 */
#include "tree/ammo/Buff.h"

#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FBuffDefineBase, FBuffDefine);
ZORVAN_FIELDS(BuffAmmoSourceBranch, stack, timer, buffDefineData);
ZORVAN_DESCRIBE(BuffBranch) {
    DescribePhases(type);
    ZORVAN_METHODS(Refresh);
}
ZORVAN_FIELDS(BuffConcreteBranch, affectProcedure, stackProcedure, sufficeProcedure, refreshProcedure, reduceProcedure,
              defectProcedure);

FPeriodTickerData* BuffAmmoSourceBranch::GetTimerDefine() const { return timer ? timer->GetTickerData() : nullptr; }

void BuffAmmoSourceBranch::DataLoaded() {
    AmmoSourceBranch::DataLoaded();
    // The record stores the components' own pointers, not copies. A missing component leaves its
    // pointer null.
    buffDefineData->stackData = GetStackDefine();
    buffDefineData->ammoTickerData = GetTimerDefine();
}

void BuffLeaf::Construct() {
    ParticleLeaf::Construct();
    for (FProcedure* hook : hooks) ConstructProcedure(hook);
    if (targetBehaviorPointer) ConstructTarget();
    if (stackBehaviorPointer) ConstructStack();
}

void BuffLeaf::ConstructTarget() {
    ConstructLeaf(targetBehaviorPointer);
    targetBehaviorPointer->watchDelegate = {this, &BuffLeaf::Affect};
    targetBehaviorPointer->unwatchDelegate = {this, &BuffLeaf::Defect};
}

void BuffLeaf::ConstructStack() {
    // The back pointer is set before the behavior is constructed. Stack and Reduce of the
    // refreshing behavior assert that it is there.
    stackBehaviorPointer->buffLeaf = this;
    ConstructLeaf(stackBehaviorPointer);
}

void BuffLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    // Drops the affixes of an earlier use, so that a reused leaf does not attach them again.
    affixList.clear();
    for (FProcedure* hook : hooks) InitProcedure(hook, probe);
    if (stackBehaviorPointer) stackBehaviorPointer->Init(probe);
}

void BuffLeaf::Clear(FProbe* probe) {
    // The target must go while affixList is still filled, because Defect detaches the affixes in
    // that list. If the list were emptied first, they would stay attached.
    SetTarget(nullptr, GetAmmoContext());
    affixList.clear();
    ParticleLeaf::Clear(probe);
}

void BuffLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    if (!IsOver()) Affect(probe);
}

void BuffLeaf::Refresh(FProbe* probe) {
    // The stack level changes first, so the refresh hook already sees the new level.
    if (stackBehaviorPointer) stackBehaviorPointer->Refresh(probe);
    ExecuteRefresh(probe);
}

void BuffLeaf::Affect(FProbe* probe) {
    // The size is read again in each round, so the loop stays valid if Attach adds an affix. A
    // growing vector would invalidate the iterators of a range-based loop.
    for (std::size_t i = 0; i < affixList.size(); ++i) affixList[i]->Attach(probe);
    ExecuteAffect(probe);
}

void BuffLeaf::Defect(FProbe* probe) {
    for (std::size_t i = 0; i < affixList.size(); ++i) affixList[i]->Detach(probe);
    ExecuteDefect(probe);
}

void BuffLeaf::SetTarget(SkillBranch* target, FProbe* probe) {
    if (targetBehaviorPointer) targetBehaviorPointer->SetTarget(target, probe);
}

BuffConcreteBranch::BuffConcreteBranch()
    : affectProcedure(New<FProcedure>()), stackProcedure(New<FProcedure>()), sufficeProcedure(New<FProcedure>()),
      refreshProcedure(New<FProcedure>()), reduceProcedure(New<FProcedure>()), defectProcedure(New<FProcedure>()) {}

std::array<FProcedure*, 6> BuffConcreteBranch::GetProcedures() const {
    // BuffLeaf picks hooks by position, so this order must match its Hook enum. For example,
    // refreshProcedure is at index 3, which is RefreshHook.
    return {affectProcedure, stackProcedure, sufficeProcedure, refreshProcedure, reduceProcedure, defectProcedure};
}

void BuffConcreteBranch::Edit() {
    BuffBranch::Edit();
    for (FProcedure* procedure : GetProcedures()) procedure->thisObject = this;
}

void BuffConcreteBranch::Construct() {
    BuffBranch::Construct();
    for (FProcedure* procedure : GetProcedures()) procedure->Construct();
    // A subclass must enrol its own leaf before this check. The hooks then go to whichever leaf is
    // enrolled.
    if (!GetLeaf()) EnrolLeaf(NewLeaf<BuffLeaf>());
    GetLeaf()->SetHooks(GetProcedures());
}

} // namespace Zorvan::Game
