#pragma once

#include <vector>

#include "game/damage/DamageTag.h"
#include "game/damage/Elemental.h"
#include "tree/emitter/Damage.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FAmmoTargetProbeContext;

/// The damage record of one hit: the damage, its kind, the target and the result. The record's parent is the probe with
/// which the attacker was played. An attacker reuses its record for the next hit, so code that needs the data later
/// must copy it.
class FDungeonDamage : public FDamage {
    ZORVAN_CLASS(FDungeonDamage, FDamage)
public:
    Ptr<BattleRoleBranch> targetRoleBranch;
    /// Whether the target has evaded the hit.
    bool evadeFlag = false;
    /// True if the hit is physical, false if it is magical.
    bool physicalFlag = false;
    /// If true, the hit can kill the hero. If false, the hero keeps at least 1 health.
    bool fatalFlag = true;
    EElemental elementalType = EElemental::None;
    /// How far the hit pushes its target, in units.
    float knockBackDistanceValue = 0;
    /// How much health the target has actually lost. For a heal, how much it has gained.
    float resultValue = 0;

    /// Resets the record for the next hit. The builder, the target, the knock-back and the physical flag stay
    /// unchanged.
    void Init(FProbe* probe);
    /// Returns the hit that `probe` describes, or null. If `probe` is the context of an ammo, returns the hit that
    /// triggered the emission of this ammo.
    static FAmmoTargetProbeContext* GetTargetContext(FProbe* probe);

    DamageBuilderLeaf* GetBuilder() const { return builderPtr; }
    /// Sets the builder. The builder's object becomes the object of this record.
    void SetBuilder(DamageBuilderLeaf* value);

    /// Returns true if the hit is direct and the target has not evaded it.
    bool IsDirect() const { return directFlag && !evadeFlag; }
    void SetDirect(bool value) { directFlag = value; }
    /// Returns true if the hit is critical and the target has not evaded it.
    bool IsCritical() const { return criticalFlag && !evadeFlag; }
    void SetCritical(bool value) { criticalFlag = value; }
    bool IsDirectCritical() const { return IsDirect() && IsCritical(); }

    std::vector<EDamageTag>& GetTags() { return tagList; }
    bool HasTag(EDamageTag tag) const;
    /// Returns true unless the hit is damage over time.
    bool IsImmediate() const { return !HasTag(EDamageTag::Dot); }
    /// Returns how much the hit shakes the target's poise: 1 for an immediate hit, 0 for damage over time.
    float GetPoiseDamage() const { return IsImmediate() ? 1.0f : 0.0f; }

private:
    Ptr<DamageBuilderLeaf> builderPtr;
    bool directFlag = false, criticalFlag = false;
    std::vector<EDamageTag> tagList;
};

} // namespace Zorvan::Game
