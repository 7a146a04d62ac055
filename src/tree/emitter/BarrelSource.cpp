#include "tree/emitter/BarrelSource.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FBuffBarrelDefineBase) {
    type.Field("localMuzzlePosition", &FBuffBarrelDefineBase::localMuzzlePosition);
    type.Field("localMuzzleRotator", &FBuffBarrelDefineBase::localMuzzleRotator);
    type.Field("worldMuzzlePosition", &FBuffBarrelDefineBase::worldMuzzlePosition);
    type.Field("worldMuzzleRotator", &FBuffBarrelDefineBase::worldMuzzleRotator);
}
ZORVAN_DESCRIBE(FBuffBarrelDefine) { type.Field("ammoClass", &FBuffBarrelDefine::ammoClass); }
ZORVAN_DESCRIBE(FBulletBarrelDefineBase) {
    type.Field("localMuzzlePosition", &FBulletBarrelDefineBase::localMuzzlePosition);
    type.Field("localMuzzleRotator", &FBulletBarrelDefineBase::localMuzzleRotator);
    type.Field("_localMuzzle", &FBulletBarrelDefineBase::localMuzzle);
    type.Field("worldMuzzlePosition", &FBulletBarrelDefineBase::worldMuzzlePosition);
    type.Field("worldMuzzleRotator", &FBulletBarrelDefineBase::worldMuzzleRotator);
    type.Field("_worldMuzzle", &FBulletBarrelDefineBase::worldMuzzle);
}
ZORVAN_DESCRIBE(FBulletBarrelDefine) { type.Field("ammoClass", &FBulletBarrelDefine::ammoClass); }
ZORVAN_DESCRIBE(BuffBarrelSourceBranch) {
    type.Field("stack", &BuffBarrelSourceBranch::stack);
    type.Field("ammoTicker", &BuffBarrelSourceBranch::ammoTicker);
    type.Field("builders", &BuffBarrelSourceBranch::builders);
    type.Field("barrelDefineData", &BuffBarrelSourceBranch::barrelDefineData);
}
ZORVAN_DESCRIBE(BulletBarrelSourceBranch) {
    type.Field("ammoTicker", &BulletBarrelSourceBranch::ammoTicker);
    type.Field("movement", &BulletBarrelSourceBranch::movement);
    type.Field("penetrate", &BulletBarrelSourceBranch::penetrate);
    type.Field("machine", &BulletBarrelSourceBranch::machine);
    type.Field("builders", &BulletBarrelSourceBranch::builders);
    type.Field("barrelDefineData", &BulletBarrelSourceBranch::barrelDefineData);
}
ZORVAN_DESCRIBE(BuffBarrelBranch) {}
ZORVAN_DESCRIBE(BulletBarrelBranch) {}
ZORVAN_DESCRIBE(BuffBarrelConcreteBranch) {}
ZORVAN_DESCRIBE(BulletBarrelConcreteBranch) {}

FMuzzleData* FBulletBarrelDefineBase::GetLocalMuzzle() const {
    auto* source = Cast<ShapeMuzzleSourceBranch>(localMuzzle.Get());
    return source ? source->GetShape() : nullptr;
}

void BuffBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    barrelDefineData->SetStack(GetStackDefine());
    barrelDefineData->SetAmmoTicker(GetAmmoTickerDefine());
    if (ammoTicker) ammoTicker->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
    barrelDefineData->GetBuilders() = builders;
}

SpellLeaf* BuffBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

void BulletBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    barrelDefineData->SetAmmoTicker(GetAmmoTickerDefine());
    barrelDefineData->SetMovement(GetMovementDefine());
    barrelDefineData->SetPenetrate(GetPenetrateDefine());
    barrelDefineData->SetMachine(GetMachineDefine());
    if (ammoTicker) ammoTicker->LoadData();
    if (machine) machine->LoadData();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (builder) builder->LoadData();
    barrelDefineData->GetBuilders() = builders;
}

SpellLeaf* BulletBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

} // namespace Zorvan::Game
