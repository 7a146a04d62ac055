#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Lets the emitter on its node borrow the template, the procedure spells and the attacker of another item's emitter.
class EmitterBulletReference : public ActorComponent {
    ZORVAN_CLASS(EmitterBulletReference, ActorComponent)
public:
    Ptr<Emitter> localEmitter;     ///< The one that borrows.
    Ptr<Emitter> referenceEmitter; ///< The one that lends. Null until the selection finds one.

    void Attach(Emitter& emitter);

private:
    SpellSourceTarget _emitterSource;

    Ptr<ProcedureNode> borrowedProcedure;

    /// Takes what the selected emitter has now.
    void Borrow();
};

} // namespace Zorvan::Game::Earlier
