#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/items/BattleEquip.h"
#include "game/items/wands/BattleWand.h"
#include "game/items/wands/Combo.h"
#include "game/items/wands/PoseCaster.h"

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

/// The pose of an enemy's wand. Unlike a hero's it names its builder itself.
struct FEnemyPoseCasterData : FPoseTickerData {
    Ptr<CommonAffectBuilderSourceBranch> poseBuilder;

    void LoadData();
    static void Describe(RecordBuilder<FEnemyPoseCasterData>& record);
};

/// The data of the barrel of an enemy's wand. It holds all parts itself, for which a hero's barrel has sources of their
/// own.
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

/// The data of one attack or skill of an enemy or a turret.
class FEnemyWandData : public PlainObject {
    ZORVAN_CLASS(FEnemyWandData, PlainObject)
public:
    FEnemyWandData();
    void LoadData();
    /// Returns how near the target must be, in units.
    float GetRange() const { return _range; }
    FBattleWandDefine* GetWand() { return &_wand; }
    /// Returns the animations of the pose, of which the first is played. Without any, the body plays its own attack.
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
    std::vector<Ptr<ComboSourceBranch>> _combo; ///< Content may set it, but the combo of the wand's record counts.
    Ptr<IndicatorEffectSourceBranch> indicator;
    FFlipbookProcedureSourceData* onMount = nullptr;
};

/// The source of an enemy's skill.
class EnemyWandSourceBranch : public BattleEquipSourceBranch {
    ZORVAN_CLASS(EnemyWandSourceBranch, BattleEquipSourceBranch)
public:
    void DataLoaded() override;
    FEnemyWandData* GetWand() const { return wand; }

private:
    FEnemyWandData* wand = New<FEnemyWandData>();
};

/// An attack of an enemy or a turret. A turret fires at once. An enemy poses: it can't act meanwhile, fires on the
/// first tick of the animation and is free again when that ends, so the clip has to make both calls.
class EnemyWandLeaf : public BattleWandLeaf {
    ZORVAN_CLASS(EnemyWandLeaf, BattleWandLeaf)
public:
    EnemyWandLeaf();
    void Construct() override;
    /// Initialises the wand and mounts it on its role.
    void Init(FProbe* probe = nullptr) override;
    /// Ends the attack: it fires no more, and its warnings vanish.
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
    /// Gives the wand its data, before it is constructed.
    void SetWandData(FEnemyWandData* value);

private:
    std::vector<Ptr<AnimationClip>> animationList;
    EnemyBulletBarrelLeaf* enemyBarrelLeaf;
    /// The wand's own barrel, and those in the hooks of its pose and of its bullets.
    std::vector<EnemyBulletBarrelLeaf*> allBarrels;
    FIndicatorEffectPlayerLeaf* indicatorEffectPlayerPtr = nullptr;
    FloatAttributeLeaf* staggerLeaf;
    FEnemyWandData* wandData = nullptr;
};

} // namespace Zorvan::Game
