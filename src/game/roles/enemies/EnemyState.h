#pragma once

#include "game/roles/RoleState.h"
#include "tree/base/Percent.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class FEnemyStatisticDefine;

/// The health, the strength and the poise of an enemy. They are set anew whenever the enemy is spawned.
class EnemyRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(EnemyRoleStateLeaf, BattleRoleStateLeaf)
public:
    const FEnemyStatisticDefine* enemyStatisticData = nullptr;
    /// How far the run has progressed. The enemy's strength increases with this value.
    float rankValue = 0;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Born(FProbe* probe) override;
    void Fill() override;

    float AddHealth(float value) override { return Percent::AddValue(healthValue, value, GetHealthMax()); }
    /// Increases the maximum health by the value of `attribute`, which is a fraction. Then restores the full health.
    void AddHealthMaxScale(AttributeLeaf* attribute, FProbe* probe = nullptr);
    /// Adds `value` to the poise, and returns the change that was made. A negative maximum means that no hit interrupts
    /// the enemy. In this case, changes nothing and returns the maximum.
    float AddPoiseHealth(float value);

    float GetHealth() const override { return healthValue; }
    float GetHealthMax() const override { return healthMaxAttributeLeaf->GetValue(); }
    bool IsHealthFull() const override { return NumberExtention::NearlyEqual(healthValue, GetHealthMax()); }
    float GetPoiseHealth() const override { return poiseHealthPercent.value; }
    float GetPoiseHealthMax() const override { return poiseHealthPercent.max; }
    /// Returns the factor for the damage of all attacks of the enemy.
    float GetAttackScale() const { return attackScaleAttributeLeaf->GetValue(); }
    /// Returns the difficulty of the current dungeon: its main level and its sub-level, combined into one number.
    static int GetDungeonRank();

private:
    float healthValue = 0;
    AccumulateScaleExpressLeaf* healthMaxAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    AccumulateScaleExpressLeaf* attackScaleAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    Percent poiseHealthPercent;
};

} // namespace Zorvan::Game
