#pragma once

#include "earlier/skills/ValueCompareCondition.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// The caster of a spell that a bullet plays: it casts only when that bullet has hit a certain number of times.
class HitCountConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(HitCountConditionCaster, ConditionCaster)
public:
    void StartCast(Skill* user) override;

private:
    int _hitCount = 0;
    ValueCompareCondition compareCondition = ValueCompareCondition::equal;
};

} // namespace Zorvan::Game::Earlier
