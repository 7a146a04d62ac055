/*
 * Forwards Affect and Defect to one EffectHandler, and does nothing if there is none.
 */
#include "earlier/spells/EffectSpell.h"

#include "earlier/effects/EffectHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EffectSpell, _effect);

void EffectSpell::OnCreate() {
    // An effect set in content takes precedence over the node's own.
    if (!_effect) _effect = Get<EffectHandler>();
}

void EffectSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_effect) _effect->Play(EffectHandler::All);
}

void EffectSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (_effect) _effect->Stop(EffectHandler::All);
}

} // namespace Zorvan::Game::Earlier
