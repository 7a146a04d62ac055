/*
 * Collects the settings of buff and bullet barrels from their separate source components into one
 * record, barrelDefineData, and creates the barrels. DataLoaded fills the record, while
 * CreateSpell returns a constructed BarrelLeaf without handing it the record.
 */
#include "tree/emitter/BarrelSource.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBuffBarrelDefineBase, localMuzzlePosition, localMuzzleRotator, worldMuzzlePosition, worldMuzzleRotator);
ZORVAN_FIELDS(FBuffBarrelDefine, ammoClass);
ZORVAN_FIELDS(FBulletBarrelDefineBase, localMuzzlePosition, localMuzzleRotator, _localMuzzle, worldMuzzlePosition,
              worldMuzzleRotator, _worldMuzzle);
ZORVAN_FIELDS(FBulletBarrelDefine, ammoClass);
ZORVAN_FIELDS(BuffBarrelSourceBranch, stack, ammoTicker, builders, barrelDefineData);
ZORVAN_FIELDS(BulletBarrelSourceBranch, ammoTicker, movement, penetrate, machine, builders, barrelDefineData);
ZORVAN_REGISTER(BuffBarrelBranch, BulletBarrelBranch, BuffBarrelConcreteBranch, BulletBarrelConcreteBranch);

// Gives null for a muzzle of another kind too, so a null result does not mean that _localMuzzle is
// unset.
FMuzzleData* FBulletBarrelDefineBase::GetLocalMuzzle() const {
    auto* source = Cast<ShapeMuzzleSourceBranch>(_localMuzzle.Get());
    return source ? source->GetShape() : nullptr;
}

void BuffBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    // A source that is not set stores null here, replacing any earlier value in the record.
    barrelDefineData->stackData = GetStackDefine();
    barrelDefineData->ammoTickerData = GetAmmoTickerDefine();
    if (ammoTicker) ammoTicker->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
    // Copies the whole list, including the null entries that the loop above skipped, so code that
    // reads it has to check each entry.
    barrelDefineData->GetBuilders() = builders;
}

SpellLeaf* BuffBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

void BulletBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    // Fills the record that barrelDefineData points to at this moment. A subclass has to store its
    // own record before this call, or that record lacks these settings.
    barrelDefineData->ammoTickerData = GetAmmoTickerDefine();
    barrelDefineData->movementData = GetMovementDefine();
    barrelDefineData->penetrateData = GetPenetrateDefine();
    barrelDefineData->machineData = GetMachineDefine();
    if (ammoTicker) ammoTicker->LoadData();
    if (machine) machine->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
    barrelDefineData->GetBuilders() = builders;
}

// Each call creates a new barrel, and the probe has no influence on it.
SpellLeaf* BulletBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

} // namespace Zorvan::Game
