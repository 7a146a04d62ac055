#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "game/items/equipment/ItemArchive.h"
#include "tree/base/DataAsset.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class ArmorCategoryAsset;
class ArmorChunk;
class ArmorLeaf;
class CommonAttributeSourceAsset;
class EquipAttributeLeaf;
class EquipAttributeSourceBranch;
class SuiteChunk;

/// Rolls the attributes of one category of armor, and finds them again for a saved piece.
class ArmorAttributeGeneratorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ArmorAttributeGeneratorSourceBranch, ItemSourceBranch)
public:
    using Sources = std::vector<Ptr<EquipAttributeSourceBranch>>;
    using SourceDict = std::map<std::string, Ptr<EquipAttributeSourceBranch>>;

    void DataLoaded() override;
    /// One main attribute and two others, drawn by weight; all three differ.
    void Generate(ArmorLeaf* armor, FProbe* probe = nullptr);
    EquipAttributeSourceBranch* GenerateMain(ArmorLeaf* armor, FProbe* probe = nullptr);
    void GenerateSub(ArmorLeaf* armor, const EquipAttributeSourceBranch* mainSource, FProbe* probe = nullptr);
    void Serialize(ArmorLeaf* armor, FArmorArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeMain(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeSub(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    /// None, and a line in the log, for a symbol that the dictionary lacks.
    static EquipAttributeLeaf* DeserializeAttribute(ArmorLeaf* armor, const SourceDict& dictionary,
                                                    const FArmorAttributeArchive& archive, FProbe* probe = nullptr);

    const Sources& GetMainAttributes() const { return _mainAttributes; }
    const Sources& GetSubAttributes() const { return _subAttributes; }

private:
    Sources _mainAttributes;
    Sources _subAttributes;
    SourceDict mainAttributeDict, subAttributeDict;
    /// What the draw under way may still pick.
    Sources generationList;

    EquipAttributeSourceBranch* GetRandSource() const;
    void Exclude(const EquipAttributeSourceBranch* drawn);
};

/// A place on the body, and what is rolled for armor that is worn there.
struct FArmorCategoryDefine {
    ArmorCategoryAsset* GetSource() const { return sourceAsset; }
    void SetSource(ArmorCategoryAsset* value) { sourceAsset = value; }
    /// 0 for the head up to 4 for the accessory.

    Ptr<ArmorAttributeGeneratorSourceBranch> _attributeGenerator;
    Ptr<ArmorCategoryAsset> sourceAsset;
    int tableIndexValue = 0;
    static void Describe(RecordBuilder<FArmorCategoryDefine>& record);
};

/// One of the five places where armor is worn.
class ArmorCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ArmorCategoryAsset, DataAsset)
public:
    void DataLoaded() override;
    FArmorCategoryDefine* GetCategory() { return &_category; }

    // Those of the game's armor table.
    static ArmorCategoryAsset* GetHead();
    static ArmorCategoryAsset* GetBody();
    static ArmorCategoryAsset* GetHand();
    static ArmorCategoryAsset* GetFoot();
    static ArmorCategoryAsset* GetAccessory();

private:
    FArmorCategoryDefine _category;
};

/// The five places on the body.
struct FArmorCategoryAssetDefine {
    std::array<ArmorCategoryAsset*, 5> GetOrderAssets() const { return {_head, _body, _hand, _foot, _accessory}; }

    Ptr<ArmorCategoryAsset> _head, _body, _hand, _foot, _accessory;
    static void Describe(RecordBuilder<FArmorCategoryAssetDefine>& record);
};

/// All armor of the game, suite by suite.
class ArmorTableAsset : public DataAsset {
    ZORVAN_CLASS(ArmorTableAsset, DataAsset)
public:
    /// That of the game, loaded.
    static ArmorTableAsset* Get();
    void DataLoaded() override;
    ArmorChunk* GetClass(const std::string& itemName) const;
    /// The attributes by which armor can be sorted.
    std::vector<CommonAttributeSourceAsset*> GetArmorAttributes() const;
    const std::vector<Ptr<SuiteChunk>>& GetSuites() const { return suites; }
    const FArmorCategoryAssetDefine& GetCategory() const { return _category; }

private:
    std::vector<Ptr<SuiteChunk>> suites;
    FArmorCategoryAssetDefine _category;
    Ptr<ArmorAttributeGeneratorSourceBranch> _armorAttributeGenerator;
    std::map<std::string, Ptr<ArmorChunk>> armorClassDict;
};

} // namespace Zorvan::Game
