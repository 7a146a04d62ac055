#pragma once

#include <cstdint>
#include <string>

#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Craft.h"

namespace Zorvan::Game {

class CultivateCraftSourceBranch;
class CultivateItemArchiveSerializer;
class CultivateItemDescriptorLeaf;

/// Currencies are only counted. Substances also lie in the bag, as stacks.
enum class ECraftCategory { Currency, Substance };

/// The data of one class of materials. Content gives the quality, the category and the most that the player can have;
/// the other fields are filled in when the table loads.
struct FCultivateCraftDefine {
    ItemQuality _quality = ItemQuality::Normal;
    ECraftCategory _category = ECraftCategory::Currency;
    std::int64_t _countMax = 0;
    Ptr<CultivateCraftSourceBranch> sourceBranch;
    const FCraftStackDefine* stackData = nullptr;
    const FCultivateCraftDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;

    /// Returns how many fit into one stack.
    int GetStackMax() const { return stackData ? stackData->stackMax : 0; }
    static void Describe(RecordBuilder<FCultivateCraftDefine>& record);
};

/// One stack of a material in the player's bag. It is never marked as new.
class CultivateCraftLeaf : public CraftLeaf {
    ZORVAN_CLASS(CultivateCraftLeaf, CraftLeaf)
public:
    FCultivateCraftDefine* defineData = nullptr;
    int stackValue = 0;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    // Stacks are not saved. The bag saves the whole amount of a material instead.
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    CultivateItemStateLeaf* GetState() const { return stateLeaf; }

private:
    CultivateItemStateLeaf* stateLeaf = New<CultivateItemStateLeaf>();
    CultivateItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
};

/// The source of a class of materials. Its item name and the id of its title come from the name of the template.
class CultivateCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(CultivateCraftSourceBranch, CraftSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a stack of this material. The caller gives it its object.
    CultivateCraftLeaf* CreateCraft();
    const std::string& GetItemName() const { return _itemName; }
    FCultivateCraftDefine* GetDefine() { return &_craft; }
    FCultivateCraftDescribeDefine* GetDescription() { return &_description; }

private:
    std::string _itemName;
    FCultivateCraftDefine _craft;
    FCultivateCraftDescribeDefine _description;
};

/// A class of materials or a currency that the player keeps between runs.
class CultivateCraftChunk : public CultivateItemChunk {
    ZORVAN_CLASS(CultivateCraftChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    CultivateCraftSourceBranch* GetCraftSource() const { return GetDefining(*this)._craftSource; }

private:
    Ptr<CultivateCraftSourceBranch> _craftSource;
};

} // namespace Zorvan::Game
