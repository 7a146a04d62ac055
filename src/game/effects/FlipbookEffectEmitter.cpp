/*
 * Emits the particles of flipbook effects from a barrel that can switch between effects.
 * ChangeBarrel finds the slot to attach to, stores the new effect, and then sets up muzzles, ammo
 * class, chamber and builders from it. The Init helpers read the stored effect, so SetEffectDefine
 * has to run before them. Muzzles and builders are created on first use and kept in dictionaries,
 * so a return to an earlier effect reuses them.
 */
#include "game/effects/FlipbookEffectEmitter.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/items/wands/BattleWand.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FlipbookEffectEmitterBranch) {
    ZORVAN_OPTIONAL(_define);
    type.Main("_define");
}

// The list is keyed by the address of `barrel`, so `probe` matters only in the call that creates
// it. Missing sources and sources that yield no builder are skipped, so the list can be empty
// without being null. The returned pointer stays valid when other barrels are added, because an
// unordered_map does not move its elements.
auto FlipbookEffectBuilderSelectorLeaf::Select(FParticleBarrelData& barrel, FProbe* probe) -> const Builders* {
    if (barrel.builders.empty()) return nullptr;
    const auto [entry, isNew] = builderListDict.try_emplace(&barrel);
    if (isNew)
        for (const Ptr<SkillBuilderSourceBranch>& source : barrel.builders) {
            if (!source) continue;
            source->LoadData();
            auto* builder = source->GetSpell<SkillBuilderLeaf>(this, probe);
            if (!builder) continue;
            builder->Init(probe);
            entry->second.push_back(builder);
        }
    return &entry->second;
}

namespace {

/// Returns the role to which an effect is attached: the role whose pose plays the effect, otherwise the role that the
/// probe names, otherwise the role that has fired the probe's bullet.
CommonRoleBranch* FindEffectRole(FProbe& probe) {
    // A pose probe decides alone: if its role is no CommonRoleBranch, the result is null and the
    // probe's object is not tried.
    if (const auto* pose = probe.Get<FPoseTransformProbeContext>()) return Cast<CommonRoleBranch>(RoleOf(*pose));
    if (auto* role = Cast<CommonRoleBranch>(probe.GetObject())) return role;
    const auto* bullet = Cast<CommonBulletBranch>(probe.GetObject());
    return bullet ? Cast<CommonRoleBranch>(bullet->GetRoleObject()) : nullptr;
}

} // namespace

void FlipbookEffectEmitterLeaf::Construct() {
    CommonBulletBarrelLeaf::Construct();
    ConstructLeaf(effectBuilderSelectorLeaf);
    ConstructRoute(nullptr);
}

void FlipbookEffectEmitterLeaf::Init(FProbe* probe) {
    CommonBulletBarrelLeaf::Init(probe);
    if (!effectDefineData) return;
    SetAmmoClass(effectDefineData->_barrel->GetAmmoClass());
    muzzleDefineData = effectDefineData->shape;
}

void FlipbookEffectEmitterLeaf::SetEffectDefine(FFlipbookEffectData* value) {
    effectDefineData = value;
    barrelDefineBase = value ? value->_barrel : nullptr;
}

void FlipbookEffectEmitterLeaf::ChangeBarrel(FFlipbookEffectData* effect, FProbe* probe) {
    FParticleBarrelData& barrel = *effect->_barrel;
    // The slot is set even if the effect is the same as before, because another role may play it now.
    const CommonRoleBranch* role =
        barrel._attachSlot && Cast<FTransformProbeContext>(probe) ? FindEffectRole(*probe) : nullptr;
    attachSlotNode = role ? role->GetSlotNode(barrel._attachSlot) : nullptr;
    // The muzzles, the chamber and the builders already belong to this effect.
    if (effect == effectDefineData) return;

    SetEffectDefine(effect);
    InitMuzzleOffsets(barrel);
    InitBarrelMuzzle(probe);
    SetAmmoClass(barrel.GetAmmoClass());
    muzzleDefineData = effect->shape;
    lockRotation = barrel._lockRotation;
    emitRotation = FTransform::GetIdentity().rotation;
    InitChamber();
    InitEffectBuilder(probe);
    if (muzzleDefineData) InitMuzzle(probe);
}

void FlipbookEffectEmitterLeaf::InitBarrelMuzzle(FProbe* probe) {
    localMuzzlePointer = GetMuzzleOf(barrelDefineBase->_localMuzzle, probe);
    worldMuzzlePointer = GetMuzzleOf(barrelDefineBase->_worldMuzzle, probe);
}

MuzzleLeaf* FlipbookEffectEmitterLeaf::GetMuzzleOf(MuzzleSourceBranch* source, FProbe* probe) {
    if (!source) return nullptr;
    MuzzleLeaf*& muzzle = muzzleDict[source];
    // If the source yields no muzzle, null stays in the dictionary and the next call tries again.
    if (!muzzle) {
        source->LoadData();
        muzzle = source->GetMuzzle(this, probe);
    }
    return muzzle;
}

void FlipbookEffectEmitterLeaf::InitChamber() {
    if (auto* chamber = Cast<RevolveChamberLeaf>(chamberPointer))
        chamber->defineData = effectDefineData->_barrel->revolve;
}

void FlipbookEffectEmitterLeaf::InitEffectBuilder(FProbe* probe) {
    // The old builders go first, so that the builders of two effects do not mix.
    ClearBuilders();
    if (const auto* builders = effectBuilderSelectorLeaf->Select(*effectDefineData->_barrel, probe))
        for (SkillBuilderLeaf* builder : *builders) AddBuilder(builder);
}

void FlipbookEffectEmitterBranch::Construct() {
    // The leaf gets its loaded effect first, so that it is in place during the construction of the
    // base class.
    _define->LoadData();
    leaf->SetEffectDefine(_define);
    Concrete::Construct();
}

} // namespace Zorvan::Game
