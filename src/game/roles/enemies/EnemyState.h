#pragma once

#include "game/roles/RoleState.h"
#include "tree/base/Percent.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class FEnemyStatisticDefine;

/// The health, the strength and the poise of an enemy. They are worked out anew at each birth.
class EnemyRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(EnemyRoleStateLeaf, BattleRoleStateLeaf)
public:
    const FEnemyStatisticDefine* enemyStatisticData = nullptr;
    /// How far the run has come, from which the enemy's strength follows.
    float rankValue = 0;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Born(FProbe* probe) override;
    void Fill() override;

    float AddHealth(float value) override { return Percent::AddValue(healthValue, value, GetHealthMax()); }
    /// Raises the highest health by the attribute's fraction of it, and heals the enemy fully.
    void AddHealthMaxScale(AttributeLeaf* attribute, FProbe* probe = nullptr);
    /// Adds to the poise and returns the change that was really made. An enemy without poise returns its negative
    /// maximum.
    float AddPoiseHealth(float value);

    float GetHealth() const override { return healthValue; }
    float GetHealthMax() const override { return healthMaxAttributeLeaf->GetValue(); }
    bool IsHealthFull() const override { return NumberExtention::NearlyEqual(healthValue, GetHealthMax()); }
    float GetPoiseHealth() const override { return poiseHealthPercent.value; }
    float GetPoiseHealthMax() const override { return poiseHealthPercent.max; }
    /// Returns the factor on the damage of all attacks of the enemy.
    float GetAttackScale() const { return attackScaleAttributeLeaf->GetValue(); }
    /// Returns how many sub levels come before the level of the present dungeon.
    static int GetDungeonRank();

private:
    float healthValue = 0;
    AccumulateScaleExpressLeaf* healthMaxAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    AccumulateScaleExpressLeaf* attackScaleAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    Percent poiseHealthPercent;
};

} // namespace Zorvan::Game
