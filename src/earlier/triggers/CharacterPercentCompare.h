#pragma once

#include "earlier/bodies/CharacterStateChange.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/ValueCompareCondition.h"

namespace Zorvan::Game::Earlier {

/// A condition on the health or mana of a fighter, such as "less than 30 percent of the maximum".
struct CharacterPercentCompare {
    CharacterValueType type = CharacterValueType::health;
    /// The threshold. If its `max` is 0, its `value` is a number of points. Otherwise it is a share of the fighter's
    /// maximum: 3 of 10 means 30 percent.
    PercentInt comparation;
    ValueCompareCondition condition = ValueCompareCondition::less;
    bool invert = false;

    CostValueType GetCompareValueType() const {
        return comparation.max != 0 ? CostValueType::percent : CostValueType::value;
    }
    /// Returns whether the target's health or mana meets the condition with the given threshold. If compareChange is
    /// true, the function compares valueChange with the threshold, and ignores the target.
    bool Compare(Skill* target, bool compareChange, PercentInt threshold, PercentInt valueChange) const;
    /// Returns whether the target's health or mana meets the condition.
    bool Compare(Skill* target) const { return Compare(target, false, comparation, {}); }

    static void Describe(RecordBuilder<CharacterPercentCompare>& record);
};

} // namespace Zorvan::Game::Earlier
