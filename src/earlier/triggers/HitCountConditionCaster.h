#pragma once

#include "earlier/skills/ValueCompareCondition.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// The caster of a spell that a bullet plays. Casts the spell only if the number of the bullet's hits meets a
/// condition, such as "equal to 3".
class HitCountConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(HitCountConditionCaster, ConditionCaster)
public:
    void StartCast(Skill* user) override;

private:
    int _hitCount = 0;
    ValueCompareCondition compareCondition = ValueCompareCondition::equal;
};

} // namespace Zorvan::Game::Earlier
