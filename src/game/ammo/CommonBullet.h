#pragma once

#include "game/ammo/AmmoBehavior.h"
#include "game/ammo/BulletBehavior.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

class AttackProcedureBehaviorLeaf;
class BattleBulletBarrelLeaf;
class CommonBulletBarrelLeaf;
class CommonFormulaLeaf;
class CommonRoleBranch;

/// Whose side a bullet is on. Friendly ones hit enemies, all others the hero.
enum class ETeamCategory { None = 0, Friendly = 1, Hostile = 2 };

/// A bullet of the live game. It appears, flies and collides while it is idle, and ends by its timer, by its last
/// penetration or with its animation. Each life begins bare: lifetime, speed, penetration, bounce and team come from
/// the barrel.
///
/// One contact, in this order: the penetration is counted (which may finish the bullet), the enter hook plays, then
/// the first-enter hook, and the contact is counted. A bullet that ends in a contact is parked after it.
class CommonBulletLeaf : public BulletLeaf, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBulletLeaf, BulletLeaf)
public:
    CommonBulletLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    void Update(float deltaTime, FProbe* probe) override { movementLeaf->Update(deltaTime, probe); }
    void Spawned(FProbe* probe) override;
    void Started(FProbe* probe) override;
    /// A body with a state "Fade" fades, one with another animation plays it to its end, any other ends at once.
    void Finished(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    void Enter(FProbe* probe) override;
    /// The role leaves the hostile collector. The exit hook is kept for builders, and does not play.
    void Exit(FProbe* probe) override;
    void Penetrated(FProbe* probe) override;
    /// The ticker of its lifetime, or else the affector of its body.
    AffectorLeaf* GetAffector() const override;
    /// That of its body; from the finish on it is at least fading.
    EAffectFlag GetAffectFlag() const override;
    AmmoModelLeaf* GetBodyModel() const override { return bodyBehaviorLeaf->GetModel(); }
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Draws count and stay from the define's penetrate data.
    void BuildPenetrate(const FBulletDefineBase* define, FProbe* probe);
    /// Gives this life the bounce behaviour that the bullet keeps for all its lives.
    void BuildBounce(AccumulateExpressLeaf* penetrateCount, RoleSlotAsset* roleSlot);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    /// To be set before the bullet is constructed; without one the bullet flies straight.
    AmmoMovementLeaf* movementLeaf = nullptr;
    BulletCollisionBehaviorLeaf* GetCollisionBehavior() const { return collisionBehaviorLeaf; }
    FFlipbookProcedure* OnEnter() const { return enterProcedureLeaf; }
    FFlipbookProcedure* OnFirstEnter() const { return firstEnterProcedureLeaf; }
    FFlipbookProcedure* OnExit() const { return exitProcedureLeaf; }
    /// Its count replaces the one that was drawn, if the bullet penetrates at all.
    void SetBounceBehavior(BulletBounceBehaviorLeaf* value);
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    CommonFormulaLeaf* GetAmmoFormula() const { return ammoFormulaLeaf; }
    RandAccumulateExpressLeaf* GetDamagePlusAttribute() const { return damagePlusAttributeLeaf; }
    ETeamCategory teamCategory = ETeamCategory::None;
    /// Where it was spawned.
    CommonBulletBranch* GetBulletObject() const;
    CommonBulletBarrelLeaf* GetBarrel() const;
    /// The buff whose hit has sent it off, if one has. The barrel's context tells only that of its latest shot.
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

/// The root of a bullet's object. It stands on the node of the bullet's trigger collider; subclasses bring the leaf.
class CommonBulletBranch : public BulletBranch, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBulletBranch, BulletBranch)
public:
    void Construct() override;
    bool IsCleared() const override { return GetLeaf()->IsCleared(); }
    void OnFrame() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerStay(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void Attacked(HeroAttackerLeaf* attacker) override { GetLeaf()->Attacked(attacker); }
    void Killed(HeroAttackerLeaf* attacker) override { GetLeaf()->Killed(attacker); }
    bool IsCollisionEnabled() const { return IsEnabled() && GetLeaf() && GetLeaf()->IsIdling(); }

    CommonBulletLeaf* GetLeaf() const { return LeafAs<CommonBulletLeaf>(); }
    CommonBulletLeaf* GetCommonBulletLeaf() const { return GetLeaf(); }
    AmmoMovementLeaf* GetMovement() const { return GetLeaf()->movementLeaf; }
    FlipbookAmmoModelLeaf* GetBodyModel() const { return GetBody().GetModel(); }
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const { return GetBody().GetArgument(); }
    AnimationNotify* GetAnimationNotify() const { return GetBody().GetAnimationNotify(); }
    AnimationNotify* GetRootAnimationNotify() const { return GetBody().GetRootAnimationNotify(); }
    FFlipbookProcedure* OnEnter() const { return GetLeaf()->OnEnter(); }
    FFlipbookProcedure* OnFirstEnter() const { return GetLeaf()->OnFirstEnter(); }
    FFlipbookProcedure* OnExit() const { return GetLeaf()->OnExit(); }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return GetLeaf()->GetAttackProcedureBehavior(); }
    BulletAmmoChunk* GetBulletAmmo() const { return Cast<BulletAmmoChunk>(GetAmmoOwner()); }
    // Who fired it, when they are of that kind.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    CommonBulletBarrelLeaf* GetBarrel() const { return GetLeaf()->GetBarrel(); }
    BattleBulletBarrelLeaf* GetDungeonBarrel() const;

protected:
    AmmoBodyBehaviorLeaf& GetBody() const { return *GetLeaf()->GetBodyBehavior(); }

private:
    FCommonAmmoSlotProperty _slots;
};

/// A bullet that brings its leaf, and the animation of its body.
template<class Base, class L> class AuthoredBullet : public Concrete<Base, L> {
public:
    void Construct() override {
        this->GetBody().SetArgument(_bodyArgument);
        Concrete<Base, L>::Construct();
    }

protected:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// A plain bullet: it has no trail, and only plays its hooks.
class CommonBulletConcreteBranch : public AuthoredBullet<CommonBulletBranch, CommonBulletLeaf> {
    ZORVAN_CLASS(CommonBulletConcreteBranch, AuthoredBullet<CommonBulletBranch, CommonBulletLeaf>)
};

} // namespace Zorvan::Game
