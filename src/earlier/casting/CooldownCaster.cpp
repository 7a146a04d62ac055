/*
 * Runs a routine from attaching to detaching that calls StartCast in each frame, or only in battle
 * if so configured, and has no cooldown check of its own.
 */
#include "earlier/casting/CooldownCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CooldownCaster, _battleCastOnly);

void CooldownCaster::Attach(Skill* parent) {
    Caster::Attach(parent);
    // Attaching again keeps the running routine, since a second one would double the calls of
    // StartCast.
    if (!castTask.IsRunning()) StartRoutine(castTask, KeepCasting());
}

void CooldownCaster::Detach(Skill* parent) {
    Caster::Detach(parent);
    castTask.Stop();
}

void CooldownCaster::DetachAll() {
    Caster::DetachAll();
    castTask.Stop();
}

Routine CooldownCaster::KeepCasting() {
    for (;;) {
        if (!_battleCastOnly || IsInBattle()) StartCast(GetProxy());
        co_await NextFrame();
    }
}

} // namespace Zorvan::Game::Earlier
