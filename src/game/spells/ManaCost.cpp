/*
 * Checks and charges the price of a skill against the hero's mana. Cost does not test here whether
 * the mana suffices; CanUse answers that, with the same current price.
 */
#include "game/spells/ManaCost.h"

#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

bool ManaCostLeaf::CanUse(FProbe* probe) {
    const HeroBranch* hero = GetHero();
    return hero && hero->GetHeroEnergy()->HasEnoughMana(GetPrice(), probe);
}

void ManaCostLeaf::Cost(FProbe* probe) {
    CostLeaf::Cost(probe);
    if (const HeroBranch* hero = GetHero()) hero->GetHeroEnergy()->CostMana(GetPrice(), probe);
}

HeroBranch* ManaCostLeaf::GetHero() const { return GetServedRole<HeroBranch>(*this); }

} // namespace Zorvan::Game
