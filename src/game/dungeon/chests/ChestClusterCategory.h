#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The categories of loot rounds, which differ in value. The slots of the shop use the same categories.
enum class EChestClusterCategory { None = 0, Major = 1, Minor = 2, Special = 3, Shop = 4, Rest = 5, Complete = 10 };

/// Represents a category of loot in content files.
class ChestClusterCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterCategoryAsset, DataAsset)
public:
    EChestClusterCategory category = EChestClusterCategory::Major;

    /// Returns the category of the asset, or Major if `asset` is null.
    static EChestClusterCategory ValueOf(const ChestClusterCategoryAsset* asset) {
        return asset ? asset->category : EChestClusterCategory::Major;
    }
};

} // namespace Zorvan::Game
