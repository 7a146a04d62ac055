#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How often the player can buy a service, and for how many stones.
struct FChestConsumeData {
    /// -1 stands for any number of times.
    int amount = 0;
    int stonePrice = 0;

    bool IsInfinity() const { return amount == -1; }
    static void Describe(RecordBuilder<FChestConsumeData>& record);
};

} // namespace Zorvan::Game
