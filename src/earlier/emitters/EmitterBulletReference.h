#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Makes the emitter on this node use the template, the procedure spells and the attacker of another item's emitter.
class EmitterBulletReference : public ActorComponent {
    ZORVAN_CLASS(EmitterBulletReference, ActorComponent)
public:
    Ptr<Emitter> localEmitter;     ///< The emitter on this node. Borrow gives it the values of another emitter.
    Ptr<Emitter> referenceEmitter; ///< The emitter from which Borrow has copied the values. Written, but never read.

    void Attach(Emitter& emitter);

private:
    SpellSourceTarget _emitterSource;

    Ptr<ProcedureNode> borrowedProcedure;

    /// Finds the emitter that _emitterSource names, and copies its present values to localEmitter.
    void Borrow();
};

} // namespace Zorvan::Game::Earlier
