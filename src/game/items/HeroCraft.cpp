/*
 * Completes the item name of a material once its fields are read, and loads its settings together
 * with the template.
 */
#include "game/items/HeroCraft.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HeroCraftSourceBranch, itemName, description);
ZORVAN_DESCRIBE(HeroCraftChunk) { ZORVAN_REQUIRED(craftSource); }

void HeroCraftSourceBranch::OnFieldsRead() { AutoFillDescriptionLibrary::FillItemName(itemName, "Craft", *this); }

void HeroCraftChunk::DataLoaded() {
    HeroItemChunk::DataLoaded();
    // Loads this object's own craftSource, not the one of its class.
    if (craftSource) craftSource->LoadData();
}

} // namespace Zorvan::Game
