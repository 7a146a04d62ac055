#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How much a round of loot is worth. The shop sorts its cards by it too.
enum class EChestClusterCategory { None = 0, Major = 1, Minor = 2, Special = 3, Shop = 4, Rest = 5, Complete = 10 };

/// Lets content name a category of loot.
class ChestClusterCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestClusterCategoryAsset, DataAsset)
public:
    EChestClusterCategory category = EChestClusterCategory::Major;

    /// Major where content names none.
    static EChestClusterCategory ValueOf(const ChestClusterCategoryAsset* asset) {
        return asset ? asset->category : EChestClusterCategory::Major;
    }
};

} // namespace Zorvan::Game
