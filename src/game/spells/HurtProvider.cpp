/*
 * Hurts the receiving hero by the configured points, unscaled. The damage record is marked as not
 * fatal before Hurt gets it, and without a receiver no hit is made.
 */
#include "game/spells/HurtProvider.h"

#include "engine/core/Describe.h"
#include "game/damage/DungeonDamage.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(HurtProviderSourceBranch);

void HurtProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const auto context = CreateHurtContext(hero, provider.point);
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->Hurt(context);
}

} // namespace Zorvan::Game
