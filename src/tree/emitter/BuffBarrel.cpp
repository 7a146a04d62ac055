/*
 * Creates barrels for buffs and gathers their settings: DataLoaded puts the stack and ticker data
 * into barrelDefineData and then loads the builders.
 */
#include "tree/emitter/BuffBarrel.h"

#include "engine/core/Describe.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBuffBarrelDefineBase, localMuzzlePosition, localMuzzleRotator, worldMuzzlePosition, worldMuzzleRotator);
ZORVAN_FIELDS(FBuffBarrelDefine, ammoClass);
ZORVAN_FIELDS(BuffBarrelSourceBranch, stack, ammoTicker, builders, barrelDefineData);
ZORVAN_REGISTER(BuffBarrelBranch, BuffBarrelConcreteBranch);

FPeriodTickerData* BuffBarrelSourceBranch::GetAmmoTickerDefine() const {
    return ammoTicker ? ammoTicker->GetTickerData() : nullptr;
}

void BuffBarrelSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    // A record that replaces barrelDefineData after this point does not receive the values written
    // here.
    barrelDefineData->stackData = GetStackDefine();
    barrelDefineData->ammoTickerData = GetAmmoTickerDefine();
    if (ammoTicker) ammoTicker->LoadData();
    // Loads each builder that is set before the list is copied into the record.
    barrelDefineData->LoadBuilders(builders);
}

SpellLeaf* BuffBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* barrel = NewFor<BarrelLeaf>(asking);
    barrel->Construct();
    return barrel;
}

} // namespace Zorvan::Game
