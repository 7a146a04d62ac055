#include "game/spells/ManaCost.h"

#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

bool ManaCostLeaf::CanUse(FProbe* probe) {
    const HeroBranch* hero = GetHero();
    return hero && hero->GetHeroEnergy()->HasEnoughMana(GetPrice(), probe);
}

void ManaCostLeaf::Cost(FProbe* probe) {
    CostLeaf::Cost(probe);
    if (const HeroBranch* hero = GetHero()) hero->GetHeroEnergy()->CostMana(GetPrice(), probe);
}

HeroBranch* ManaCostLeaf::GetHero() const {
    return GetSkillObject() ? Cast<HeroBranch>(GetSkillObject()->GetRoleObject()) : nullptr;
}

} // namespace Zorvan::Game
