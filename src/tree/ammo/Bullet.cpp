#include "tree/ammo/Bullet.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

void FBulletMovementHighDefine::Describe(RecordBuilder<FBulletMovementHighDefine>& record) {
    record.Field("emitSpeed", &FBulletMovementHighDefine::emitSpeed);
}
ZORVAN_DESCRIBE(FBulletMovementDefine) {
    type.Field("emitSpeed", &FBulletMovementDefine::emitSpeed);
    type.Field("high", &FBulletMovementDefine::high);
}
void FBulletPenetrateHighDefine::Describe(RecordBuilder<FBulletPenetrateHighDefine>& record) {
    record.Field("count", &FBulletPenetrateHighDefine::count).Field("stay", &FBulletPenetrateHighDefine::stay);
}
ZORVAN_DESCRIBE(FBulletPenetrateDefine) {
    type.Field("count", &FBulletPenetrateDefine::count);
    type.Field("stay", &FBulletPenetrateDefine::stay);
    type.Field("high", &FBulletPenetrateDefine::high);
}
ZORVAN_DESCRIBE(FBulletDefineBase) {}
ZORVAN_DESCRIBE(FBulletDefine) {}
ZORVAN_DESCRIBE(BulletMovementSourceBranch) { type.Field("movement", &BulletMovementSourceBranch::movement); }
ZORVAN_DESCRIBE(BulletPenetrateSourceBranch) { type.Field("penetrate", &BulletPenetrateSourceBranch::penetrate); }
ZORVAN_DESCRIBE(BulletAmmoSourceBranch) {
    type.Field("movement", &BulletAmmoSourceBranch::movement);
    type.Field("timer", &BulletAmmoSourceBranch::timer);
    type.Field("penetrate", &BulletAmmoSourceBranch::penetrate);
    type.Field("bulletDefineData", &BulletAmmoSourceBranch::bulletDefineData);
}
ZORVAN_DESCRIBE(BulletPenetrateBehavior) {}
ZORVAN_DESCRIBE(BulletLeaf) {}
ZORVAN_DESCRIBE(BulletBranch) {}
ZORVAN_DESCRIBE(BulletConcreteBranch) {
    type.Field("emitProcedure", &BulletConcreteBranch::emitProcedure);
    type.Field("penetrateProcedure", &BulletConcreteBranch::penetrateProcedure);
}
ZORVAN_DESCRIBE(PenetrateCountObserver) { type.Field("className", &PenetrateCountObserver::className); }

FPeriodTickerData* BulletAmmoSourceBranch::GetTimerDefine() const { return timer ? timer->GetTickerData() : nullptr; }

void BulletAmmoSourceBranch::DataLoaded() {
    AmmoSourceBranch::DataLoaded();
    bulletDefineData->SetMovement(GetMovementDefine());
    bulletDefineData->SetAmmoTicker(GetTimerDefine());
    bulletDefineData->SetPenetrate(GetPenetrateDefine());
}

void BulletPenetrateBehavior::Clear(FProbe* probe) {
    penetrateNum = 0;
    stayTimerCoroutine.Stop();
    stayTimerCoroutine.Reset();
    SkillLeaf::Clear(probe);
}

void BulletPenetrateBehavior::Enter(FProbe* probe) {
    if (countValue < 1) return;
    ++penetrateNum;
    if (penetrateNum < countValue) return penetrateDelegate(probe);
    if (stayTimerCoroutine.IsRunning()) return; // it ends with the stay that has begun
    if (stayValue > 0.01f && GetObject())
        GetObject()->StartRoutine(stayTimerCoroutine, Stay(probe));
    else
        finishDelegate(probe);
}

Routine BulletPenetrateBehavior::Stay(Ref<FProbe> probe) {
    const float duration = stayValue;
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
    finishDelegate(probe);
}

void BulletPenetrateBehavior::CoroutineStopped(FProbe* probe) {
    stayTimerCoroutine.Stop();
    stayTimerCoroutine.Reset();
    finishDelegate(probe);
}

void BulletLeaf::Construct() {
    ParticleLeaf::Construct();
    if (targetBehaviorPointer) ConstructTarget();
    if (penetrateBehaviorPtr) ConstructPenetrate();
    ConstructProcedure(penetrateProcedurePtr);
}

void BulletLeaf::ConstructTarget() {
    targetBehaviorPointer->SetObject(GetObject());
    targetBehaviorPointer->SetOnWatch({this, &BulletLeaf::Watch});
    targetBehaviorPointer->SetOnUnwatch({this, &BulletLeaf::Unwatch});
}

void BulletLeaf::ConstructPenetrate() {
    penetrateBehaviorPtr->SetObject(GetObject());
    penetrateBehaviorPtr->SetOnPenetrate({this, &BulletLeaf::Penetrated});
    penetrateBehaviorPtr->SetOnFinish({this, &BulletLeaf::Finished});
}

void BulletLeaf::Init(FProbe* probe) {
    ParticleLeaf::Init(probe);
    InitProcedure(penetrateProcedurePtr, probe);
}

void BulletLeaf::Clear(FProbe* probe) {
    GetAmmoContext()->SetParent(probe);
    if (penetrateBehaviorPtr) penetrateBehaviorPtr->Clear(GetAmmoContext());
    ParticleLeaf::Clear(probe);
}

void BulletLeaf::Enter(FProbe* probe) {
    if (penetrateBehaviorPtr) penetrateBehaviorPtr->Enter(probe);
}

void BulletLeaf::ExecutePenetrate(FProbe* probe) {
    GetAmmoContext()->SetParent(probe);
    PerformProcedure(penetrateProcedurePtr, GetAmmoContext());
}

void BulletLeaf::SetAffectTarget(SkillBranch* target, FProbe* probe) {
    if (targetBehaviorPointer) targetBehaviorPointer->SetTarget(target, probe);
}

void BulletConcreteBranch::Edit() {
    BulletBranch::Edit();
    emitProcedure->SetObject(this);
    penetrateProcedure->SetObject(this);
}

void BulletConcreteBranch::Construct() {
    BulletBranch::Construct();
    emitProcedure->Construct();
    if (BulletLeaf* leaf = GetLeaf()) {
        leaf->SetOnEmit(emitProcedure);
        leaf->SetOnPenetrate(penetrateProcedure);
    }
}

float PenetrateCountObserver::GetValue(FProbe* probe) {
    auto* bullet = probe ? Cast<BulletBranch>(probe->GetObject()) : nullptr;
    return bullet ? static_cast<float>(bullet->GetLeaf()->GetPenetrateNum()) : 0;
}

} // namespace Zorvan::Game
