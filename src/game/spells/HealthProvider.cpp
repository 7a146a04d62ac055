/*
 * Heals the receiving hero by the configured points, scaled by the hero's health recovery, in a
 * context that is marked as not fatal.
 */
#include "game/spells/HealthProvider.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/damage/DungeonDamage.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(HealthProviderSourceBranch);

void HealthProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Get(hero);
    // The floor of -1 keeps 1 + bonus from going negative: 10 points with a recovery of -1.5 give
    // 10 * (1 - 1) = 0.
    const float bonus = vessel ? std::max(vessel->GetHealthRecover(), -1.0f) : 0;
    const auto context = CreateHealContext(hero, provider.point * (1 + bonus));
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->Heal(context);
}

} // namespace Zorvan::Game
