/*
 * Builds two lookup maps from the lists in content, one from symbols to attributes and one from
 * elements to the hero's roots. Get loads the table before handing it out, because the maps are
 * filled only in DataLoaded.
 */
#include "game/stats/AttributeTable.h"

#include "engine/core/Describe.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/VesselConverter.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleAttributeSourceSymbolDefine, symbol, asset);
ZORVAN_FIELDS(CommonAttributeTableAsset, _cultivates, _metalElementalRoot, _woodElementalRoot, _waterElementalRoot,
              _fireElementalRoot, _earthElementalRoot, _battles, _battleSymbols);

CommonAttributeTableAsset* CommonAttributeTableAsset::Get() {
    CommonAttributeTableAsset* table = FAssetRegistryData::Get()._cultivate.attributeTable;
    if (table) table->LoadData();
    return table;
}

void CommonAttributeTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    // Each assignment overwrites an earlier one, so the order of the three symbol loops matters.
    // An additional symbol that equals a battle attribute's own symbol redirects it to the other
    // asset.
    for (VesselAttributeSourceAsset* asset : _cultivates)
        if (asset) symbolDict[asset->_symbol] = asset;
    // Two elements are named differently from their roots: Flower uses the wood root and Poison
    // the water root.
    elementalDict = {{EElemental::Metal, _metalElementalRoot},
                     {EElemental::Flower, _woodElementalRoot},
                     {EElemental::Poison, _waterElementalRoot},
                     {EElemental::Fire, _fireElementalRoot},
                     {EElemental::Earth, _earthElementalRoot}};
    for (BattleAttributeSourceAsset* asset : _battles)
        if (asset) symbolDict[asset->_symbol] = asset;
    for (const FBattleAttributeSourceSymbolDefine& other : _battleSymbols) symbolDict[other.symbol] = other.asset;
}

CommonAttributeSourceAsset* CommonAttributeTableAsset::GetSource(std::string_view symbol) const {
    // std::less<> lets the map compare a string_view directly, so the lookup builds no
    // std::string.
    const auto found = symbolDict.find(symbol);
    return found == symbolDict.end() ? nullptr : found->second.Get();
}

CultivateAttributeSourceAsset* CommonAttributeTableAsset::GetSource(EElemental elemental) const {
    const auto found = elementalDict.find(elemental);
    return found == elementalDict.end() ? nullptr : found->second.Get();
}

} // namespace Zorvan::Game
