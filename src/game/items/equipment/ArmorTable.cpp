/*
 * Loads the armor table and answers lookups in it. Get requests the load before it hands the table
 * out. DataLoaded numbers the suites and categories and fills the dictionary that GetClass
 * searches.
 */
#include "game/items/equipment/ArmorTable.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/ItemNames.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorAttributeGenerator.h"
#include "game/items/equipment/Suite.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/EquipAttribute.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ArmorTableAsset, suites, _category, _armorAttributeGenerator);

ArmorTableAsset* ArmorTableAsset::Get() {
    ArmorTableAsset* table = FAssetRegistryData::Get()._cultivate.armorTable;
    if (table) table->LoadData();
    return table;
}

void ArmorTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // Null entries must go first, because the loop dereferences each suite. The rest are numbered
    // without gaps: {A, null, B} gives A 0 and B 1.
    std::erase(suites, nullptr);
    int suiteIndex = 0;
    for (const Ptr<SuiteChunk>& suite : suites) {
        suite->LoadData();
        suite->GetSuite()->tableIndexValue = suiteIndex++;
        for (const Ptr<ArmorChunk>& armor : suite->GetSuite()->_armors)
            EnterByItemName(armorClassDict, armor->GetArmorSource()->GetItemName(), *armor);
    }
    int categoryIndex = 0;
    for (ArmorCategoryAsset* category : _category.GetOrderAssets()) {
        if (category) {
            category->LoadData();
            category->GetCategory()->tableIndexValue = categoryIndex;
        }
        // The index advances for an empty place too, so the other categories keep their numbers:
        // without a _body, _hand still gets 2.
        ++categoryIndex;
    }
}

ArmorChunk* ArmorTableAsset::GetClass(const std::string& itemName) const {
    const auto found = armorClassDict.find(itemName);
    return found == armorClassDict.end() ? nullptr : found->second.Get();
}

std::vector<CommonAttributeSourceAsset*> ArmorTableAsset::GetArmorAttributes() const {
    std::vector<CommonAttributeSourceAsset*> attributes;
    if (!_armorAttributeGenerator) return attributes;
    // The main attributes come first. Nothing removes duplicates, so an asset used in both lists
    // appears twice.
    for (const auto* sources :
         {&_armorAttributeGenerator->GetMainAttributes(), &_armorAttributeGenerator->GetSubAttributes()})
        for (const Ptr<EquipAttributeSourceBranch>& source : *sources)
            if (source) attributes.push_back(source->_asset);
    return attributes;
}

} // namespace Zorvan::Game
