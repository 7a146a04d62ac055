#pragma once

#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

class BattleKnockBackLeaf;
class EnemyBranch;
class HurtIntellectTransit;

/// Takes the hits on an enemy. A heavy hit also interrupts the enemy and throws it back.
class EnemySurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(EnemySurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// The transit that a heavy hit opens from the present state of the enemy's mind. May be null.
    HurtIntellectTransit* hurtTransitLeaf = nullptr;

    EnemySurviveBehaviorLeaf();

    void Construct() override;
    void Hurt(FAmmoTargetProbeContext* context) override;

private:
    BattleKnockBackLeaf* knockBackLeaf;

    void BreakPoise(EnemyBranch& enemy, float knockBack, FProbe* probe);
};

} // namespace Zorvan::Game
