#pragma once

#include <limits>

#include "earlier/triggers/ConditionCaster.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

class CasterAttachSpell;

/// Answers the hits that its parent's body takes, once they have met enough of its conditions together. Its spell
/// affects that body.
class HurtConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(HurtConditionCaster, ConditionCaster)
public:
    enum class CastCondition { all = 0, block = 100, evade = 200, absorb = 300 };

    RandInt conditionCount;                       ///< The matches that a cast needs; picked anew after each.
    Ptr<CasterAttachSpell> casterAttachSelfSpell; ///< While this is set, it never listens to its own body.

    void Init() override;
    void InitSub() override {}
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void OnFrame() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    void StartCooldown() override;

    void HurtCast(Damage* damage);
    bool IsCooling() const { return castLastTime < _cooldown; }

private:
    CastCondition _hurtType = CastCondition::all; ///< It has no effect.
    DamageConditions _damageConditions;           ///< An empty list stands for those on its node.
    int _minDamage = 0;
    bool _invert = false; ///< Casts at the hits that fall short instead.
    float _cooldown = 0;  ///< Seconds.
    Ptr<Magic> _magic;    ///< A further cooldown that it waits for and starts. May be null.

    DamageConditions localDamageConditions;
    int nextConditionCount = 0, conditionNum = 0;
    float castLastTime = std::numeric_limits<float>::max(); ///< Seconds since the cooldown began.

    ProxySkill* FindWatchedBody(Skill* parent) const;
};

/// Lets its spell affect whoever has just missed its owner.
class EvadeConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(EvadeConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void EvadeCast(Damage* damage);
};

/// Casts on whomever its parent's body has knocked back.
class KnockBackConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(KnockBackConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void AffectTarget(KnockBackArg arg);
};

} // namespace Zorvan::Game::Earlier
