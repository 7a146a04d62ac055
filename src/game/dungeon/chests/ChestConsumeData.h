#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How many times the player can buy a service, and its price in stones.
struct FChestConsumeData {
    /// How many times the player can buy the service. -1 means that there is no limit.
    int amount = 0;
    int stonePrice = 0;

    bool IsInfinity() const { return amount == -1; }
    static void Describe(RecordBuilder<FChestConsumeData>& record);
};

} // namespace Zorvan::Game
