#pragma once

#include "earlier/skills/ValueCompareCondition.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts a spell that belongs to a bullet, but only if the number of hits that the bullet has made meets a condition,
/// such as "equal to 3".
class HitCountConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(HitCountConditionCaster, ConditionCaster)
public:
    void StartCast(Skill* user) override;

private:
    int _hitCount = 0;
    ValueCompareCondition compareCondition = ValueCompareCondition::equal;
};

} // namespace Zorvan::Game::Earlier
