#pragma once

#include <vector>

#include "game/damage/Elemental.h"
#include "tree/emitter/Damage.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FAmmoTargetProbeContext;

/// One hit: how much, of what kind, on whom, and what came of it. Its owner uses it again for every hit, so whoever
/// plays hooks reads what it needs first. Its parent is the probe for which it was made.
class FDungeonDamage : public FDamage {
    ZORVAN_CLASS(FDungeonDamage, FDamage)
public:
    /// Makes it ready for the next hit. Builder, target, knock-back and the physical flag stay.
    void Init(FProbe* probe);
    /// The hit that a probe speaks of. For an ammo's own context, that is the hit during which the ammo was emitted.
    static FAmmoTargetProbeContext* GetTargetContext(FProbe* probe);

    DamageBuilderLeaf* GetBuilder() const { return builderPtr; }
    /// Also makes the builder's object this record's.
    void SetBuilder(DamageBuilderLeaf* value);
    Ptr<BattleRoleBranch> targetRoleBranch;

    /// An evaded hit is neither direct nor critical.
    bool IsDirect() const { return directFlag && !evadeFlag; }
    void SetDirect(bool value) { directFlag = value; }
    bool IsCritical() const { return criticalFlag && !evadeFlag; }
    void SetCritical(bool value) { criticalFlag = value; }
    bool IsDirectCritical() const { return IsDirect() && IsCritical(); }
    bool evadeFlag = false;
    /// Otherwise it is magical.
    bool physicalFlag = false;
    /// A hit that is not fatal leaves the hero 1 health.
    bool fatalFlag = true;

    std::vector<EDamageTag>& GetTags() { return tagList; }
    bool HasTag(EDamageTag tag) const;
    /// Damage over time is not, and does nothing to poise: the factor is 0 or 1.
    bool IsImmediate() const { return !HasTag(EDamageTag::Dot); }
    float GetPoiseDamage() const { return IsImmediate() ? 1.0f : 0.0f; }
    EElemental elementalType = EElemental::None;
    /// In units.
    float knockBackDistanceValue = 0;
    /// The health that the target has really lost.
    float GetResult() const { return resultValue; }
    void SetResult(float value) { resultValue = value; }
    /// A slot for an FFloatingNumberProbeContext.
    Ref<FProbe> floatingNumberProbeContext;

private:
    Ptr<DamageBuilderLeaf> builderPtr;
    bool directFlag = false, criticalFlag = false;
    std::vector<EDamageTag> tagList;
    float resultValue = 0;
};

} // namespace Zorvan::Game
