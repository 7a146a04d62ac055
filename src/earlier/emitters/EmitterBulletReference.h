#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Lets the emitter on its node borrow the template, the procedure spells and the attacker of another item's emitter.
class EmitterBulletReference : public ActorComponent {
    ZORVAN_CLASS(EmitterBulletReference, ActorComponent)
public:
    Ptr<Emitter> localEmitter;     ///< The one that borrows.
    Ptr<Emitter> referenceEmitter; ///< The one that lends. Null when the selection has found none.

    void Attach(Emitter& emitter);

private:
    SpellSourceTarget _emitterSource;
};

} // namespace Zorvan::Game::Earlier
