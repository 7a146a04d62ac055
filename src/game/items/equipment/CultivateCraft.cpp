#include "game/items/equipment/CultivateCraft.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/shell/AssetRegistry.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateCraftDefine, _quality, _category, _countMax);
ZORVAN_DESCRIBE(CultivateCraftSourceBranch) {
    ZORVAN_OPTIONAL(_itemName, _craft, _description);
    type.Main("_craft");
}
ZORVAN_DESCRIBE(CultivateCraftChunk) { ZORVAN_REQUIRED(_craftSource); }
ZORVAN_DESCRIBE(CultivateCraftTableAsset) {
    ZORVAN_OPTIONAL(_crafts);
    ZORVAN_REQUIRED(_exp, _wisdom, _fate);
}

void CultivateCraftLeaf::Construct() {
    CraftLeaf::Construct();
    ConstructLeaf(stateLeaf);
    itemDescriptorLeaf = NewLeaf<CultivateCraftDescriptorLeaf>();
    itemDescriptorLeaf->SetChunkLeaf(this);
    itemDescriptorLeaf->descriptionDefineData = defineData->descriptionData;
}

void CultivateCraftLeaf::Init(FProbe* probe) {
    CraftLeaf::Init(probe);
    stateLeaf->Init(probe);
    stateLeaf->newFlag = false;
}

DescriptorLeaf* CultivateCraftLeaf::GetDescriptor(FProbe*) { return itemDescriptorLeaf; }

void CultivateCraftSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillItemName(_itemName, "Craft", *this);
    AutoFillDescriptionLibrary::FillUntitled(_description, "Craft", AutoFillDescriptionLibrary::GetAssetName(*this));
}

void CultivateCraftSourceBranch::DataLoaded() {
    CraftSourceBranch::DataLoaded();
    _craft.SetSource(this);
    _craft.stackData = &GetStackDefine();
    _craft.descriptionData = &_description;
}

CultivateCraftLeaf* CultivateCraftSourceBranch::CreateCraft() {
    auto* leaf = New<CultivateCraftLeaf>();
    leaf->SetDefine(&_craft);
    return leaf;
}

void CultivateCraftChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (_craftSource) _craftSource->LoadData();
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
        craft->GetCraftDefine()->tableIndexValue = tableIndex++;
        craftClassDict[craft->GetCraftSource()->GetItemName()] = craft;
    }
}

CultivateCraftChunk* CultivateCraftTableAsset::GetClass(const std::string& itemName) const {
    const auto found = craftClassDict.find(itemName);
    return found == craftClassDict.end() ? nullptr : found->second.Get();
}

std::vector<CultivateCraftChunk*> CultivateCraftTableAsset::GetCultivateClasses() const {
    std::vector<CultivateCraftChunk*> classes(_crafts.begin(), _crafts.end());
    classes.insert(classes.end(), {_exp.Get(), _wisdom.Get(), _fate.Get()});
    std::erase(classes, nullptr);
    return classes;
}

} // namespace Zorvan::Game
