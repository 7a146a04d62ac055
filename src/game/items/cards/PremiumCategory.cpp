/*
 * Registers the category as the one field of this asset.
 */
#include "game/items/cards/PremiumCategory.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PremiumCategoryAsset, category);

} // namespace Zorvan::Game
