/*
 * Registers the fields of the chest category and, on loading, passes its description and asset
 * name to a shared fill-in helper.
 */
#include "game/items/cards/ChestCategory.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ChestCategoryAsset, category, description);

void ChestCategoryAsset::OnLoaded() { AutoFillDescriptionLibrary::FillUntitled(description, "Tag", GetName()); }

} // namespace Zorvan::Game
