#pragma once

#include "game/ammo/AmmoBodyBehavior.h"
#include "game/ammo/AmmoTimerBehavior.h"
#include "game/ammo/BulletAmmo.h"
#include "game/ammo/BulletBounceBehavior.h"
#include "game/ammo/BulletCollisionBehavior.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/Bullet.h"
#include "tree/base/TransformProbe.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class AttackProcedureBehaviorLeaf;
class BattleBulletBarrelLeaf;
class CommonBulletBarrelLeaf;
class CommonFormulaLeaf;
class CommonRoleBranch;

/// The side on which a bullet is. Friendly bullets hit enemies, all others hit the hero.
enum class ETeamCategory { None = 0, Friendly = 1, Hostile = 2 };

/// A bullet. It ends when its lifetime is over, when it has hit its last target, or when its animation has ended. At
/// the start of each life, the barrel sets the lifetime, the speed, the penetration, the bouncing and the side.
///
/// A contact with a target has these steps:
///
///     1. The bullet counts the target. If this was its last target, the bullet finishes.
///     2. The enter hook plays.
///     3. The first-enter hook plays, if this is the first contact of the bullet's life.
///
/// The bullet returns to the pool only after the last step.
class CommonBulletLeaf : public BulletLeaf, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBulletLeaf, BulletLeaf)
public:
    /// Controls how the bullet flies. Can be set before Construct. Otherwise Construct creates a movement that flies
    /// straight ahead.
    AmmoMovementLeaf* movementLeaf = nullptr;
    ETeamCategory teamCategory = ETeamCategory::None;

    CommonBulletLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    void Update(float deltaTime, FProbe* probe) override { movementLeaf->Update(deltaTime, probe); }
    void Spawned(FProbe* probe) override;
    void Started(FProbe* probe) override;
    /// Begins the end of the bullet. If its animator has the state "Fade", the body fades out. If it has an animator
    /// without that state, the animation plays to its end. Without an animator, `_ruinOnClear` decides: if true, the
    /// bullet ends at once; if false, other code must end it.
    void Finished(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    void Enter(FProbe* probe) override;
    /// Called when the bullet no longer touches a role. Removes this role from the hostile collector. Does not play the
    /// exit hook.
    void Exit(FProbe* probe) override;
    void Penetrated(FProbe* probe) override;
    /// Returns the ticker that counts the lifetime. If there is none, returns the affector of the body, or null if
    /// there is no body either.
    AffectorLeaf* GetAffector() const override;
    /// Returns the phase of the body's animation. Once the bullet has finished, returns `fade` even if the animation is
    /// still in an earlier phase.
    EAffectFlag GetAffectFlag() const override;
    AmmoModelLeaf* GetBodyModel() const override { return bodyBehaviorLeaf->GetModel(); }
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Picks two random values from the ranges in `define`: how many targets the bullet can hit, and for how many
    /// seconds it stays in the last target.
    void BuildPenetrate(const FBulletDefineBase* define, FProbe* probe);
    /// Makes the bullet bounce until its current life ends. `penetrateCount` is the number of enemies that it can hit.
    /// `roleSlot` is the part of an enemy's body at which it aims.
    void BuildBounce(AccumulateExpressLeaf* penetrateCount, RoleSlotAsset* roleSlot);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    BulletCollisionBehaviorLeaf* GetCollisionBehavior() const { return collisionBehaviorLeaf; }
    FFlipbookProcedure* OnEnter() const { return enterProcedureLeaf; }
    FFlipbookProcedure* OnFirstEnter() const { return firstEnterProcedureLeaf; }
    FFlipbookProcedure* OnExit() const { return exitProcedureLeaf; }
    /// Makes the bullet bounce. If the bullet can hit only a limited number of targets, `value` also determines this
    /// number.
    void SetBounceBehavior(BulletBounceBehaviorLeaf* value);
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    CommonFormulaLeaf* GetAmmoFormula() const { return ammoFormulaLeaf; }
    RandAccumulateExpressLeaf* GetDamagePlusAttribute() const { return damagePlusAttributeLeaf; }
    /// Returns the position and rotation with which the bullet was spawned. Nothing reads it.
    FTransformProbeContext* GetTransformContext() const { return transformProbeContext; }
    CommonBulletBranch* GetBulletObject() const;
    /// Returns the barrel that has fired the bullet.
    CommonBulletBarrelLeaf* GetBarrel() const;
    /// Returns the buff whose hit has fired this bullet, or null.
    CommonBuffBranch* GetCreatorBuff() const { return creatorBuff; }

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
    AmmoTimerBehaviorLeaf* timerBehaviorLeaf = New<AmmoTimerBehaviorLeaf>(this);
    BulletCollisionBehaviorLeaf* collisionBehaviorLeaf = New<BulletCollisionBehaviorLeaf>();
    FFlipbookProcedure* enterProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* firstEnterProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* exitProcedureLeaf = NewHook<FFlipbookProcedure>();
    int enterCount = 0;
    Ptr<CommonBuffBranch> creatorBuff;
    BulletBounceBehaviorLeaf *bounceBehaviorPtr = nullptr, *keptBounce = nullptr;
    BulletPenetrateBehavior* keptPenetrate = nullptr;
    AttackProcedureBehaviorLeaf* attackProcedureBehaviorLeaf;
    CommonFormulaLeaf* ammoFormulaLeaf;
    RandAccumulateExpressLeaf* damagePlusAttributeLeaf = New<RandAccumulateExpressLeaf>();
    Ref<FTransformProbeContext> transformProbeContext = MakeRef<FTransformProbeContext>();
};

