/*
 * Turns the settings of an enemy's or turret's attack into a running wand. On loading,
 * FEnemyWandData connects its pose and barrel records to the wand define that the base class works
 * with. SetWandData then hands these settings to the leaf, Construct collects the barrels and
 * creates the indicator and the pose, and Init mounts the wand. After that, the pose events drive
 * the attack: the start shows the warning and staggers the enemy, the tick finishes the pose
 * ticker, and the stop ends the stagger.
 */
#include "game/items/wands/EnemyWand.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/damage/DamageBuilder.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/effects/Indicator.h"
#include "game/emitters/CommonTicker.h"
#include "game/emitters/EnemyBulletBarrel.h"
#include "game/roles/enemies/Enemy.h"
#include "game/spells/CommonAffectBuilder.h"
#include "game/stats/WandStatistic.h"
#include "tree/ticker/AnimateTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FEnemyPoseCasterData, _animationSpeed, _weightLevel, poseBuilder);
ZORVAN_FIELDS(FEnemyBulletBarrelData, ammoTicker, movement, penetrate, machine, builders);
ZORVAN_FIELDS(FEnemyWandData, _range, _wand, _poseCaster, _animations, _statistic, _barrel, _combo, indicator, onMount);
ZORVAN_DESCRIBE(EnemyWandSourceBranch) {
    ZORVAN_OPTIONAL(wand);
    type.Main("wand");
}

void FEnemyPoseCasterData::LoadData() {
    if (poseBuilder) poseBuilder->LoadData();
    poseBuilderBranch = poseBuilder;
}

void FEnemyBulletBarrelData::LoadData() {
    FCommonBulletBarrelData::LoadData();
    // Loads a part if it is set and tells whether it was. For a missing part, the matching data
    // pointer keeps the value it had.
    auto load = [](const auto& part) {
        if (part) part->LoadData();
        return static_cast<bool>(part);
    };
    if (load(ammoTicker)) ammoTickerData = ammoTicker->GetTickerData();
    if (load(movement)) movementData = movement->GetMovementDefine();
    if (load(penetrate)) penetrateData = penetrate->GetPenetrateDefine();
    if (load(machine)) machineData = machine->GetTickerData();
    if (const auto* common = Cast<CommonPeriodTickerSourceBranch>(ammoTicker))
        commonAmmoTickerData = common->GetCommonTicker();
    if (const auto* common = Cast<CommonPeriodTickerSourceBranch>(machine))
        commonMachineTickerData = common->GetCommonTicker();
    // Cleared first, so that loading twice does not double the list. Null entries are dropped, so
    // positions can shift: from builders A, null, B the list becomes A, B.
    builderList.clear();
    for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
        if (load(builder)) builderList.push_back(builder);
}

FEnemyWandData::FEnemyWandData()
    : _statistic(New<FEnemyWandStatisticDefine>()), onMount(New<FFlipbookProcedureSourceData>()) {}

void FEnemyWandData::LoadData() {
    _poseCaster.LoadData();
    // Points into this object, so the define must not be used after this record is destroyed.
    _wand.poseTickerDefineData = &_poseCaster;
    _barrel->LoadData();
    _wand.barrelDefineData = _barrel;
    if (indicator) indicator->LoadData();
    onMount->LoadData();
}

void EnemyWandSourceBranch::DataLoaded() {
    BattleEquipSourceBranch::DataLoaded();
    wand->LoadData();
}

EnemyWandLeaf::EnemyWandLeaf()
    : enemyBarrelLeaf(New<EnemyBulletBarrelLeaf>()), staggerLeaf(New<FloatAttributeLeaf>(1.0f)) {
    SetBarrel(enemyBarrelLeaf);
}

void EnemyWandLeaf::SetWandData(FEnemyWandData* value) {
    // Both pointers change together, because the base class reads wandDefineData while this class
    // reads wandData.
    wandData = value;
    wandDefineData = value ? value->GetWand() : nullptr;
}

