/*
 * Lends a set of spells to another spell while the affix is attached. Init collects them in
 * localSpells, Attach adds them to the chosen parent spell, and DetachAll takes them out again.
 * The parentSpell field links these steps, as it remembers which spell received them.
 */
#include "earlier/affixes/SpellAttachAffix.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/attacks/CompositeSpell.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SpellAttachAffix, _spells, _attach);

void SpellAttachAffix::Init() {
    AdoptParts(*skill, GetNode().GetAll<Spell>(), localSpells);
    AdoptParts(*skill, _spells, localSpells);
}

void SpellAttachAffix::Attach(Skill* newParent) {
    // A valid _attach overrides the parent passed in: the base class then gets the skill that owns
    // the found spell, or null.
    if (_attach.IsValid()) {
        parentSpell = _attach.GetAttachSpell(skill);
        newParent = parentSpell ? parentSpell->skill.Get() : nullptr;
    } else if (newParent) {
        // Reading the main spell directly also works for a skill that is no Item, for which
        // GetSpell would return null.
        parentSpell = _attach.spellIndex == -1 ? newParent->spell.Get() : _attach.GetSpell(newParent);
    }
    FunctionAffix::Attach(newParent);
    if (auto* composite = Cast<CompositeSpell>(parentSpell))
        CollectionExtention::AddUniqueRange(composite->localSpells, localSpells);
}

void SpellAttachAffix::DetachAll() {
    if (auto* composite = Cast<CompositeSpell>(parentSpell))
        for (const Ptr<Spell>& spell : localSpells) std::erase(composite->localSpells, spell);
}

} // namespace Zorvan::Game::Earlier
