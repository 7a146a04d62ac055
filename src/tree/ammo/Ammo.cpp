#include "tree/ammo/Ammo.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Buff.h"
#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FAmmoProbeContext) {}
ZORVAN_DESCRIBE(AmmoLeaf) { type.Field("emitProcedurePtr", &AmmoLeaf::emitProcedurePtr); }
ZORVAN_DESCRIBE(AmmoBranch) {}
ZORVAN_DESCRIBE(AmmoAbility) {}
ZORVAN_DESCRIBE(AmmoSourceBranch) {}
ZORVAN_DESCRIBE(AmmoModelBranch) {}
ZORVAN_DESCRIBE(AmmoModelLeaf) {}
ZORVAN_DESCRIBE(SonicLeaf) {}
ZORVAN_DESCRIBE(SonicBranch) { type.Field("sonicPointer", &SonicBranch::leaf); }
void FAmmoBundleData::Describe(RecordBuilder<FAmmoBundleData>& record) {
    record.Field("ammoClasses", &FAmmoBundleData::ammoClasses);
}

void FAmmoProbeContext::CaptureCreatorParent() {
    FProbe* caller = GetParent() ? GetParent()->GetParent() : nullptr;
    Ref<FProbe> copy = caller ? caller->Clone() : nullptr;
    if (!copy) return; // most probes have no copy: then the live one is asked
    copy->SetObject(GetObject());
    creatorParentContext = copy;
}

FProbe* FAmmoProbeContext::GetCreatorParent() const {
    if (creatorParentContext) return creatorParentContext;
    return GetParent() ? GetParent()->GetParent() : nullptr;
}

Ref<FProbe> FAmmoProbeContext::Clone() const {
    Ref<FAmmoProbeContext> copy = MakeRef<FAmmoProbeContext>();
    copy->SetObject(GetObject());
    copy->creatorParentContext = creatorParentContext;
    return copy;
}

void AmmoLeaf::ConstructProcedure(FProcedure* procedure) {
    if (!procedure) return;
    procedure->SetObject(GetObject());
    procedure->Construct();
}
void AmmoLeaf::InitProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Init(probe);
}
void AmmoLeaf::PerformProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Perform(probe);
}

void AmmoLeaf::Construct() {
    SkillLeaf::Construct();
    if (emitProcedurePtr) emitProcedurePtr->SetObject(GetObject());
}

void AmmoLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    creatorProcedure = Cast<FBarrelProbeContext>(probe);
    InitProcedure(emitProcedurePtr, probe);
}

void AmmoLeaf::ExecuteEmit(FProbe* probe) {
    ammoProbeContext->SetParent(probe);
    PerformProcedure(emitProcedurePtr, ammoProbeContext);
}

FBarrelProbeContext* AmmoLeaf::GetCreator() const { return static_cast<FBarrelProbeContext*>(creatorProcedure.Get()); }
RoleBranch* AmmoLeaf::GetRole() const { return creatorProcedure ? GetCreator()->GetRoleObject() : nullptr; }

void AmmoBranch::Refresh(FProbe* probe) {
    if (GetLeaf()) GetLeaf()->Refresh(probe);
}

Chunk* AmmoBranch::GetOwner() const { return ammoAbility; }
AmmoAbility* AmmoBranch::GetAmmoOwner() const { return ammoAbility; }
void AmmoBranch::SetAmmoOwner(AmmoAbility* value) { ammoAbility = value; }
RoleBranch* AmmoBranch::GetRoleObject() const { return GetLeaf() ? GetLeaf()->GetRole() : nullptr; }

void SonicBranch::Construct() {
    Concrete::Construct();
    leaf->Construct();
}

void AmmoAbility::OnConstruction() {
    Ability::OnConstruction();
    ammoRootBranch = GetAmmoRootBranch();
}

void AmmoAbility::Construct() {
    Ability::Construct();
    if (ammoRootBranch) ammoRootBranch->SetAmmoOwner(this);
    ConstructBranches(ammoRootBranch);
}

void AmmoAbility::Resume(FProbe* probe) {
    Ability::Resume(probe);
    ResumeBranches(probe);
}

AmmoAbility* AmmoAbility::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    return SpawnCopy(*this, transform, attachSlot);
}

BulletBranch* AmmoAbility::GetBulletObject() const { return Cast<BulletBranch>(ammoRootBranch.Get()); }
BuffBranch* AmmoAbility::GetBuffObject() const { return Cast<BuffBranch>(ammoRootBranch.Get()); }
ParticleBranch* AmmoAbility::GetParticle() const { return Cast<ParticleBranch>(ammoRootBranch.Get()); }

bool FAmmoBundleData::Contains(const Chunk* ammoClass) const {
    for (const Ptr<AmmoAbility>& entry : ammoClasses)
        if (entry && entry.Get() == ammoClass) return true;
    return false;
}

} // namespace Zorvan::Game
