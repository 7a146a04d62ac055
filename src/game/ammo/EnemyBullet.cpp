/*
 * Narrows an enemy bullet's contacts down to the hero and leaves the damage to the barrel.
 */
#include "game/ammo/EnemyBullet.h"

#include "engine/core/Describe.h"
#include "game/emitters/EnemyBulletBarrel.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(EnemyBulletBranch, _bodyArgument);

void EnemyBulletLeaf::Enter(FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    const HeroBranch* hero = hit ? Cast<HeroBranch>(hit->GetTargetRole()) : nullptr;
    // Returns before the base call, so such a contact neither counts as a target nor plays a hook.
    if (!hero || hero->GetBattleSurvive()->IsIncollideble()) return;
    TrailBulletLeaf::Enter(probe);
    auto* barrel = Cast<EnemyBulletBarrelLeaf>(GetBarrel());
    // An invincible hero has still used up a contact above; only the attack is skipped.
    if (barrel && !hero->GetBattleSurvive()->IsInvincible()) barrel->Attack(hit);
}

} // namespace Zorvan::Game
