/*
 * Turns Play and Stop into the start and stop of a cast, using whichever skill the caster holds at
 * that moment. Without a caster or a skill, both do nothing.
 */
#include "earlier/effects/CasterEffectPlayer.h"

#include "earlier/casting/Caster.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CasterEffectPlayer, _caster);

void CasterEffectPlayer::OnCreate() {
    if (!_caster) _caster = Get<Caster>();
}

void CasterEffectPlayer::Play(Vec3, const Quat&) {
    if (_caster && _caster->skill) _caster->StartCast(_caster->skill);
}

void CasterEffectPlayer::Stop() {
    if (_caster && _caster->skill) _caster->StopCast(_caster->skill);
}

} // namespace Zorvan::Game::Earlier
