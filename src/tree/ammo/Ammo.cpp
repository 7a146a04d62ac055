/*
 * Prepares ammo objects for each shot and chains their probe contexts. An ammo object finds its
 * root branch once, when it is created, and Construct connects the two again at every spawn. When
 * the leaf is spawned, it hangs its own context below the probe it was given and plays its emit
 * hook with it, so whatever the hook triggers can follow the parents back to that probe.
 */
#include "tree/ammo/Ammo.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Buff.h"
#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(AmmoLeaf) { type.Field("emitProcedurePtr", &AmmoLeaf::onEmit); }
ZORVAN_REGISTER(AmmoBranch, AmmoAbility, AmmoSourceBranch, AmmoModelBranch);
ZORVAN_RECORD(FAmmoBundleData, ammoClasses);

void FAmmoProbeContext::CaptureCreatorParent() {
    // The first parent is the barrel's context, and the second is the probe with which the barrel
    // was called.
    FProbe* caller = GetParent() ? GetParent()->GetParent() : nullptr;
    Ref<FProbe> copy = caller ? caller->Clone() : nullptr;
    if (!copy) return; // most probes cannot be copied; GetCreatorParent then returns the original
    // The copy carries the object of this context, not the caller's.
    copy->SetObject(GetObject());
    creatorParentContext = copy;
}

FProbe* FAmmoProbeContext::GetCreatorParent() const {
    if (creatorParentContext) return creatorParentContext;
    return GetParent() ? GetParent()->GetParent() : nullptr;
}

Ref<FProbe> FAmmoProbeContext::Clone() const {
    // The parent is not passed on. Until the clone gets one, it reaches the barrel's caller only
    // through the stored copy.
    Ref<FAmmoProbeContext> copy = MakeRef<FAmmoProbeContext>();
    copy->SetObject(GetObject());
    copy->creatorParentContext = creatorParentContext;
    return copy;
}

void AmmoLeaf::Construct() {
    SkillLeaf::Construct();
    ammoProbeContext->SetObject(GetObject());
    if (onEmit) onEmit->thisObject = GetObject();
}

void AmmoLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    // Any other kind of probe leaves the creator null, and the ammo then has no role either.
    creatorProcedure = Cast<FBarrelProbeContext>(probe);
    InitProcedure(onEmit, probe);
}

void AmmoLeaf::ExecuteEmit(FProbe* probe) { PerformProcedure(onEmit, ChainAmmoContext(probe)); }

FAmmoProbeContext* AmmoLeaf::ChainAmmoContext(FProbe* probe) {
    // The probe is already the ammo's own context, which must not become its own parent.
    if (probe == ammoProbeContext.Get()) return ammoProbeContext;
    // Ammo is reused. If something from its earlier life has fired it again, ammoProbeContext is already among the
    // parents of `probe`. A context must not be its own parent, so the ammo continues with a copy.
    if (LeadsTo(probe, ammoProbeContext)) ammoProbeContext = MakeRef<FAmmoProbeContext>(*ammoProbeContext);
    ammoProbeContext->SetParent(probe);
    return ammoProbeContext;
}

// The cast needs no check, since Init stores only the result of a checked cast to this type.
FBarrelProbeContext* AmmoLeaf::GetCreator() const { return static_cast<FBarrelProbeContext*>(creatorProcedure.Get()); }
RoleBranch* AmmoLeaf::GetRole() const { return creatorProcedure ? GetCreator()->GetRoleObject() : nullptr; }

void AmmoBranch::Refresh(FProbe* probe) {
    if (GetLeaf()) GetLeaf()->Refresh(probe);
}

Chunk* AmmoBranch::GetOwner() const { return ammoAbility; }
RoleBranch* AmmoBranch::GetRoleObject() const { return GetLeaf() ? GetLeaf()->GetRole() : nullptr; }

void AmmoAbility::OnConstruction() {
    Ability::OnConstruction();
    ammoRootBranch = GetAmmoRootBranch();
}

void AmmoAbility::Construct() {
    Ability::Construct();
    // Set before the branches are constructed, so that they can already reach their ammo object
    // through the root.
    if (ammoRootBranch) ammoRootBranch->ammoAbility = this;
    ConstructBranches(ammoRootBranch);
}

void AmmoAbility::Resume(FProbe* probe) {
    Ability::Resume(probe);
    ResumeBranches(probe);
}

// Only makes the copy. The probe is not used, and construction waits for SpawnEnd.
AmmoAbility* AmmoAbility::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe*) {
    return SpawnCopy(*this, transform, attachSlot);
}

BulletBranch* AmmoAbility::GetBulletObject() const { return Cast<BulletBranch>(ammoRootBranch.Get()); }
BuffBranch* AmmoAbility::GetBuffObject() const { return Cast<BuffBranch>(ammoRootBranch.Get()); }
ParticleBranch* AmmoAbility::GetParticle() const { return Cast<ParticleBranch>(ammoRootBranch.Get()); }

bool FAmmoBundleData::Contains(const Chunk* ammoClass) const {
    // Empty entries are skipped, so a null class never matches, even if the list has gaps.
    for (const Ptr<AmmoAbility>& entry : ammoClasses)
        if (entry && entry.Get() == ammoClass) return true;
    return false;
}

} // namespace Zorvan::Game
