#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/skills/ValueCompareCondition.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Waits until an emitter's procedures have been quiet for a while, and then casts if they have played a certain spell
/// rarely or often enough.
class ProcedureCountConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(ProcedureCountConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Starts the quiet time anew.
    void Proceed();
    void ProceedEnd();

private:
    Ptr<Emitter> _attachEmitter; ///< Goes before _attach.
    SpellSourceTarget _attach;
    Ptr<Spell> _procedureSpell;
    int _count = 0;
    ValueCompareCondition _condition = ValueCompareCondition::less;
    float _procedureResetDuration = 0; ///< The quiet time in seconds; without one it never casts.
    RoutineHandle quietWait;
    float procedureEndTime = 0; ///< Seconds of quiet so far.

    Routine TickProceed();
};

} // namespace Zorvan::Game::Earlier
