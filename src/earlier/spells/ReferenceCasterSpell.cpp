/*
 * Affect and Defect make the same check before they start or stop the other caster, and both hand
 * it the spell's own skill, not the target.
 */
#include "earlier/spells/ReferenceCasterSpell.h"

#include "earlier/casting/Caster.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ReferenceCasterSpell, _referenceCaster);

bool ReferenceCasterSpell::HasOtherCaster() const { return _referenceCaster && _referenceCaster != GetCaster(); }

void ReferenceCasterSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (HasOtherCaster()) _referenceCaster->StartCast(skill);
}

void ReferenceCasterSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (HasOtherCaster()) _referenceCaster->StopCast(skill);
}

} // namespace Zorvan::Game::Earlier
