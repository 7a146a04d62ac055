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

/// The kinds of materials. The player's bag displays substances as stacks, but does not display currencies.
enum class ECraftCategory { Currency, Substance };

/// The data of one material. Content sets the quality, the category and the maximum amount. The other fields are filled
/// in when the table is loaded.
struct FCultivateCraftDefine {
    ItemQuality _quality = ItemQuality::Normal;
    ECraftCategory _category = ECraftCategory::Currency;
    std::int64_t _countMax = 0;
    Ptr<CultivateCraftSourceBranch> sourceBranch;
    const FCraftStackDefine* stackData = nullptr;
    const FCultivateCraftDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;

    /// Returns the maximum amount in one stack.
    int GetStackMax() const { return stackData ? stackData->stackMax : 0; }
    static void Describe(RecordBuilder<FCultivateCraftDefine>& record);
};

/// A stack of a material in the player's bag. It is never marked as new.
class CultivateCraftLeaf : public CraftLeaf {
    ZORVAN_CLASS(CultivateCraftLeaf, CraftLeaf)
public:
    FCultivateCraftDefine* defineData = nullptr;
    int stackValue = 0;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    // These functions do nothing, because stacks are not saved. The bag saves the total amount of each material
    // instead.
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr) {}
    CultivateItemStateLeaf* GetState() const { return stateLeaf; }

private:
    CultivateItemStateLeaf* stateLeaf = New<CultivateItemStateLeaf>();
    CultivateItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
};

/// The settings of a material. Its item name is derived from the name of its template.
class CultivateCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(CultivateCraftSourceBranch, CraftSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a stack of this material. The caller must then call SetObject on the stack.
    CultivateCraftLeaf* CreateCraft();
    const std::string& GetItemName() const { return _itemName; }
    FCultivateCraftDefine* GetDefine() { return &_craft; }
    FCultivateCraftDescribeDefine* GetDescription() { return &_description; }

private:
    std::string _itemName;
    FCultivateCraftDefine _craft;
    FCultivateCraftDescribeDefine _description;
};

/// The template of a material or a currency that the player keeps between runs.
class CultivateCraftChunk : public CultivateItemChunk {
    ZORVAN_CLASS(CultivateCraftChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    CultivateCraftSourceBranch* GetCraftSource() const { return GetDefining(*this)._craftSource; }

private:
    Ptr<CultivateCraftSourceBranch> _craftSource;
};

} // namespace Zorvan::Game
