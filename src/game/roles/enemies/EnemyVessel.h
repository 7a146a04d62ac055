#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The fractions by which the health and the attacks of enemies grow with each step.
struct FEnemyVesselGrowData {
    float healthScale = 0.1f, attackScale = 0.1f;

    static void Describe(RecordBuilder<FEnemyVesselGrowData>& record);
};

/// Says how much stronger enemies get with their rank in a run, and with the level of the dungeon.
class EnemyVesselDefine : public DataAsset {
    ZORVAN_CLASS(EnemyVesselDefine, DataAsset)
public:
    FEnemyVesselGrowData rankGrow, dungeonGrow;

    /// Returns the asset of the running game.
    static EnemyVesselDefine* Get();
};

} // namespace Zorvan::Game
