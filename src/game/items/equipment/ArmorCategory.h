#pragma once

#include <array>

#include "engine/core/Values.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class ArmorAttributeGeneratorSourceBranch;
class ArmorCategoryAsset;

/// The data of a place on the body where armor is worn, such as the head. It defines which attributes armor for this
/// place can have.
struct FArmorCategoryDefine {
    Ptr<ArmorAttributeGeneratorSourceBranch> _attributeGenerator;
    Ptr<ArmorCategoryAsset> sourceAsset;
    /// The index of the place on the body, from 0 for the head to 4 for accessories.
    int tableIndexValue = 0;

    static void Describe(RecordBuilder<FArmorCategoryDefine>& record);
};

/// Identifies one of the five places on the body where armor is worn.
class ArmorCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ArmorCategoryAsset, DataAsset)
public:
    void DataLoaded() override;
    FArmorCategoryDefine* GetCategory() { return &_category; }

    // Each of these functions returns the category for one place on the body, from the game's armor table.
    static ArmorCategoryAsset* GetHead();
    static ArmorCategoryAsset* GetBody();
    static ArmorCategoryAsset* GetHand();
    static ArmorCategoryAsset* GetFoot();
    static ArmorCategoryAsset* GetAccessory();

private:
    FArmorCategoryDefine _category;
};

/// The five places on the body where armor is worn.
struct FArmorCategoryAssetDefine {
    Ptr<ArmorCategoryAsset> _head, _body, _hand, _foot, _accessory;

    std::array<ArmorCategoryAsset*, 5> GetOrderAssets() const { return {_head, _body, _hand, _foot, _accessory}; }
    static void Describe(RecordBuilder<FArmorCategoryAssetDefine>& record);
};

} // namespace Zorvan::Game
