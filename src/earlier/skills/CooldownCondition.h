#pragma once

#include "earlier/skills/SkillComponent.h"
#include "earlier/skills/ValueCompareCondition.h"

namespace Zorvan::Game::Earlier {

/// Holds the cooldown of a magic still for as long as it says so.
class CooldownCondition : public SkillComponent {
    ZORVAN_CLASS(CooldownCondition, SkillComponent)
public:
    Ptr<Magic> magic;

    virtual bool CanCooldown() const { return false; }
};

/// Lets the cooldown run only while the skill has a certain number of shots out, such as fewer than three.
class BulletCountCooldownCondition : public CooldownCondition {
    ZORVAN_CLASS(BulletCountCooldownCondition, CooldownCondition)
public:
    /// Watches the parent's spell, if that is an emitter.
    void Attach(Skill* parent) override;
    bool CanCooldown() const override;
    /// Counts the shots that still exist, since one that is killed does not tell its emitter.
    int ReadCount() const;

private:
    int _bulletCount = 0;
    ValueCompareCondition compareCondition = ValueCompareCondition::equal;
    bool _invert = false;
    Ptr<Emitter> localEmitter;
};

} // namespace Zorvan::Game::Earlier
