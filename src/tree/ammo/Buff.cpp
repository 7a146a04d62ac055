#include "tree/ammo/Buff.h"

#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FBuffStackDefine) {
    type.Field("stackStep", &FBuffStackDefine::stackStep);
    type.Field("reduceStep", &FBuffStackDefine::reduceStep);
    type.Field("stackMax", &FBuffStackDefine::stackMax);
}
ZORVAN_DESCRIBE(FBuffDefineBase) {}
ZORVAN_DESCRIBE(FBuffDefine) {}
ZORVAN_DESCRIBE(BuffStackSourceBranch) { type.Field("stack", &BuffStackSourceBranch::stack); }
ZORVAN_DESCRIBE(BuffAmmoSourceBranch) {
    type.Field("stack", &BuffAmmoSourceBranch::stack);
    type.Field("timer", &BuffAmmoSourceBranch::timer);
    type.Field("buffDefineData", &BuffAmmoSourceBranch::buffDefineData);
}
ZORVAN_DESCRIBE(BuffStackBehavior) {}
ZORVAN_DESCRIBE(RefreshBuffStackBehavior) {}
ZORVAN_DESCRIBE(BuffLeaf) {}
ZORVAN_DESCRIBE(BuffBranch) {}
ZORVAN_DESCRIBE(BuffConcreteBranch) {
    type.Field("affectProcedure", &BuffConcreteBranch::affectProcedure);
    type.Field("stackProcedure", &BuffConcreteBranch::stackProcedure);
    type.Field("sufficeProcedure", &BuffConcreteBranch::sufficeProcedure);
    type.Field("refreshProcedure", &BuffConcreteBranch::refreshProcedure);
    type.Field("reduceProcedure", &BuffConcreteBranch::reduceProcedure);
    type.Field("defectProcedure", &BuffConcreteBranch::defectProcedure);
}
ZORVAN_DESCRIBE(ObserverLeaf) {}
ZORVAN_DESCRIBE(BuffStackObserver) { type.Field("className", &BuffStackObserver::className); }
ZORVAN_DESCRIBE(BuffStackObserverSourceAsset) {}

FPeriodTickerData* BuffAmmoSourceBranch::GetTimerDefine() const { return timer ? timer->GetTickerData() : nullptr; }

void BuffAmmoSourceBranch::DataLoaded() {
    AmmoSourceBranch::DataLoaded();
    buffDefineData->SetStack(GetStackDefine());
    buffDefineData->SetAmmoTicker(GetTimerDefine());
}

void RefreshBuffStackBehavior::Init(FProbe* probe) {
    BuffStackBehavior::Init(probe);
    SetStack(0);
}

void RefreshBuffStackBehavior::Stack(FProbe* probe) {
    if (!CanStack(probe)) return;
    SetStack(std::min(GetStack() + GetStackStep(), GetStackMax() - 1));
    GetBuff()->Stack(probe);
    if (IsStackTop(probe)) GetBuff()->Suffice(probe);
}

void RefreshBuffStackBehavior::Reduce(FProbe* probe) {
    if (!CanReduce(probe)) return;
    SetStack(std::max(GetStack() - GetReduceStep(), 0));
    GetBuff()->Reduce(probe);
    if (IsStackBottom(probe)) GetBuff()->Defect(probe);
}

void BuffLeaf::Construct() {
    ParticleLeaf::Construct();
    if (targetBehaviorPointer) ConstructTarget();
    if (stackBehaviorPointer) ConstructStack();
}

void BuffLeaf::ConstructTarget() {
    targetBehaviorPointer->SetObject(GetObject());
    targetBehaviorPointer->SetOnWatch({this, &BuffLeaf::Affect});
    targetBehaviorPointer->SetOnUnwatch({this, &BuffLeaf::Defect});
    targetBehaviorPointer->Construct();
}

void BuffLeaf::ConstructStack() {
    stackBehaviorPointer->SetBuff(this);
    stackBehaviorPointer->SetObject(GetObject());
    stackBehaviorPointer->Construct();
}

void BuffLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    affixList.clear();
    for (FProcedure* hook : hooks) InitProcedure(hook, probe);
    if (stackBehaviorPointer) stackBehaviorPointer->Init(probe);
}

void BuffLeaf::Clear(FProbe* probe) {
    affixList.clear();
    ParticleLeaf::Clear(probe);
}

void BuffLeaf::Spawned(FProbe* probe) {
    ParticleLeaf::Spawned(probe);
    Affect(probe);
}

void BuffLeaf::Refresh(FProbe* probe) {
    if (stackBehaviorPointer) stackBehaviorPointer->Refresh(probe);
    ExecuteRefresh(probe);
}

void BuffLeaf::Affect(FProbe* probe) {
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
    return {affectProcedure, stackProcedure, sufficeProcedure, refreshProcedure, reduceProcedure, defectProcedure};
}

void BuffConcreteBranch::Edit() {
    BuffBranch::Edit();
    for (FProcedure* procedure : GetProcedures()) procedure->SetObject(this);
}

void BuffConcreteBranch::Construct() {
    BuffBranch::Construct();
    for (FProcedure* procedure : GetProcedures()) procedure->Construct();
    if (BuffLeaf* leaf = GetLeaf()) leaf->SetHooks(GetProcedures());
}

float BuffStackObserver::GetValue(FProbe* probe) {
    auto* buff = probe ? Cast<BuffBranch>(probe->GetObject()) : nullptr;
    return buff ? static_cast<float>(buff->GetStack()) : 0;
}

} // namespace Zorvan::Game
