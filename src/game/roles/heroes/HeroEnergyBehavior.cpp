/*
 * Restores mana in a coroutine that starts in Init and loops without an end of its own. Costs,
 * checks and recovery all go through the hero's state, which holds the mana itself. The hero and
 * the default statistics must be set from outside, the statistics before Construct.
 */
#include "game/roles/heroes/HeroEnergyBehavior.h"

#include "game/effects/FloatingNumber.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/RoleStatistic.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

void HeroEnergyBehaviorLeaf::Construct() {
    RoleBehaviorLeaf::Construct();
    // Without default statistics, the speed keeps its initial value of 0.
    if (defaultStatisticData) manaRecoverSpeed->SetInitial(defaultStatisticData->_manaRecover);
    ConstructLeaf(manaRecoverSpeed);
    // Init dereferences this task, so Construct must run first.
    manaRecoverTask.emplace(*GetObject());
}

void HeroEnergyBehaviorLeaf::Init(FProbe* probe) {
    RoleBehaviorLeaf::Init(probe);
    manaRecoverTask->StartTask(RecoverMana());
}

Routine HeroEnergyBehaviorLeaf::RecoverMana() {
    for (;;) {
        if (thisHeroLeaf->GetHeroFight()->fightingFlag) {
            // A speed of 0.01 and a recover scale of 0.5 give 0.01 * 1.5 = 0.015 per step, which
            // is 3 points if the maximum is 200.
            const float scale = 1 + thisHeroLeaf->GetVesselBattle()->GetManaRecoverScale();
            thisHeroLeaf->GetHeroState()->AddManaFraction(manaRecoverSpeed->GetValue() * scale);
            co_await Seconds(0.1f);
        }
        // Outside a fight this is the loop's only wait. Without it, the coroutine would never give
        // control back.
        co_await NextFrame();
    }
}

void HeroEnergyBehaviorLeaf::CostMana(float value, FProbe*) { thisHeroLeaf->GetHeroState()->AddMana(-value); }

// A cost equal to the remaining mana is still allowed.
bool HeroEnergyBehaviorLeaf::HasEnoughMana(float value, FProbe*) const {
    return value <= thisHeroLeaf->GetHeroState()->GetMana();
}

void HeroEnergyBehaviorLeaf::PlayManaOutMessage() {
    // Sets the guard and reads its old value in one step. Calls return here until the timer below
    // clears the guard after 0.5 seconds.
    if (std::exchange(floatingMessageGuard, true)) return;
    DungeonPlayerControllerBranch* controller = DungeonPlayerControllerBranch::Get();
    if (const FloatingNumberEffectGroupAsset* numbers = controller->GetFloatingNumberEffectGroup())
        controller->PlayFloatingMessage(numbers->_manaOutMessage, thisHeroLeaf->GetHeroBranch());
    ComponentExtension::Invoke(
        *GetObject(), [this] { floatingMessageGuard = false; }, 0.5f);
}

} // namespace Zorvan::Game
