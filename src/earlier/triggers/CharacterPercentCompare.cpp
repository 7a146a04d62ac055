/*
 * Decides whether a fighter's health or mana, or a change to it, meets a configured condition.
 * Compare picks the number to test, tests it as a share or as plain points, and applies the invert
 * flag last. No state is kept between calls.
 */
#include "earlier/triggers/CharacterPercentCompare.h"

#include "earlier/bodies/ProxySkill.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

void CharacterPercentCompare::Describe(RecordBuilder<CharacterPercentCompare>& record) {
    record.Field("_type", &CharacterPercentCompare::type);
    record.Field("comparation", &CharacterPercentCompare::comparation);
    record.Field("condition", &CharacterPercentCompare::condition);
    record.Field("invert", &CharacterPercentCompare::invert);
}

namespace {

bool CompareShares(ValueCompareCondition condition, float percent, float threshold) {
    switch (condition) {
    case ValueCompareCondition::equal: return NumberExtention::NearlyEqual(percent, threshold);
    // The gap has to be larger than 0.01 in the unit of GetPercent, so a share that is 0.005 below
    // the threshold isn't yet less.
    case ValueCompareCondition::less: return percent - threshold < -0.01f;
    case ValueCompareCondition::greater: return percent - threshold > 0.01f;
    default: return false;
    }
}

} // namespace

bool CharacterPercentCompare::Compare(Skill* target, bool compareChange, PercentInt threshold,
                                      PercentInt valueChange) const {
    // Only the sign matters here: a change of -5 is a cost, while 0 and +5 aren't. The threshold
    // is ignored, so a caller that needs a minimum loss has to add up the losses itself.
    if (condition == ValueCompareCondition::cost) return (valueChange.value < 0) != invert;
    // Keeps its default value if there is no body or the type is energy. The comparison still runs
    // then.
    PercentInt current;
    if (compareChange)
        current = valueChange;
    else if (const ProxySkill* body = target ? target->GetProxy() : nullptr; body && type != CharacterValueType::energy)
        current = type == CharacterValueType::health ? body->health : body->mana;
    const bool passes = threshold.max != 0 ? CompareShares(condition, current.GetPercent(), threshold.GetPercent())
                                           : CompareValue(condition, current.value, threshold.value);
    return passes != invert;
}

} // namespace Zorvan::Game::Earlier
