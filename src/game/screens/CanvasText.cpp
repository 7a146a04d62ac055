/*
 * Looks up texts and item keywords in tables of the asset registry.
 */
#include "game/screens/CanvasText.h"

#include "framework/texts/StringTableList.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

void CanvasTextLeaf::ConstructKeywords() {
    if (const ItemKeywordTable* table = FAssetRegistryData::Get()._itemKeywordTable) itemKeywordDict.InitDict(*table);
}

const CultureText& CanvasTextLeaf::GetText(const std::string& id) const {
    const StringTableList* tables = FAssetRegistryData::Get()._stringTableList;
    // Without tables, each id gives noneText, so the returned reference is still valid.
    return tables ? tables->GetText(id) : CultureText::noneText;
}

} // namespace Zorvan::Game
