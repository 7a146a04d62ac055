/*
 * Resets the reusable hit record, finds the hit behind a probe, and searches the record's tags.
 */
#include "game/damage/DungeonDamage.h"

#include <algorithm>

#include "game/ammo/AmmoTarget.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

void FDungeonDamage::Init(FProbe* probe) {
    SetParent(probe);
    valueData = 0;
    directFlag = criticalFlag = evadeFlag = false;
    fatalFlag = true;
    elementalType = EElemental::None;
    resultValue = 0;
    tagList.clear();
}

FAmmoTargetProbeContext* FDungeonDamage::GetTargetContext(FProbe* probe) {
    // The context of an ammo is not itself the hit. Its creator parent is used, and the result is
    // null if that parent is not a hit.
    if (const auto* ammo = Cast<FAmmoProbeContext>(probe))
        return Cast<FAmmoTargetProbeContext>(ammo->GetCreatorParent());
    return FindProbe<FAmmoTargetProbeContext>(probe);
}

void FDungeonDamage::SetBuilder(DamageBuilderLeaf* value) {
    builderPtr = value;
    SetObject(value ? value->GetObject() : nullptr);
}

bool FDungeonDamage::HasTag(EDamageTag tag) const {
    return std::find(tagList.begin(), tagList.end(), tag) != tagList.end();
}

} // namespace Zorvan::Game
