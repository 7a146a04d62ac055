/*
 * Answers attribute queries for an item's description with the values of another spell. Attach
 * finds that spell, either through _displaySpell or through the inventory item that grants a
 * chosen set bonus. GetAttribute then forwards to it, or to the base if none was found.
 */
#include "earlier/affixes/PropertyDisplayAffix.h"

#include "earlier/items/Legendry.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/spells/Spell.h"
#include "earlier/wares/SuiteSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SuiteLegendrySourceTarget, suiteSource, affixIndex);
ZORVAN_FIELDS(PropertyDisplayAffix, _displaySpell, _displaySuiteLegendry);

ItemSource* SuiteLegendrySourceTarget::GetLegendrySource() const {
    // The index is checked before it is used. With two bonuses, 0 and 1 select one and 2 gives
    // null.
    if (!suiteSource || !NumberExtention::IsValidIndex(affixIndex, suiteSource->affixes)) return nullptr;
    return suiteSource->affixes[affixIndex].legendry;
}

void PropertyDisplayAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    // A valid _displaySpell takes precedence: the set bonus is not tried, even if this lookup
    // gives null.
    if (_displaySpell.IsValid()) {
        displayingSpell = _displaySpell.GetAttachSpell(newParent);
    } else if (_displaySuiteLegendry.IsVaild() && GetInventory()) {
        if (const Skill* bonus = GetInventory()->Find(_displaySuiteLegendry.GetLegendrySource()))
            displayingSpell = bonus->spell;
    }
}

std::string PropertyDisplayAffix::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                               ItemQuality quality) {
    return displayingSpell ? displayingSpell->GetAttribute(stream, name, index, quality)
                           : FunctionAffix::GetAttribute(stream, name, index, quality);
}

} // namespace Zorvan::Game::Earlier
