/*
 * Checks the target's state once, in Affect, and attaches the skill's property affix if it
 * matches.
 */
#include "earlier/attacks/CharacterStateAffixSpell.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CharacterStateAffixSpell, _stateCompare);

void CharacterStateAffixSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    if (target && skill->propertyAffix && _stateCompare.Compare(target)) skill->propertyAffix->Attach(target);
}

// Does not compare again, so an affix attached at low health also comes off after the target has
// healed.
void CharacterStateAffixSpell::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    if (skill->propertyAffix) skill->propertyAffix->Detach(target);
}

} // namespace Zorvan::Game::Earlier
