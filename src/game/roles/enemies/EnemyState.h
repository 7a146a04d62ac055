#pragma once

#include "game/roles/RoleState.h"
#include "tree/base/DataAsset.h"
#include "tree/base/Percent.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class FEnemyStatisticDefine;

/// By what share enemies grow with each step.
struct FEnemyVesselGrowData {
    float healthScale = 0.1f, attackScale = 0.1f;

    static void Describe(RecordBuilder<FEnemyVesselGrowData>& record);
};

/// How enemies grow with their rank in a run, and with the level of the dungeon.
class EnemyVesselDefine : public DataAsset {
    ZORVAN_CLASS(EnemyVesselDefine, DataAsset)
public:
    FEnemyVesselGrowData rankGrow, dungeonGrow;

    static EnemyVesselDefine* Get();
};

/// The health, strength and poise of an enemy, worked out anew at each birth.
class EnemyRoleStateLeaf : public BattleRoleStateLeaf {
    ZORVAN_CLASS(EnemyRoleStateLeaf, BattleRoleStateLeaf)
public:
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Born(FProbe* probe) override;
    void Fill() override;

    float AddHealth(float value) override { return Percent::AddValue(healthValue, value, GetHealthMax()); }
    /// Raises the maximum by a share of itself, and heals fully.
    void AddHealthMaxScale(AttributeLeaf* attribute, FProbe* probe = nullptr);
    /// Gives the change that was made; an enemy without poise gives its negative maximum.
    float AddPoiseHealth(float value);

    float GetHealth() const override { return healthValue; }
    float GetHealthMax() const override { return healthMaxAttributeLeaf->GetValue(); }
    bool IsHealthFull() const override { return NumberExtention::NearlyEqual(healthValue, GetHealthMax()); }
    float GetPoiseHealth() const override { return poiseHealthPercent.value; }
    float GetPoiseHealthMax() const override { return poiseHealthPercent.max; }
    /// The factor on all its attacks.
    float GetAttackScale() const { return attackScaleAttributeLeaf->GetValue(); }

    const FEnemyStatisticDefine* enemyStatisticData = nullptr;
    float rankValue = 0;
    /// How many sub levels lie below the dungeon's level.
    static int GetDungeonRank();

private:
    float healthValue = 0;
    AccumulateScaleExpressLeaf* healthMaxAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    AccumulateScaleExpressLeaf* attackScaleAttributeLeaf = New<AccumulateScaleExpressLeaf>();
    Percent poiseHealthPercent;
};

} // namespace Zorvan::Game
