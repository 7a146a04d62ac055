/*
 * Passes the description of a loaded group and the asset's name to FillUntitled.
 */
#include "game/items/HeroWandGroup.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HeroWandGroupAsset, _group, _description);

void HeroWandGroupAsset::OnLoaded() { AutoFillDescriptionLibrary::FillUntitled(_description, "Tag", GetName()); }

} // namespace Zorvan::Game
