/*
 * Passes the configured points unscaled to the hero's RecoverMana, in a context marked as not
 * fatal. If GetReceiver returns no hero, no mana is given.
 */
#include "game/spells/ManaProvider.h"

#include "engine/core/Describe.h"
#include "game/damage/DungeonDamage.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ManaProviderSourceBranch);

void ManaProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const auto context = CreateRecoverContext(hero, provider.point);
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->RecoverMana(context);
}

} // namespace Zorvan::Game
