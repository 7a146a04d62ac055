#pragma once

#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

class BattleKnockBackLeaf;
class EnemyBranch;
class HurtIntellectTransit;

/// Applies hits to an enemy. A hit with enough poise damage also interrupts the enemy and throws it back.
class EnemySurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(EnemySurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// The transition that happens when a hit interrupts the enemy. Null if the current state of the enemy's artificial
    /// intelligence has none.
    HurtIntellectTransit* hurtTransitLeaf = nullptr;

    EnemySurviveBehaviorLeaf();

    void Construct() override;
    void Hurt(FAmmoTargetProbeContext* context) override;

private:
    BattleKnockBackLeaf* knockBackLeaf;

    void BreakPoise(EnemyBranch& enemy, float knockBack, FProbe* probe);
};

} // namespace Zorvan::Game
