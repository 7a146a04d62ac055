#include "earlier/emitters/EmitterBulletReference.h"

#include "earlier/damage/ReferenceAttacker.h"
#include "earlier/emitters/Emitter.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EmitterBulletReference, _emitterSource);

void EmitterBulletReference::Attach(Emitter& emitter) {
    localEmitter = &emitter;
    referenceEmitter = Cast<Emitter>(_emitterSource.GetAttachSpell(emitter.skill));
    if (!referenceEmitter) return;

    if (!emitter.GetProcedure()) emitter.SetLocalProcedure(referenceEmitter->GetProcedure());
    emitter.SetProcedureSpells(referenceEmitter->GetProcedureSpells());
    if (ReferenceAttacker* borrower = Cast<ReferenceAttacker>(emitter.GetAttacker()))
        borrower->reference = referenceEmitter->GetAttacker();
    else
        emitter.SetAttacker(referenceEmitter->GetAttacker());
}

} // namespace Zorvan::Game::Earlier
