/*
 * While active, this spell makes other spells point to it through their attackerOverrideSpell
 * field. Attach collects those spells in targetSpellList, Affect writes this spell into each of
 * them, and Defect writes null. Attach must therefore run before Affect, or there is nothing to
 * override.
 */
#include "earlier/attacks/AttackerOverrideSpell.h"

#include "earlier/damage/Attacker.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AttackerOverrideSpell, _attacker, _attach);

void AttackerOverrideSpell::Init() {
    if (_attacker) return;
    _localAttacker = Get<Attacker>();
    if (_localAttacker) _localAttacker->InitFor(*skill);
}

// Multiple selected spells take precedence over a single one. Failing both, a spellIndex of -1
// means the main spell of newParent. AddUnique keeps repeated calls from listing a spell twice.
void AttackerOverrideSpell::Attach(Skill* newParent) {
    Spell::Attach(newParent);
    std::vector<Spell*> found;
    if (_attach.IsMultiValid())
        found = _attach.GetAttachSpells(skill);
    else if (_attach.IsValid())
        found = {_attach.GetAttachSpell(skill)};
    else if (_attach.spellIndex == -1)
        found = {newParent ? newParent->spell.Get() : nullptr};
    else
        found = {_attach.GetSpell(parent)};
    // If a spell overrode itself, GetAttacker would never return.
    for (Spell* spell : found)
        if (spell && spell != this) CollectionExtention::AddUnique(targetSpellList, Ptr(spell));
}

// Empties the list, but leaves alone a spell that now points to a different override.
void AttackerOverrideSpell::DetachAll() {
    for (Spell* spell : std::exchange(targetSpellList, {}))
        if (spell && spell->attackerOverrideSpell == this) spell->attackerOverrideSpell = nullptr;
}

void AttackerOverrideSpell::Override(AttackerOverrideSpell* value) {
    for (Spell* spell : targetSpellList)
        if (spell) spell->attackerOverrideSpell = value;
}

} // namespace Zorvan::Game::Earlier
