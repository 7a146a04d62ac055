#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How often something can be bought at a chest, and for how many stones.
struct FChestConsumeData {
    /// -1 for any number of times.
    int amount = 0;
    int stonePrice = 0;

    bool IsInfinity() const { return amount == -1; }
    static void Describe(RecordBuilder<FChestConsumeData>& record);
};

} // namespace Zorvan::Game
