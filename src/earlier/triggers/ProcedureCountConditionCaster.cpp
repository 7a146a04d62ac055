/*
 * Waits until the events of an emitter and a spell have been quiet for a while, then compares the
 * spell's count once. Attach connects both events to Proceed, which sets procedureEndTime back to
 * 0 and starts TickProceed if it isn't running. When that routine reaches _procedureResetDuration,
 * it calls ProceedEnd.
 */
#include "earlier/triggers/ProcedureCountConditionCaster.h"

#include "earlier/emitters/Emitter.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ProcedureCountConditionCaster, _attach, _attachEmitter, _procedureSpell, _count, _condition,
              _procedureResetDuration);

void ProcedureCountConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    Emitter* emitter = _attachEmitter;
    if (!emitter)
        emitter = Zorvan::Cast<Emitter>(_attach.IsValid() ? _attach.GetAttachSpell(skill) : _attach.GetSpell(parent));
    if (!emitter) return;
    subscriptions.Add(*emitter, emitter->onDead, {this, &ProcedureCountConditionCaster::Proceed});
    if (_procedureSpell)
        subscriptions.Add(*_procedureSpell, _procedureSpell->affection.onProcedure,
                          {this, &ProcedureCountConditionCaster::Proceed});
}

void ProcedureCountConditionCaster::DetachAll() {
    // A routine left running could still reach ProceedEnd and cast after the caster was detached.
    quietWait.Stop();
    ConditionCaster::DetachAll();
}

std::string ProcedureCountConditionCaster::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return std::to_string(_count);
}

void ProcedureCountConditionCaster::Proceed() {
    procedureEndTime = 0;
    // A running wait needs no restart, as the reset of procedureEndTime prolongs it. With a
    // duration of 2, events at 0 and 1.5 seconds lead to one check at about 3.5 seconds.
    if (_procedureResetDuration > 0.01f && !quietWait.IsRunning()) StartRoutine(quietWait, TickProceed());
}

Routine ProcedureCountConditionCaster::TickProceed() {
    while (procedureEndTime < _procedureResetDuration) {
        procedureEndTime += Time::GetDelta();
        co_await NextFrame();
    }
    ProceedEnd();
}

void ProcedureCountConditionCaster::ProceedEnd() {
    // Without a _procedureSpell, the count is taken as 0.
    if (CompareValue(_condition, _procedureSpell ? _procedureSpell->affection.proceedNum : 0, _count)) Answer();
}

} // namespace Zorvan::Game::Earlier
