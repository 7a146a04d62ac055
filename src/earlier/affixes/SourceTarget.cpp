/*
 * Resolves a stored selection into a live skill and its spells. The list methods and
 * GetAttachSpell first find the skill through GetAttach, then read it as an Item. GetSpell differs
 * in that it reads the very skill it is given.
 */
#include "earlier/affixes/SourceTarget.h"

#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SourceTarget, groupId, target);
ZORVAN_RECORD(SpellSourceTarget, groupId, target, spellIndex, spellIndexes);

Skill* SourceTarget::GetAttach(const Skill* skill) const {
    return skill && IsValid() ? Skill::FindAttachTarget(*skill, groupId, target) : nullptr;
}

Spell* SpellSourceTarget::GetSpell(const Skill* skill) const {
    const Item* item = Cast<Item>(skill);
    if (!item) return nullptr;
    // The default -1 is no valid index and so falls back to the main spell. An index past the end
    // does the same: with two parameters, 2 also gives item->spell.
    return NumberExtention::IsValidIndex(spellIndex, item->spellParameters) ? item->spellParameters[spellIndex].spell
                                                                            : item->spell;
}

std::vector<Spell*> SpellSourceTarget::GetAttachSpells(const Skill* skill) const {
    std::vector<Spell*> spells;
    const Item* item = Cast<Item>(GetAttach(skill));
    if (!item) return spells;
    // An index out of range is skipped here, without GetSpell's fallback. The result follows the
    // order of spellIndexes, and an index listed twice gives its spell twice.
    for (const int index : spellIndexes)
        if (NumberExtention::IsValidIndex(index, item->spellParameters))
            spells.push_back(item->spellParameters[index].spell);
    std::erase(spells, nullptr);
    return spells;
}

std::vector<Spell*> SpellSourceTarget::GetAllSpells(const Skill* skill) const {
    std::vector<Spell*> spells;
    const Item* item = Cast<Item>(GetAttach(skill));
    if (!item) return spells;
    for (const SpellParameter& parameter : item->spellParameters) spells.push_back(parameter.spell);
    // Tests the parameters, not the result: if there are parameters but all their spells are null,
    // the list stays empty.
    if (item->spellParameters.empty()) spells.push_back(item->spell);
    std::erase(spells, nullptr);
    return spells;
}

} // namespace Zorvan::Game::Earlier
