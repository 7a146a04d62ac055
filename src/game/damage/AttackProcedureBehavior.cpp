#include "game/damage/AttackProcedureBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"

namespace Zorvan::Game {

void AttackProcedureBehaviorLeaf::Execute(FDungeonDamage* damage) {
    // A hook can cause another hit, which stores another record in the same context. So the record is set before each
    // hook.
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
