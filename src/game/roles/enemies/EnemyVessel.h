#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// How much the health and the attack damage of enemies grow with each level of the dungeon, or with each rank of the
/// enemy. 0.1 means 10%.
struct FEnemyVesselGrowData {
    float healthScale = 0.1f, attackScale = 0.1f;

    static void Describe(RecordBuilder<FEnemyVesselGrowData>& record);
};

/// Defines how much stronger enemies become with the progress of a run and with the level of the dungeon.
class EnemyVesselDefine : public DataAsset {
    ZORVAN_CLASS(EnemyVesselDefine, DataAsset)
public:
    FEnemyVesselGrowData rankGrow, dungeonGrow;

    /// Returns the asset of the running game.
    static EnemyVesselDefine* Get();
};

} // namespace Zorvan::Game
