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

/// The data of one class of armor. Content gives the category; the other fields are filled in when the suite loads.
struct FArmorDefine {
    Ptr<ArmorCategoryAsset> _category;
    Ptr<ArmorSourceBranch> sourceBranch;
    FSuiteData* suiteDefineData = nullptr;
    const FArmorDescribeDefine* descriptionData = nullptr;

    /// Returns the data of the category. Null when content gives none.
    FArmorCategoryDefine* GetCategory() const;
    static void Describe(RecordBuilder<FArmorDefine>& record);
};

/// One piece of armor that the player owns. Its attributes, and the potential that decides its quality, are picked at
/// random when it drops.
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

    /// Returns an affix of the suite: 0 is the one for two pieces, and 1 the one for four. Null until the player has
    /// had a piece of the suite.
    SuiteAffixLeaf* GetSuiteAffix(int index) const;
    /// Tells whether the hero who wears this piece wears enough of the suite for the affix.
    bool IsSuiteAffixMounted(const SuiteAffixLeaf* affix) const;
    /// Sets the highest potential that the piece can reach.
    void SetInitPotential(int value) { potentialPercent.max = value; }
    PercentInt GetPotential() const { return potentialPercent; }

private:
    PercentInt potentialPercent;

    ArmorAttributeGeneratorSourceBranch* GetGenerator() const;
};

/// The source of a class of armor. Its item name and the id of its title come from the name of the template.
class ArmorSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(ArmorSourceBranch, CultivateEquipSourceBranch)
public:
    static constexpr int potentialMax = 200, potentialCost = 10, protentialStep = 5, protentialQualityGrow = 40;

    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a piece of this class. The caller gives it its object.
    ArmorLeaf* CreateArmor();
    /// Returns the highest potential of the given quality.
    static int GetQualityMaxPotential(ItemQuality quality);
    /// Returns the quality that the given potential means.
    static ItemQuality GetPotentialQuality(int potential);
    FArmorDefine* GetDefine() { return &_armor; }
    FArmorDescribeDefine* GetDescription() { return &_description; }

private:
    FArmorDefine _armor;
    FArmorDescribeDefine _description;
};

/// A class of armor, of which the player can own many pieces.
class ArmorChunk : public CultivateItemChunk {
    ZORVAN_CLASS(ArmorChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    ArmorSourceBranch* GetArmorSource() const { return GetDefining(*this)._armorSource; }

private:
    Ptr<ArmorSourceBranch> _armorSource;
};

} // namespace Zorvan::Game
