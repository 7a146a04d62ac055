#pragma once

#include "earlier/bodies/CharacterStateChange.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/ValueCompareCondition.h"

namespace Zorvan::Game::Earlier {

/// Tests a fighter's health or mana against a threshold.
struct CharacterPercentCompare {
    CharacterValueType type = CharacterValueType::health;
    PercentInt comparation; ///< With a maximum the threshold is a share, and without one a number of points.
    ValueCompareCondition condition = ValueCompareCondition::less;
    bool invert = false;

    CostValueType GetCompareValueType() const {
        return comparation.max != 0 ? CostValueType::percent : CostValueType::value;
    }
    /// Tests the gauge of the target's body, or with compareChange the change itself.
    bool Compare(Skill* target, bool compareChange, PercentInt threshold, PercentInt valueChange) const;
    /// Tests the gauge against its own threshold.
    bool Compare(Skill* target) const { return Compare(target, false, comparation, {}); }

    static void Describe(RecordBuilder<CharacterPercentCompare>& record);
};

} // namespace Zorvan::Game::Earlier