/// The root branch of a bullet. It must be on the same node as the trigger collider. Subclasses create the leaf.
class CommonBulletBranch : public BulletBranch, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBulletBranch, BulletBranch)
public:
    void Construct() override;
    bool IsCleared() const override { return GetLeaf()->IsCleared(); }
    void OnFrame() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void Attacked(HeroAttackerLeaf* attacker) override { GetLeaf()->Attacked(attacker); }
    void Killed(HeroAttackerLeaf* attacker) override { GetLeaf()->Killed(attacker); }
    bool IsCollisionEnabled() const { return IsEnabled() && GetLeaf() && GetLeaf()->IsIdling(); }

    CommonBulletLeaf* GetLeaf() const { return LeafAs<CommonBulletLeaf>(); }
    CommonBulletLeaf* GetCommonBulletLeaf() const { return GetLeaf(); }
    AmmoMovementLeaf* GetMovement() const { return GetLeaf()->movementLeaf; }
    FlipbookAmmoModelLeaf* GetBodyModel() const { return GetBody().GetModel(); }
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const { return GetBody().argumentData; }
    AnimationNotify* GetAnimationNotify() const { return GetBody().GetAnimationNotify(); }
    AnimationNotify* GetRootAnimationNotify() const { return GetBody().GetRootAnimationNotify(); }
    FFlipbookProcedure* OnEnter() const { return GetLeaf()->OnEnter(); }
    FFlipbookProcedure* OnFirstEnter() const { return GetLeaf()->OnFirstEnter(); }
    FFlipbookProcedure* OnExit() const { return GetLeaf()->OnExit(); }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return GetLeaf()->GetAttackProcedureBehavior(); }
    BulletAmmoChunk* GetBulletAmmo() const { return Cast<BulletAmmoChunk>(ammoAbility.Get()); }
    // These functions return the role or the barrel that has fired the bullet. They return null if this role or barrel
    // is not of the returned class.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    CommonBulletBarrelLeaf* GetBarrel() const { return GetLeaf()->GetBarrel(); }
    BattleBulletBarrelLeaf* GetDungeonBarrel() const;

protected:
    AmmoBodyBehaviorLeaf& GetBody() const { return *GetLeaf()->GetBodyBehavior(); }

private:
    FCommonAmmoSlotProperty _slots;
};

/// Extends the bullet branch `Base` with settings for the animation of the body. `L` is the class of the bullet's leaf.
template<class Base, class L> class AuthoredBullet : public Concrete<Base, L> {
public:
    void Construct() override {
        this->GetBody().argumentData = _bodyArgument;
        Concrete<Base, L>::Construct();
    }

protected:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// A plain bullet. It has no trail, and its hits only play its hooks.
class CommonBulletConcreteBranch : public AuthoredBullet<CommonBulletBranch, CommonBulletLeaf> {
    ZORVAN_CLASS(CommonBulletConcreteBranch, AuthoredBullet<CommonBulletBranch, CommonBulletLeaf>)
};

} // namespace Zorvan::Game
