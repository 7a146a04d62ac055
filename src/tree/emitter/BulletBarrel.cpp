/*
 * Creates barrels for bullets and gathers their settings. When the data is loaded, the ticker,
 * movement, penetrate and machine settings go into barrelDefineData, followed by the builders;
 * each CreateSpell call then returns a new, constructed BarrelLeaf.
 */
#include "tree/emitter/BulletBarrel.h"

#include "engine/core/Describe.h"
#include "tree/muzzle/ShapeMuzzle.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBulletBarrelDefineBase, localMuzzlePosition, localMuzzleRotator, _localMuzzle, worldMuzzlePosition,
              worldMuzzleRotator, _worldMuzzle);
ZORVAN_FIELDS(FBulletBarrelDefine, ammoClass);
ZORVAN_FIELDS(BulletBarrelSourceBranch, ammoTicker, movement, penetrate, machine, builders, barrelDefineData);
ZORVAN_REGISTER(BulletBarrelBranch, BulletBarrelConcreteBranch);

// The cast filters by kind: only a ShapeMuzzleSourceBranch has a shape to return, so callers have
// to handle null.
FMuzzleData* FBulletBarrelDefineBase::GetLocalMuzzle() const {
    auto* source = Cast<ShapeMuzzleSourceBranch>(_localMuzzle.Get());
    return source ? source->GetShape() : nullptr;
}

FPeriodTickerData* BulletBarrelSourceBranch::GetAmmoTickerDefine() const {
    return ammoTicker ? ammoTicker->GetTickerData() : nullptr;
}
FPeriodTickerData* BulletBarrelSourceBranch::GetMachineDefine() const {
    return machine ? machine->GetTickerData() : nullptr;
}

void BulletBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    // The getters return null for components that are not set, so each of these four settings can
    // be null in the record.
    barrelDefineData->ammoTickerData = GetAmmoTickerDefine();
    barrelDefineData->movementData = GetMovementDefine();
    barrelDefineData->penetrateData = GetPenetrateDefine();
    barrelDefineData->machineData = GetMachineDefine();
    if (ammoTicker) ammoTicker->LoadData();
    if (machine) machine->LoadData();
    // The record gets its own copy of the list, so later changes to the vector `builders` do not
    // reach it.
    barrelDefineData->LoadBuilders(builders);
}

SpellLeaf* BulletBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

} // namespace Zorvan::Game
