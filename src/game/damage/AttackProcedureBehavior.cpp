#include "game/damage/AttackProcedureBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"

namespace Zorvan::Game {

void AttackProcedureBehaviorLeaf::Execute(FDungeonDamage* damage) {
    // Stores `damage` in `hit` before each hook, because the previous hook can have caused another hit, which has
    // stored its own damage there.
    const Ref<FAmmoTargetProbeContext> hit = FDungeonDamage::GetTargetContext(damage->GetParent());
    const bool isDirect = damage->IsDirect(), isCritical = damage->IsCritical();
    auto perform = [&](FProcedure* hook) {
        if (hit) hit->SetDamage(damage);
        hook->Perform(hit);
    };
    perform(usualProcedureLeaf);
    if (isDirect) perform(directProcedureLeaf);
    if (isCritical) perform(criticalProcedureLeaf);
}

} // namespace Zorvan::Game
