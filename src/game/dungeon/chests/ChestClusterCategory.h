#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How much a round of loot is worth. The shop also sorts its cards by these categories.
enum class EChestClusterCategory { None = 0, Major = 1, Minor = 2, Special = 3, Shop = 4, Rest = 5, Complete = 10 };

/// Lets content name a category of loot.
class ChestClusterCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterCategoryAsset, DataAsset)
public:
    EChestClusterCategory category = EChestClusterCategory::Major;

    /// Returns the category that content names, and Major if it names none.
    static EChestClusterCategory ValueOf(const ChestClusterCategoryAsset* asset) {
        return asset ? asset->category : EChestClusterCategory::Major;
    }
};

} // namespace Zorvan::Game
