#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/skills/ValueCompareCondition.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Counts how often the bullets of an emitter play a certain spell. If the count meets a condition, such as "less than
/// 3", casts its own spell. The count is checked when no bullet has played the spell or ended for
/// _procedureResetDuration seconds.
class ProcedureCountConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(ProcedureCountConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Restarts the timer that calls ProceedEnd after _procedureResetDuration seconds. Called when a bullet of the
    /// emitter has ended or has played the spell.
    void Proceed();
    /// Called when _procedureResetDuration seconds have passed without a call of Proceed. Casts if the count meets the
    /// condition.
    void ProceedEnd();

private:
    Ptr<Emitter> _attachEmitter; ///< The emitter whose bullets are watched. If null, _attach names the emitter.
    SpellSourceTarget _attach;
    /// The spell to count. This caster counts how often the emitter's bullets play the spell.
    Ptr<Spell> _procedureSpell;
    int _count = 0;
    ValueCompareCondition _condition = ValueCompareCondition::less;
    /// How many seconds must pass without a call of Proceed before the count is checked. If it is 0, this caster never
    /// casts.
    float _procedureResetDuration = 0;
    RoutineHandle quietWait;
    float procedureEndTime = 0; ///< Seconds since the last call of Proceed.

    Routine TickProceed();
};

} // namespace Zorvan::Game::Earlier
