/*
 * Takes a procedure from Use through the delay to Emit, which activates the node and schedules its
 * end through KillDelay. Init remembers the emitter's parent procedure, whose position OnFrame
 * copies if following is on.
 */
#include "earlier/procedures/LifeProcedure.h"

#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/BulletEmitter.h"
#include "engine/core/Describe.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(LifeProcedure, _duration, _hitEffect, _followParentProcedure);

void LifeProcedure::Init() {
    ProcedureNode::Init();
    if (const Emitter* emitter = GetCreater()) parentProcedure = emitter->GetParentProcedure();
}

void LifeProcedure::Use() {
    InitDamage();
    ComponentExtension::Invoke(
        *this, [this] { Emit(); }, emitDelayValue);
}

void LifeProcedure::Emit() {
    GetNode().SetActive(true);
    ProcedureNode::Emit();
    // Only the lower end of the emitter's range is tested: 2 to 3 replaces _duration, but 0 to 3
    // doesn't.
    if (const BulletEmitter* emitter = Zorvan::Cast<BulletEmitter>(GetCreater()))
        if (const RandFloat range = emitter->GetDuration(); range.GetLow() > 0.01f) _duration = range.Get();
    durationValue = _duration.Get();
    if (durationValue > 0.01f) KillDelay(durationValue);
}

void LifeProcedure::OnFrame() {
    if (_followParentProcedure && parentProcedure) GetNode().SetPosition(parentProcedure->GetNode().GetPosition());
}

void LifeProcedure::InitAimedDamage() {
    if (const Emitter* emitter = GetCreater()) SetAttacker(emitter->GetAttacker());
    if (!GetAttacker()) return;
    // The target must be set before InitDamage prepares the damage.
    damage->aimTarget = GetTarget();
    InitDamage();
}

void LifeProcedure::Strike(Skill* target) {
    Hit(target, _hitEffect);
    Affect(target);
}

} // namespace Zorvan::Game::Earlier
