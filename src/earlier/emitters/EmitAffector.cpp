/*
 * Decides for each new bullet whether it is changed, and leaves the change itself to
 * AffectProcedure of the derived classes. Affect picks the method that belongs to _affectType. The
 * alternating and the sequence pattern carry their state from bullet to bullet, so Affect has to
 * run once per bullet, in the order of creation.
 */
#include "earlier/emitters/EmitAffector.h"

#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EmitAffector, _affectType, _affectRate, _affectSequence, _alternativeTrigger);
ZORVAN_FIELDS(DurationEmitAffector, _duration);
ZORVAN_FIELDS(ScaleBulletAffector, _scale);

void EmitAffector::Reset() {
    sequenceIndex = 0;
    counterIndex = 0;
    trigger = _alternativeTrigger;
}

void EmitAffector::Affect(ProcedureNode& procedure) {
    switch (_affectType) {
    case EmitAffectType::all: AffectProcedure(procedure); break;
    case EmitAffectType::rate: RateAffect(procedure); break;
    case EmitAffectType::alternative: AlternativeAffect(procedure); break;
    case EmitAffectType::sequence: SequenceAffect(procedure); break;
    case EmitAffectType::curve: break;
    }
}

void EmitAffector::RateAffect(ProcedureNode& procedure) {
    if (NumberExtention::RandPercent(_affectRate)) AffectProcedure(procedure);
}

void EmitAffector::AlternativeAffect(ProcedureNode& procedure) {
    if (trigger) AffectProcedure(procedure);
    trigger = !trigger;
}

void EmitAffector::SequenceAffect(ProcedureNode& procedure) {
    ZORVAN_ASSERT(_affectSequence.empty() || sequenceIndex < _affectSequence.size());
    if (trigger) AffectProcedure(procedure);
    // With _affectSequence {2, 3} and trigger true at the start, bullets 1 and 2 are changed, 3 to
    // 5 are not, and then the pattern repeats. An entry of 0 still covers one bullet, because the
    // counter rises before the comparison. With an empty list, trigger never flips.
    if (_affectSequence.empty() || ++counterIndex < _affectSequence[sequenceIndex]) return;
    sequenceIndex = (sequenceIndex + 1) % _affectSequence.size();
    counterIndex = 0;
    // Flips per entry, not per round, so with an odd number of entries each entry swaps its role
    // in the next round.
    trigger = !trigger;
}

void DurationEmitAffector::AffectProcedure(ProcedureNode& procedure) { procedure.SetDuration(_duration.Get()); }

void ScaleBulletAffector::AffectProcedure(ProcedureNode& procedure) {
    procedure.GetNode().SetLocalScale(Vec3(_scale.Get()));
}

} // namespace Zorvan::Game::Earlier
