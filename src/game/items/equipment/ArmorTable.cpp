#include "game/items/equipment/ArmorTable.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/Suite.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/EquipAttribute.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ArmorAttributeGeneratorSourceBranch, _mainAttributes, _subAttributes);
ZORVAN_RECORD(FArmorCategoryDefine, _attributeGenerator);
ZORVAN_DESCRIBE(ArmorCategoryAsset) {
    ZORVAN_OPTIONAL(_category);
    type.Main("_category");
}
ZORVAN_RECORD(FArmorCategoryAssetDefine, _head, _body, _hand, _foot, _accessory);
ZORVAN_FIELDS(ArmorTableAsset, suites, _category, _armorAttributeGenerator);

// Rolling.

void ArmorAttributeGeneratorSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    std::erase(_mainAttributes, nullptr);
    std::erase(_subAttributes, nullptr);
    for (const Ptr<EquipAttributeSourceBranch>& source : _mainAttributes)
        mainAttributeDict[source->GetSymbol()] = source;
    for (const Ptr<EquipAttributeSourceBranch>& source : _subAttributes) subAttributeDict[source->GetSymbol()] = source;
}

void ArmorAttributeGeneratorSourceBranch::Generate(ArmorLeaf* armor, FProbe* probe) {
    GenerateSub(armor, GenerateMain(armor, probe), probe);
}

EquipAttributeSourceBranch* ArmorAttributeGeneratorSourceBranch::GenerateMain(ArmorLeaf* armor, FProbe* probe) {
    generationList = _mainAttributes;
    EquipAttributeSourceBranch* source = GetRandSource();
    if (source) armor->mainAttributeLeaf = source->CreateAttribute(armor, 0, probe);
    return source;
}

void ArmorAttributeGeneratorSourceBranch::GenerateSub(ArmorLeaf* armor, const EquipAttributeSourceBranch* mainSource,
                                                      FProbe* probe) {
    // A new piece begins in the lowest third of the first of five steps.
    constexpr float mostShare = 0.32999998f, rankOfStep = 0.2f;
    constexpr int subCount = 2;
    generationList = _subAttributes;
    if (mainSource) Exclude(mainSource);
    for (int i = 0; i < subCount; ++i) {
        EquipAttributeSourceBranch* source = GetRandSource();
        if (!source) return;
        armor->GetSubAttributes().push_back(
            source->CreateAttribute(armor, Utility::Rand(0.0f, mostShare) * rankOfStep, probe));
        Exclude(source);
    }
}

EquipAttributeSourceBranch* ArmorAttributeGeneratorSourceBranch::GetRandSource() const {
    return CollectionExtention::RandomElement(
        generationList, [](const Ptr<EquipAttributeSourceBranch>& source) { return source->_prior; });
}

void ArmorAttributeGeneratorSourceBranch::Exclude(const EquipAttributeSourceBranch* drawn) {
    std::erase_if(generationList,
                  [&](const Ptr<EquipAttributeSourceBranch>& source) { return source->_asset == drawn->_asset; });
}

// Saving and loading.

void ArmorAttributeGeneratorSourceBranch::Serialize(ArmorLeaf* armor, FArmorArchive& archive, FProbe*) const {
    auto store = [](const EquipAttributeLeaf* attribute) {
        return FArmorAttributeArchive{attribute->GetSymbol(),
                                      DigitScriptLibrary::FloatToFixed(attribute->rankFraction)};
    };
    if (armor->mainAttributeLeaf) archive.main = store(armor->mainAttributeLeaf);
    for (const EquipAttributeLeaf* attribute : armor->GetSubAttributes()) archive.subs.push_back(store(attribute));
}

void ArmorAttributeGeneratorSourceBranch::Deserialize(ArmorLeaf* armor, const FArmorArchive& archive,
                                                      FProbe* probe) const {
    DeserializeMain(armor, archive, probe);
    DeserializeSub(armor, archive, probe);
}

void ArmorAttributeGeneratorSourceBranch::DeserializeMain(ArmorLeaf* armor, const FArmorArchive& archive,
                                                          FProbe* probe) const {
    armor->mainAttributeLeaf = DeserializeAttribute(armor, mainAttributeDict, archive.main, probe);
}

void ArmorAttributeGeneratorSourceBranch::DeserializeSub(ArmorLeaf* armor, const FArmorArchive& archive,
                                                         FProbe* probe) const {
    for (const FArmorAttributeArchive& sub : archive.subs)
        if (EquipAttributeLeaf* attribute = DeserializeAttribute(armor, subAttributeDict, sub, probe))
            armor->GetSubAttributes().push_back(attribute);
}

EquipAttributeLeaf* ArmorAttributeGeneratorSourceBranch::DeserializeAttribute(ArmorLeaf* armor,
                                                                              const SourceDict& dictionary,
                                                                              const FArmorAttributeArchive& archive,
                                                                              FProbe* probe) {
    auto found = dictionary.find(archive.symbol);
    // An attribute that is made from "attack" calls itself "attackLow", and is saved so.
    if (found == dictionary.end() && archive.symbol == FBattleAttributeSymbol::attackLow)
        found = dictionary.find(FBattleAttributeSymbol::attack);
    if (found != dictionary.end())
        return found->second->CreateAttribute(armor, DigitScriptLibrary::FixedToFloat(archive.rank), probe);
    Log::Error("Invalid armor attribute: '", archive.symbol, "'.");
    return nullptr;
}

// The tables.

void ArmorCategoryAsset::DataLoaded() {
    DataAsset::DataLoaded();
    _category.SetSource(this);
    if (_category._attributeGenerator) _category._attributeGenerator->LoadData();
}

ArmorCategoryAsset* ArmorCategoryAsset::GetHead() { return ArmorTableAsset::Get()->GetCategory()._head; }
ArmorCategoryAsset* ArmorCategoryAsset::GetBody() { return ArmorTableAsset::Get()->GetCategory()._body; }
ArmorCategoryAsset* ArmorCategoryAsset::GetHand() { return ArmorTableAsset::Get()->GetCategory()._hand; }
ArmorCategoryAsset* ArmorCategoryAsset::GetFoot() { return ArmorTableAsset::Get()->GetCategory()._foot; }
ArmorCategoryAsset* ArmorCategoryAsset::GetAccessory() { return ArmorTableAsset::Get()->GetCategory()._accessory; }

ArmorTableAsset* ArmorTableAsset::Get() {
    ArmorTableAsset* table = FAssetRegistryData::Get()._cultivate.armorTable;
    if (table) table->LoadData();
    return table;
}

void ArmorTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    std::erase(suites, nullptr);
    int suiteIndex = 0;
    for (const Ptr<SuiteChunk>& suite : suites) {
        suite->LoadData();
        suite->GetSuite()->tableIndexValue = suiteIndex++;
        for (const Ptr<ArmorChunk>& armor : suite->GetSuite()->_armors)
            armorClassDict[armor->GetArmorSource()->GetItemName()] = armor;
    }
    int categoryIndex = 0;
    for (ArmorCategoryAsset* category : _category.GetOrderAssets()) {
        if (category) {
            category->LoadData();
            category->GetCategory()->tableIndexValue = categoryIndex;
        }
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
    for (const auto* sources :
         {&_armorAttributeGenerator->GetMainAttributes(), &_armorAttributeGenerator->GetSubAttributes()})
        for (const Ptr<EquipAttributeSourceBranch>& source : *sources)
            if (source) attributes.push_back(source->_asset);
    return attributes;
}

} // namespace Zorvan::Game
