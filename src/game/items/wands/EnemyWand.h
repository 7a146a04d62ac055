#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/items/ItemChunk.h"
#include "game/items/wands/BattleWand.h"
#include "game/items/wands/WandPart.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class BulletMovementSourceBranch;
class BulletPenetrateSourceBranch;
class CommonAffectBuilderSourceBranch;
class EnemyBranch;
class EnemyBulletBarrelLeaf;
class EnemyLeaf;
class FEnemyWandStatisticDefine;
class FFlipbookProcedureSourceData;
class FIndicatorEffectPlayerLeaf;
class FloatAttributeLeaf;
class IndicatorEffectSourceBranch;
class PeriodTickerSourceBranch;
class SkillBuilderSourceBranch;
class TurretBranch;

/// The pose of an enemy's wand, with its builder.
struct FEnemyPoseCasterData : FPoseTickerData {
    void LoadData();

    Ptr<CommonAffectBuilderSourceBranch> poseBuilder;
    static void Describe(RecordBuilder<FEnemyPoseCasterData>& record);
};

/// The barrel of an enemy's wand, with the parts that a hero's barrel has in its source.
class FEnemyBulletBarrelData : public FCommonBulletBarrelData {
    ZORVAN_CLASS(FEnemyBulletBarrelData, FCommonBulletBarrelData)
public:
    void LoadData() override;

private:
    Ptr<PeriodTickerSourceBranch> ammoTicker;
    Ptr<BulletMovementSourceBranch> movement;
    Ptr<BulletPenetrateSourceBranch> penetrate;
    Ptr<PeriodTickerSourceBranch> machine;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

/// One attack or skill of an enemy or a turret.
class FEnemyWandData : public PlainObject {
    ZORVAN_CLASS(FEnemyWandData, PlainObject)
public:
    FEnemyWandData();
    void LoadData();
    /// How near its target must be, in units.
    float GetRange() const { return _range; }
    FBattleWandDefine* GetWand() { return &_wand; }
    FEnemyPoseCasterData* GetPoseTicker() { return &_poseCaster; }
    /// Only the first is played; without any, the body's own attack is.
    const std::vector<Ptr<AnimationClip>>& GetAnimations() const { return _animations; }
    FEnemyWandStatisticDefine* GetStatistic() const { return _statistic; }
    IndicatorEffectSourceBranch* GetIndicator() const { return indicator; }
    FFlipbookProcedureSourceData* OnMount() const { return onMount; }

private:
    float _range = 3;
    FBattleWandDefine _wand;
    FEnemyPoseCasterData _poseCaster;
    std::vector<Ptr<AnimationClip>> _animations;
    FEnemyWandStatisticDefine* _statistic = nullptr;
    FEnemyBulletBarrelData* _barrel = New<FEnemyBulletBarrelData>();
    std::vector<Ptr<ComboSourceBranch>> _combo;
    Ptr<IndicatorEffectSourceBranch> indicator;
    FFlipbookProcedureSourceData* onMount = nullptr;
};

/// Holds the data of an enemy's wand.
class EnemyWandSourceBranch : public BattleEquipSourceBranch {
    ZORVAN_CLASS(EnemyWandSourceBranch, BattleEquipSourceBranch)
public:
    void DataLoaded() override;
    FEnemyWandData* GetWand() const { return wand; }

private:
    FEnemyWandData* wand = New<FEnemyWandData>();
};

/// The attack of an enemy or a turret. An enemy's pose staggers it, emits on the first tick of its clip and ends with
/// the clip, so the clip needs both calls; a turret emits at once.
class EnemyWandLeaf : public BattleWandLeaf {
    ZORVAN_CLASS(EnemyWandLeaf, BattleWandLeaf)
public:
    EnemyWandLeaf();
    void Construct() override;
    /// Also mounts it.
    void Init(FProbe* probe = nullptr) override;
    /// Nothing more comes of the attack, and its warnings go.
    void Cancel(FProbe* probe) override;
    void InitPoseTicker(FProbe* probe) override;
    void PoseStarted(FProbe* probe) override;
    void PoseTicked(FProbe* probe) override;
    void PoseStopped(FProbe* probe) override;
    bool HasPose() const override { return BattleWandLeaf::HasPose() && GetEnemyObject(); }

    EnemyBranch* GetEnemyObject() const;
    EnemyLeaf* GetEnemy() const;
    TurretBranch* GetTurretObject() const;
    FEnemyWandData* GetWandData() const { return wandData; }
    /// Also sets the define.
    void SetWandData(FEnemyWandData* value);

private:
    std::vector<Ptr<AnimationClip>> animationList;
    EnemyBulletBarrelLeaf* enemyBarrelLeaf;
    /// That one, and those in the hooks of its pose and its bullets.
    std::vector<EnemyBulletBarrelLeaf*> allBarrels;
    FIndicatorEffectPlayerLeaf* indicatorEffectPlayerPtr = nullptr;
    FloatAttributeLeaf* staggerLeaf;
    FEnemyWandData* wandData = nullptr;
};

} // namespace Zorvan::Game
