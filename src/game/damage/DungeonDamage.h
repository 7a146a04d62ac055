#pragma once

#include <vector>

#include "game/damage/DamageTag.h"
#include "game/damage/Elemental.h"
#include "tree/emitter/Damage.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FAmmoTargetProbeContext;

/// The record of one hit: how hard it is, of which kind, on whom, and what it has done. An attacker uses the same
/// record for all its hits, so a hook that needs it later must copy what it needs. The record's parent is the probe
/// with which the attacker was played.
class FDungeonDamage : public FDamage {
    ZORVAN_CLASS(FDungeonDamage, FDamage)
public:
    Ptr<BattleRoleBranch> targetRoleBranch;
    /// Whether the target has evaded the hit.
    bool evadeFlag = false;
    /// Whether the hit is physical. All others are magical.
    bool physicalFlag = false;
    /// Whether the hit can kill the hero. Any other leaves at least 1 health.
    bool fatalFlag = true;
    EElemental elementalType = EElemental::None;
    /// How far the hit pushes its target, in units.
    float knockBackDistanceValue = 0;
    /// The health that the target has really lost, or gained by a heal.
    float resultValue = 0;

    /// Prepares the record for the next hit. It keeps the builder, the target, the knock-back and the physical flag.
    void Init(FProbe* probe);
    /// Returns the hit that a probe describes, or null. For the context of an ammo, that is the hit that has caused the
    /// ammo.
    static FAmmoTargetProbeContext* GetTargetContext(FProbe* probe);

    DamageBuilderLeaf* GetBuilder() const { return builderPtr; }
    /// Sets the builder, and takes over its object.
    void SetBuilder(DamageBuilderLeaf* value);

    /// Returns false for an evaded hit.
    bool IsDirect() const { return directFlag && !evadeFlag; }
    void SetDirect(bool value) { directFlag = value; }
    /// Returns false for an evaded hit.
    bool IsCritical() const { return criticalFlag && !evadeFlag; }
    void SetCritical(bool value) { criticalFlag = value; }
    bool IsDirectCritical() const { return IsDirect() && IsCritical(); }

    std::vector<EDamageTag>& GetTags() { return tagList; }
    bool HasTag(EDamageTag tag) const;
    /// Returns false for damage over time.
    bool IsImmediate() const { return !HasTag(EDamageTag::Dot); }
    /// Returns 1 for an immediate hit and 0 for damage over time, which does not shake a role's poise.
    float GetPoiseDamage() const { return IsImmediate() ? 1.0f : 0.0f; }

private:
    Ptr<DamageBuilderLeaf> builderPtr;
    bool directFlag = false, criticalFlag = false;
    std::vector<EDamageTag> tagList;
};

} // namespace Zorvan::Game
