/*
 * Passes a queued action on to the caster of its spell. If the spell has no caster, CanExecute
 * leaves the answer to the base class.
 */
#include "earlier/spells/SpellControlState.h"

#include "earlier/casting/Caster.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

void SpellControlState::Construct(Spell& newSpell) { spell = &newSpell; }

bool SpellControlState::CanExecute() const {
    if (!spell) return false;
    Caster* caster = spell->GetCaster();
    return caster ? caster->CanCast() : SkillControlState::CanExecute();
}

// Returns true even if Cast finds no caster and starts nothing.
bool SpellControlState::Execute() {
    Cast();
    return true;
}

void SpellControlState::Cast() {
    if (Caster* caster = spell ? spell->GetCaster() : nullptr) caster->StartCast(user);
}

} // namespace Zorvan::Game::Earlier