void EnemyWandLeaf::Construct() {
    BattleWandLeaf::Construct();
    // Reads wandData without a check, so SetWandData must have been called with a non-null value.
    animationList = wandData->GetAnimations();
    // The wand's own barrel comes first. AddUnique keeps it from entering twice if the route
    // contains it as well.
    allBarrels = {enemyBarrelLeaf};
    for (SkillLeaf* entity : GetRoute()->GetEntities())
        if (auto* barrel = Cast<EnemyBulletBarrelLeaf>(entity)) CollectionExtention::AddUnique(allBarrels, barrel);
    // The barrels in hooks get the same statistic as the main barrel, so their damage builders
    // work with this wand's values.
    for (const EnemyBulletBarrelLeaf* barrel : allBarrels)
        barrel->GetDamageBuilder()->statisticData = wandData->GetStatistic();

    if (IndicatorEffectSourceBranch* indicator = wandData->GetIndicator()) {
        indicatorEffectPlayerPtr = indicator->CreateEffect(this, nullptr);
        indicatorEffectPlayerPtr->wandPtr = this;
    }
    // A turret stops here, because HasPose requires an enemy object. For the same reason,
    // GetEnemyObject cannot be null below.
    if (!HasPose()) return;
    poseTickerPtr = NewFor<AnimateTickerNativeLeaf>(this);
    ConstructPoseCaster();
    enemyBarrelLeaf->worldMuzzleSlotBranch = GetEnemyObject()->GetSlotNode(wandDefineData->_mountSlot);
}

void EnemyWandLeaf::Init(FProbe* probe) {
    BattleWandLeaf::Init(probe);
    if (indicatorEffectPlayerPtr) indicatorEffectPlayerPtr->Init(probe);
    Mounted(probe);
    wandData->OnMount()->Attach(this, probe);
}

void EnemyWandLeaf::InitPoseTicker(FProbe* probe) {
    BattleWandLeaf::InitPoseTicker(probe);
    // Without a clip, the ticker gets neither a name nor an animation here, but its length is
    // still set.
    if (!animationList.empty()) {
        poseTickerPtr->animationNameString = AttackClipName;
        poseTickerPtr->SetAnimation(animationList.front());
    }
    // Passes 1 instead of the clip's length, so that the rate is a speed: 2 plays the animation twice as fast, not
    // twice per second.
    poseTickerPtr->SetAnimationLength(1);
}

void EnemyWandLeaf::Cancel(FProbe* probe) {
    BattleWandLeaf::Cancel(probe);
    // Covers the barrels in hooks as well as the main one, so that none of them keeps firing after
    // the attack is cancelled.
    for (EnemyBulletBarrelLeaf* barrel : allBarrels) barrel->CeaseFire(probe);
    if (indicatorEffectPlayerPtr) indicatorEffectPlayerPtr->Withdraw();
}

void EnemyWandLeaf::PoseStarted(FProbe* probe) {
    BattleWandLeaf::PoseStarted(probe);
    if (indicatorEffectPlayerPtr) {
        indicatorEffectPlayerPtr->Play(PreparePoseContext(probe));
        // While a warning is shown, its data sets the speed of the pose, so that both stay in
        // step.
        SetPoseSpeed(indicatorEffectPlayerPtr->indicatorData->poseSpeed);
    }
    SetStagger(staggerLeaf, true);
}

void EnemyWandLeaf::PoseTicked(FProbe* probe) {
    // A tick can still arrive from a pose that was cleared or is fading out. Returning before the
    // base call keeps such a tick from firing the wand.
    if (poseTickerPtr->IsCleared() || poseTickerPtr->IsFading()) return;
    BattleWandLeaf::PoseTicked(probe);
    poseTickerPtr->Finish(PreparePoseContext(probe));
}

void EnemyWandLeaf::PoseStopped(FProbe* probe) {
    BattleWandLeaf::PoseStopped(probe);
    // Counterpart of the call in PoseStarted. It must pass the same attribute, or the enemy would
    // stay staggered.
    SetStagger(staggerLeaf, false);
}

// Null if something other than an enemy holds the wand, such as a turret. HasPose relies on this.
EnemyBranch* EnemyWandLeaf::GetEnemyObject() const { return Cast<EnemyBranch>(GetObject()); }
EnemyLeaf* EnemyWandLeaf::GetEnemy() const { return GetEnemyObject() ? GetEnemyObject()->GetEnemy() : nullptr; }
TurretBranch* EnemyWandLeaf::GetTurretObject() const { return Cast<TurretBranch>(GetObject()); }

} // namespace Zorvan::Game
