/*
 * Loads the table of materials and currencies and finds entries by item name. DataLoaded takes its
 * entries from GetCultivateClasses, so the index of an entry is its position in that list.
 */
#include "game/items/equipment/CultivateCraftTable.h"

#include "engine/core/Describe.h"
#include "game/items/ItemNames.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(CultivateCraftTableAsset) {
    ZORVAN_OPTIONAL(_crafts);
    ZORVAN_REQUIRED(_exp, _wisdom, _fate);
}

CultivateCraftTableAsset* CultivateCraftTableAsset::Get() {
    CultivateCraftTableAsset* table = FAssetRegistryData::Get()._cultivate.craftTable;
    if (table) table->LoadData();
    return table;
}

void CultivateCraftTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    int tableIndex = 0;
    for (CultivateCraftChunk* craft : GetCultivateClasses()) {
        craft->LoadData();
        // With two materials and all three currencies, the materials get 0 and 1, experience 2,
        // wisdom 3 and fate 4.
        craft->GetCraftDefine()->tableIndexValue = tableIndex++;
        EnterByItemName(craftClassDict, craft->GetCraftSource()->GetItemName(), *craft);
    }
}

CultivateCraftChunk* CultivateCraftTableAsset::GetClass(const std::string& itemName) const {
    const auto found = craftClassDict.find(itemName);
    return found == craftClassDict.end() ? nullptr : found->second.Get();
}

std::vector<CultivateCraftChunk*> CultivateCraftTableAsset::GetCultivateClasses() const {
    std::vector<CultivateCraftChunk*> classes(_crafts.begin(), _crafts.end());
    classes.insert(classes.end(), {_exp.Get(), _wisdom.Get(), _fate.Get()});
    // Dropping unset entries lets DataLoaded dereference each result and keeps the indices free of
    // gaps.
    std::erase(classes, nullptr);
    return classes;
}

} // namespace Zorvan::Game
