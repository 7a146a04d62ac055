#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/base/DataAsset.h"
#include "tree/item/Craft.h"

namespace Zorvan::Game {

class CultivateCraftSourceBranch;
class CultivateItemArchiveSerializer;
class CultivateItemDescriptorLeaf;

enum class ECraftCategory { Currency, Substance };

/// A class of materials. Content gives quality, category and the most that the bag holds.
struct FCultivateCraftDefine {
    ECraftCategory GetCategory() const { return _category; }
    CultivateCraftSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(CultivateCraftSourceBranch* value) { sourceBranch = value; }
    int GetStackMax() const { return stackData ? stackData->stackMax : 0; }

    ItemQuality _quality = ItemQuality::Normal;
    ECraftCategory _category = ECraftCategory::Currency;
    std::int64_t _countMax = 0;
    Ptr<CultivateCraftSourceBranch> sourceBranch;
    const FCraftStackDefine* stackData = nullptr;
    const FCultivateCraftDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;
    static void Describe(RecordBuilder<FCultivateCraftDefine>& record);
};

/// One stack of a material in the bag. It never shows as new.
class CultivateCraftLeaf : public CraftLeaf {
    ZORVAN_CLASS(CultivateCraftLeaf, CraftLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    /// Nothing: the bag saves amounts, not stacks.
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    int stackValue = 0;
    CultivateItemStateLeaf* GetState() const { return stateLeaf; }
    FCultivateCraftDefine* GetDefine() const { return defineData; }
    void SetDefine(FCultivateCraftDefine* value) { defineData = value; }

private:
    CultivateItemStateLeaf* stateLeaf = New<CultivateItemStateLeaf>();
    FCultivateCraftDefine* defineData = nullptr;
    CultivateItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
};

/// What content says of a material. Item name and title id come from the name of its template.
class CultivateCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(CultivateCraftSourceBranch, CraftSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Whoever asks gives the leaf its object.
    CultivateCraftLeaf* CreateCraft();
    const std::string& GetItemName() const { return _itemName; }
    FCultivateCraftDefine* GetDefine() { return &_craft; }
    FCultivateCraftDescribeDefine* GetDescription() { return &_description; }

private:
    std::string _itemName;
    FCultivateCraftDefine _craft;
    FCultivateCraftDescribeDefine _description;
};

/// The class of a material or currency of the home base.
class CultivateCraftChunk : public CultivateItemChunk {
    ZORVAN_CLASS(CultivateCraftChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    CultivateCraftSourceBranch* GetCraftSource() const { return GetDefining(*this)._craftSource; }

private:
    Ptr<CultivateCraftSourceBranch> _craftSource;
};

/// All materials of the game, and its three currencies.
class CultivateCraftTableAsset : public DataAsset {
    ZORVAN_CLASS(CultivateCraftTableAsset, DataAsset)
public:
    static CultivateCraftTableAsset* Get();
    void DataLoaded() override;
    CultivateCraftChunk* GetClass(const std::string& itemName) const;
    /// The materials, then experience, wisdom and fate.
    std::vector<CultivateCraftChunk*> GetCultivateClasses() const;
    CultivateCraftChunk* GetExp() const { return _exp; }
    CultivateCraftChunk* GetWisdom() const { return _wisdom; }
    CultivateCraftChunk* GetFate() const { return _fate; }

private:
    std::vector<Ptr<CultivateCraftChunk>> _crafts;
    Ptr<CultivateCraftChunk> _exp;
    Ptr<CultivateCraftChunk> _wisdom;
    Ptr<CultivateCraftChunk> _fate;
    std::map<std::string, Ptr<CultivateCraftChunk>> craftClassDict;
};

} // namespace Zorvan::Game
