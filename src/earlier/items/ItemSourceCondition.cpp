/*
 * Keeps a hero from exceeding a limit on a list of items, by taking the whole list out of the
 * offer once the limit is reached.
 */
#include "earlier/items/ItemSourceCondition.h"

#include <algorithm>

#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(MaxSourceCondition, _sources, _maxCount);

void MaxSourceCondition::FilterNodes(const Item& selection, std::vector<Ptr<ItemSource>>& nodes) {
    const Hero* hero = selection.GetHero();
    if (!hero) return;
    const auto isHeld = [&](const ItemSource* limited) { return hero->inventory->Contains(limited); };
    // With _maxCount 0 this never returns, so the list is removed whenever there is a hero.
    if (std::ranges::count_if(_sources, isHeld) < _maxCount) return;
    for (const Ptr<ItemSource>& limited : _sources) std::erase(nodes, limited);
}

} // namespace Zorvan::Game::Earlier
