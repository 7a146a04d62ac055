/*
 * Applying this spell calls Reset on the affection of the referenced spell; without a reference,
 * nothing happens.
 */
#include "earlier/spells/ResetAffectionSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ResetAffectionSpell, _spell);

void ResetAffectionSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_spell) _spell->affection.Reset();
}

} // namespace Zorvan::Game::Earlier
