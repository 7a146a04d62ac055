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

/// A class of armor. Content gives its category; the rest is filled in when its suite loads.
struct FArmorDefine {
    ArmorCategoryAsset* GetCategoryAsset() const { return _category; }
    FArmorCategoryDefine* GetCategory() const;
    ArmorSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(ArmorSourceBranch* value) { sourceBranch = value; }

    Ptr<ArmorCategoryAsset> _category;
    Ptr<ArmorSourceBranch> sourceBranch;
    FSuiteData* suiteDefineData = nullptr;
    const FArmorDescribeDefine* descriptionData = nullptr;
    static void Describe(RecordBuilder<FArmorDefine>& record);
};

/// One piece of armor. Its potential, which decides its quality, and its attributes are rolled when it drops.
class ArmorLeaf : public CultivateEquipLeaf {
    ZORVAN_CLASS(ArmorLeaf, CultivateEquipLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    void Generate(FProbe* probe = nullptr) override;
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override;
    CultivateEquipSourceBranch* GetCommonEquipSource() const override;

    /// 0 is the affix for two pieces, 1 that for four. None before a piece of the suite has entered the bag.
    SuiteAffixLeaf* GetSuiteAffix(int index) const;
    /// Whether its wearer has enough pieces for the affix.
    bool IsSuiteAffixMounted(const SuiteAffixLeaf* affix) const;
    void SetInitPotential(int value) { potentialPercent.SetMax(value); }
    PercentInt GetPotential() const { return potentialPercent; }
    FArmorDefine* GetDefine() const { return defineData; }
    void SetDefine(FArmorDefine* value) { defineData = value; }

private:
    PercentInt potentialPercent;
    FArmorDefine* defineData = nullptr;

    ArmorAttributeGeneratorSourceBranch* GetGenerator() const;
};

/// What content says of a piece of armor. Item name and title id come from the name of its template.
class ArmorSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(ArmorSourceBranch, CultivateEquipSourceBranch)
public:
    static constexpr int potentialMax = 200, potentialCost = 10, protentialStep = 5, protentialQualityGrow = 40;

    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Whoever asks gives the leaf its object.
    ArmorLeaf* CreateArmor();
    static int GetQualityMaxPotential(ItemQuality quality);
    static ItemQuality GetPotentialQuality(int potential);
    FArmorDefine* GetDefine() { return &_armor; }
    FArmorDescribeDefine* GetDescription() { return &_description; }

private:
    FArmorDefine _armor;
    FArmorDescribeDefine _description;
};

/// The class of a piece of armor.
class ArmorChunk : public CultivateItemChunk {
    ZORVAN_CLASS(ArmorChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    ArmorSourceBranch* GetArmorSource() const { return GetDefining(*this)._armorSource; }

private:
    Ptr<ArmorSourceBranch> _armorSource;
};

} // namespace Zorvan::Game
