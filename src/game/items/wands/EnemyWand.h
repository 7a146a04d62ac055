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

/// The settings for the pose that an enemy plays when it uses a wand. `poseBuilder` contains the spells and effects
/// that are played with the pose.
struct FEnemyPoseCasterData : FPoseTickerData {
    Ptr<CommonAffectBuilderSourceBranch> poseBuilder;

    void LoadData();
    static void Describe(RecordBuilder<FEnemyPoseCasterData>& record);
};

/// The settings for the barrel of an enemy's wand: how it fires, and how its bullets move and penetrate.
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

/// The settings for one attack or skill of an enemy or a turret.
class FEnemyWandData : public PlainObject {
    ZORVAN_CLASS(FEnemyWandData, PlainObject)
public:
    FEnemyWandData();
    void LoadData();
    /// Returns how close the target must be for an attack, in units.
    float GetRange() const { return _range; }
    FBattleWandDefine* GetWand() { return &_wand; }
    /// Returns the animations of the pose. Only the first animation is played. If there is none, the body plays its own
    /// attack animation.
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
    std::vector<Ptr<ComboSourceBranch>> _combo; ///< Has no effect: the combo in _wand is used instead.
    Ptr<IndicatorEffectSourceBranch> indicator;
    FFlipbookProcedureSourceData* onMount = nullptr;
};

/// The settings for a skill of an enemy.
class EnemyWandSourceBranch : public BattleEquipSourceBranch {
    ZORVAN_CLASS(EnemyWandSourceBranch, BattleEquipSourceBranch)
public:
    void DataLoaded() override;
    FEnemyWandData* GetWand() const { return wand; }

private:
    FEnemyWandData* wand = New<FEnemyWandData>();
};

/// An attack of an enemy or a turret. A turret fires at once. An enemy fires at the first tick of its attack animation,
/// and cannot act until the animation stops. So the clip must contain a tick and a stop event.
class EnemyWandLeaf : public BattleWandLeaf {
    ZORVAN_CLASS(EnemyWandLeaf, BattleWandLeaf)
public:
    EnemyWandLeaf();
    void Construct() override;
    /// Initialises the wand and gives it to its role.
    void Init(FProbe* probe = nullptr) override;
    /// Ends the attack: stops firing and removes the warnings from the floor.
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
    /// Sets the settings of the wand. Must be called before Construct.
    void SetWandData(FEnemyWandData* value);

private:
    std::vector<Ptr<AnimationClip>> animationList;
    EnemyBulletBarrelLeaf* enemyBarrelLeaf;
    /// All barrels of the wand: its own, and those in the hooks of its pose and its bullets.
    std::vector<EnemyBulletBarrelLeaf*> allBarrels;
    FIndicatorEffectPlayerLeaf* indicatorEffectPlayerPtr = nullptr;
    FloatAttributeLeaf* staggerLeaf;
    FEnemyWandData* wandData = nullptr;
};

} // namespace Zorvan::Game
