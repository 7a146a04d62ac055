#pragma once

#include "framework/basics/PercentInt.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/CultivateItem.h"

namespace Zorvan::Game {

class ArmorAttributeGeneratorSourceBranch;
class ArmorCategoryAsset;
class ArmorSourceBranch;
class CultivateItemArchiveSerializer;
class SuiteAffixLeaf;
struct FArmorCategoryDefine;
struct FSuiteData;

/// The data of one kind of armor. Content sets the category. The other fields are filled in when the suite is loaded.
struct FArmorDefine {
    Ptr<ArmorCategoryAsset> _category;
    Ptr<ArmorSourceBranch> sourceBranch;
    FSuiteData* suiteDefineData = nullptr;
    const FArmorDescribeDefine* descriptionData = nullptr;

    /// Returns the data of the category, or null if content has set no category.
    FArmorCategoryDefine* GetCategory() const;
    static void Describe(RecordBuilder<FArmorDefine>& record);
};

/// A piece of armor that the player owns. Its attributes and its potential are random values, which are picked when it
/// drops. The potential determines the quality.
class ArmorLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(ArmorLeaf, CultivateEquipLeaf)
public:
    FArmorDefine* defineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    void Generate(FProbe* probe = nullptr) override;
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override;
    CultivateEquipSourceBranch* GetCommonEquipSource() const override;

    /// Returns an affix of the suite. Index 0 is the affix for two pieces, and index 1 is the affix for four pieces.
    /// Returns null if the player has never had a piece of the suite.
    SuiteAffixLeaf* GetSuiteAffix(int index) const;
    /// Returns true if the hero who wears this piece also wears enough other pieces of the suite to get the given
    /// affix.
    bool IsSuiteAffixMounted(const SuiteAffixLeaf* affix) const;
    /// Sets the maximum potential of the piece.
    void SetInitPotential(int value) { potentialPercent.max = value; }
    PercentInt GetPotential() const { return potentialPercent; }

private:
    PercentInt potentialPercent;

    ArmorAttributeGeneratorSourceBranch* GetGenerator() const;
};

/// The settings of a kind of armor. Its item name is derived from the name of its template.
class ArmorSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(ArmorSourceBranch, CultivateEquipSourceBranch)
public:
    static constexpr int potentialMax = 200, potentialCost = 10, protentialStep = 5, protentialQualityGrow = 40;

    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a piece of this kind of armor. The caller must then call SetObject on the new piece.
    ArmorLeaf* CreateArmor();
    /// Returns the highest potential that a piece of the given quality can have.
    static int GetQualityMaxPotential(ItemQuality quality);
    /// Returns the quality that belongs to the given potential.
    static ItemQuality GetPotentialQuality(int potential);
    FArmorDefine* GetDefine() { return &_armor; }
    FArmorDescribeDefine* GetDescription() { return &_description; }

private:
    FArmorDefine _armor;
    FArmorDescribeDefine _description;
};

/// The template of a kind of armor. The player can own many pieces of the same kind.
class ArmorChunk : public CultivateItemChunk {
    ZORVAN_CLASS(ArmorChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    ArmorSourceBranch* GetArmorSource() const { return GetDefining(*this)._armorSource; }

private:
    Ptr<ArmorSourceBranch> _armorSource;
};

} // namespace Zorvan::Game
