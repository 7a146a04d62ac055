/*
 * Describes the data of the home scene, loads its offices together with the table, and returns the
 * table that the asset registry holds.
 */
#include "game/dungeon/stages/HomeStageTable.h"

#include "engine/core/Describe.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FHomeStageData, music, officeClasses);
ZORVAN_DESCRIBE(HomeStageTableAsset) {
    ZORVAN_OPTIONAL(home);
    type.Main("home");
}

void HomeStageTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // Entries without a chunk or an asset are skipped.
    for (OfficeChunk* office : home.officeClasses)
        if (office && office->officeAsset) office->officeAsset->LoadData();
}

HomeStageTableAsset* HomeStageTableAsset::Get() { return FAssetRegistryData::Get()._cultivate.homeStageTable; }

} // namespace Zorvan::Game
