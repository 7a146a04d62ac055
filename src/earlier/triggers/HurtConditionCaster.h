#pragma once

#include <limits>

#include "earlier/triggers/ConditionCaster.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

class CasterAttachSpell;

/// A caster that is attached to a fighter. When hits on the fighter have met enough criteria, the caster plays its
/// spell on the fighter.
class HurtConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(HurtConditionCaster, ConditionCaster)
public:
    enum class CastCondition { all = 0, block = 100, evade = 200, absorb = 300 };

    /// The number of criteria that hits on the fighter must meet before the spell is cast. All hits since the last cast
    /// count together. Each cast picks a new number from this range.
    RandInt conditionCount;
    /// The spell that attaches this caster to fighters. May be null. If set, this caster ignores hits on its own owner.
    Ptr<CasterAttachSpell> casterAttachSelfSpell;

    void Init() override;
    void InitSub() override {}
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void OnFrame() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    void StartCooldown() override;

    /// Called when the fighter to whom this caster is attached is hit.
    void HurtCast(Damage* damage);
    bool IsCooling() const { return castLastTime < _cooldown; }

private:
    CastCondition _hurtType = CastCondition::all; ///< Content may set it, but nothing uses it.
    /// The conditions whose criteria are counted. If empty, those on this node are used.
    DamageConditions _damageConditions;
    int _minDamage = 0; ///< The least damage with which a hit can trigger a cast.
    /// If true, casts when a hit does not meet the requirements, and doesn't cast when a hit meets them.
    bool _invert = false;
    float _cooldown = 0; ///< Seconds that must pass between two casts.
    /// If set, no spell is cast during the cooldown of this Magic, and each cast starts that cooldown. May be null.
    Ptr<Magic> _magic;

    DamageConditions localDamageConditions;
    /// How many criteria the hits must meet before the next cast, and how many criteria they have met since the last
    /// cast.
    int nextConditionCount = 0, conditionNum = 0;
    /// Seconds since the last cast. The caster stops counting when the cooldown is over.
    float castLastTime = std::numeric_limits<float>::max();

    /// Returns the body of the fighter who owns `parent`. Returns null if this caster ignores hits on that fighter.
    ProxySkill* FindWatchedBody(Skill* parent) const;
};

/// Casts its spell on each attacker whose hit this caster's owner has evaded.
class EvadeConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(EvadeConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void EvadeCast(Damage* damage);
};

/// A caster that is attached to a fighter. It casts its spell on everybody whom the fighter knocks back.
class KnockBackConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(KnockBackConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void AffectTarget(KnockBackArg arg);
};

} // namespace Zorvan::Game::Earlier
