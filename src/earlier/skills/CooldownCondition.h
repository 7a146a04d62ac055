#pragma once

#include "earlier/skills/SkillComponent.h"
#include "earlier/skills/ValueCompareCondition.h"

namespace Zorvan::Game::Earlier {

/// The base of conditions that pause a skill's cooldown. The cooldown runs only while CanCooldown returns true.
class CooldownCondition : public SkillComponent {
    ZORVAN_CLASS(CooldownCondition, SkillComponent)
public:
    Ptr<Magic> magic; ///< The Magic whose cooldown is paused. Nothing reads it.

    virtual bool CanCooldown() const { return false; }
};

/// Lets a skill's cooldown run only while the number of its shots in the air meets a condition, such as "less than 3".
class BulletCountCooldownCondition : public CooldownCondition {
    ZORVAN_CLASS(BulletCountCooldownCondition, CooldownCondition)
public:
    /// Starts to count the shots of the parent's spell, if that spell is an Emitter.
    void Attach(Skill* parent) override;
    bool CanCooldown() const override;
    /// Returns how many shots of the emitter exist at the moment, or 0 without an emitter.
    int ReadCount() const;

private:
    int _bulletCount = 0; ///< The threshold with which the number of existing shots is compared.
    ValueCompareCondition compareCondition = ValueCompareCondition::equal;
    bool _invert = false; ///< If true, the result of the comparison is reversed.
    Ptr<Emitter> localEmitter;
};

} // namespace Zorvan::Game::Earlier
