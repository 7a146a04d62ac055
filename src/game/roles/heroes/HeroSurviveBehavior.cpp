/*
 * Carries a hit through to the hero's health. Hurt first drops the hit or claims it for itself,
 * then rolls for evasion, reduces the damage, changes the health and tells the listeners. Last, it
 * decides between revival, death and survival.
 */
#include "game/roles/heroes/HeroSurviveBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/GameConfig.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

void HeroSurviveBehaviorLeaf::Construct() {
    BattleSurviveBehaviorLeaf::Construct();
    hurtGuardTask.emplace(*GetObject());
}

void HeroSurviveBehaviorLeaf::Clear(FProbe* probe) {
    // Opens the guard at once, without waiting for the timer that Hurt started.
    hurtGuard = false;
    BattleSurviveBehaviorLeaf::Clear(probe);
}

void HeroSurviveBehaviorLeaf::Hurt(FAmmoTargetProbeContext* context) {
    // Sets the guard and tests its old value in one step. An evaded hit has set it too, so evasion
    // also blocks hits for the next 0.1 seconds.
    if (std::exchange(hurtGuard, true)) return;
    hurtGuardTask->Invoke([this] { hurtGuard = false; }, HurtGuardDuration);
    BattleSurviveBehaviorLeaf::Hurt(context);

    HeroLeaf& hero = GetHeroOf(*this);
    const VesselBattleLeaf* attributes = hero.GetVesselBattle();
    FDungeonDamage* damage = context->GetDamage();
    if (NumberExtention::RandRate(attributes->GetAgility())) {
        damage->evadeFlag = true;
        damage->valueData = 0;
    }
    // With a reduction of 0.3, a hit of 100 becomes 70. With 0.98, the share of 0.02 is raised to
    // 0.05 and 5 remain. An evaded hit stays at 0.
    damage->valueData *= std::max(LeastHurtShare, 1 - attributes->GetHurtReduce());
    hero.GetBodyModel()->PlayFlashEffect(context);

    HeroRoleStateLeaf* state = hero.GetHeroState();
    // The first minus turns damage into a loss of health, and the second turns the returned change
    // back into a positive number.
    damage->resultValue = -state->AddHealth(-damage->valueData);
    // Read before the listeners run, so that a change they make to the flag does not alter the
    // outcome.
    const bool isFatal = damage->fatalFlag;
    hurtListeners(context);
    DungeonPlayerControllerBranch::Get()->PlayDamageNumber(damage);
    if (state->GetHealth() > 0) return;

    if (const GameConfigAsset* config = GameConfigAsset::Get(); config && config->debug.hero.autoRevive)
        state->AddHealthFraction(1);
    else if (isFatal)
        GetRole()->Finish(context);
    else
        state->AddHealth(1);
}

void HeroSurviveBehaviorLeaf::Heal(FAmmoTargetProbeContext* context) {
    FDungeonDamage* damage = context->GetDamage();
    damage->resultValue = GetHeroOf(*this).GetHeroState()->AddHealth(damage->valueData);
    DungeonPlayerControllerBranch::Get()->PlayRecoverNumber(damage);
}

void HeroSurviveBehaviorLeaf::RecoverMana(FAmmoTargetProbeContext* context) {
    GetHeroOf(*this).GetHeroState()->AddManaFraction(context->GetDamage()->valueData);
}

} // namespace Zorvan::Game
