/*
 * Finds an existing spell by its address, so that whoever asks for a spell or its description
 * works with that same leaf.
 */
#include "game/spells/ReferenceSpell.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/DescribeContext.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ReferenceSpellSourceBranch) {
    ZORVAN_OPTIONAL(_address);
    type.Main("_address");
}

SpellLeaf* ReferenceSpellSourceBranch::GetPortSpell() const {
    // The cast gives null both for an empty port and for one that holds something other than a
    // spell.
    return dynamic_cast<SpellLeaf*>(SkillAddressLibrary::GetPort(_address));
}

std::string ReferenceSpellSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                         FProbe* probe) {
    SpellLeaf* spell = GetPortSpell();
    if (spell && FHeroItemDescribeProbeContext::IsLoot(probe))
        return DescribeOne(spell->GetSource(), propertyName, className, probe);
    // The spell can be null here, even for a card on offer.
    return DescribeOne(spell, propertyName, className, probe);
}

} // namespace Zorvan::Game
