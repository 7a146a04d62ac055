/*
 * Lets one emitter run on the values of another. Attach copies them once and then again after each
 * change of the inventory's skills, always through Borrow. If the other emitter can't be found,
 * the values borrowed last stay in place.
 */
#include "earlier/emitters/EmitterBulletReference.h"

#include "earlier/damage/ReferenceAttacker.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EmitterBulletReference, _emitterSource);

void EmitterBulletReference::Attach(Emitter& emitter) {
    localEmitter = &emitter;
    Borrow();
    // The other spell may be replaced, or get another template, so it is looked up again after each change.
    if (HeroInventory* inventory = emitter.GetInventory())
        inventory->onSkillChanged.AddListener(this, &EmitterBulletReference::Borrow);
}

void EmitterBulletReference::Borrow() {
    Emitter* found = localEmitter ? Cast<Emitter>(_emitterSource.GetAttachSpell(localEmitter->skill)) : nullptr;
    if (!found) return;
    referenceEmitter = found;

    // Only a template that was itself borrowed is replaced. At first borrowedProcedure is null, so
    // an emitter with its own template keeps it. After borrowing A, a later call can switch to B,
    // unless something else has set a different template in between.
    if (localEmitter->GetProcedure() == borrowedProcedure.Get()) {
        borrowedProcedure = found->GetProcedure();
        localEmitter->SetLocalProcedure(borrowedProcedure);
    }
    localEmitter->SetProcedureSpells(found->GetProcedureSpells());
    // A ReferenceAttacker stays in place and is only pointed at the other attacker; any other
    // attacker is replaced.
    if (ReferenceAttacker* borrower = Cast<ReferenceAttacker>(localEmitter->GetAttacker()))
        borrower->reference = found->GetAttacker();
    else
        localEmitter->SetAttacker(found->GetAttacker());
}

} // namespace Zorvan::Game::Earlier
