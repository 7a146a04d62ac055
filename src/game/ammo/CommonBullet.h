#pragma once

#include "game/ammo/AmmoBodyBehavior.h"
#include "game/ammo/AmmoTimerBehavior.h"
#include "game/ammo/BulletAmmo.h"
#include "game/ammo/BulletBounceBehavior.h"
#include "game/ammo/BulletCollisionBehavior.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/Bullet.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class AttackProcedureBehaviorLeaf;
class BattleBulletBarrelLeaf;
class CommonBulletBarrelLeaf;
class CommonFormulaLeaf;
class CommonRoleBranch;

/// The side on which a bullet is. Friendly bullets hit enemies, all others hit the hero.
enum class ETeamCategory { None = 0, Friendly = 1, Hostile = 2 };

/// A bullet of the live game. It appears, flies and hits what it touches, and ends when its lifetime is over, when it
/// has gone through its last target or when its animation has ended. Lifetime, speed, penetration, bounce and side are
/// set anew by the barrel for each life.
///
/// A contact is handled in this order: the penetration is counted, which may finish the bullet; the enter hook plays;
/// on the first contact the first-enter hook plays; the contact is counted. A bullet that ends in a contact returns to
/// the pool only after all of this.
class CommonBulletLeaf : public BulletLeaf, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBulletLeaf, BulletLeaf)
public:
    /// How the bullet flies. It must be set before the bullet is constructed; without one the bullet flies straight.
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
    /// Begins the bullet's end. A body whose animator has the state "Fade" fades, one with another animation plays it
    /// to its end, and any other ends at once.
    void Finished(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    void Enter(FProbe* probe) override;
    /// Takes the role out of the hostile collector. The exit hook does not play; it is there for builders that add to
    /// it.
    void Exit(FProbe* probe) override;
    void Penetrated(FProbe* probe) override;
    /// Returns the ticker of the lifetime or, without one, the affector of the body.
    AffectorLeaf* GetAffector() const override;
    /// Returns the phase of the body. Once the bullet has finished, this is at least the phase of fading.
    EAffectFlag GetAffectFlag() const override;
    AmmoModelLeaf* GetBodyModel() const override { return bodyBehaviorLeaf->GetModel(); }
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Picks at random, within the define's ranges, how many targets the bullet goes through and for how long it stays
    /// in each.
    void BuildPenetrate(const FBulletDefineBase* define, FProbe* probe);
    /// Lets the bullet bounce in its present life. The bullet uses the same behaviour for all its lives.
    void BuildBounce(AccumulateExpressLeaf* penetrateCount, RoleSlotAsset* roleSlot);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    BulletCollisionBehaviorLeaf* GetCollisionBehavior() const { return collisionBehaviorLeaf; }
    FFlipbookProcedure* OnEnter() const { return enterProcedureLeaf; }
    FFlipbookProcedure* OnFirstEnter() const { return firstEnterProcedureLeaf; }
    FFlipbookProcedure* OnExit() const { return exitProcedureLeaf; }
    /// Lets the bullet bounce. If it goes through targets at all, the number of bounces takes the place of the number
    /// of targets.
    void SetBounceBehavior(BulletBounceBehaviorLeaf* value);
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    CommonFormulaLeaf* GetAmmoFormula() const { return ammoFormulaLeaf; }
    RandAccumulateExpressLeaf* GetDamagePlusAttribute() const { return damagePlusAttributeLeaf; }
    CommonBulletBranch* GetBulletObject() const;
    /// Returns the barrel that has fired the bullet.
    CommonBulletBarrelLeaf* GetBarrel() const;
    /// Returns the buff that has fired the bullet with one of its hits, or null. The context of the barrel can't tell
    /// this, since it describes only the latest shot.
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
};

/// The root of a bullet's object, on the same node as the trigger collider. Subclasses bring the leaf.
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
    // These return null if the bullet was fired by something of another kind.
    CommonRoleBranch* GetCommonRole() const;
    BattleRoleBranch* GetBattleRole() const;
    CommonBulletBarrelLeaf* GetBarrel() const { return GetLeaf()->GetBarrel(); }
    BattleBulletBarrelLeaf* GetDungeonBarrel() const;

protected:
    AmmoBodyBehaviorLeaf& GetBody() const { return *GetLeaf()->GetBodyBehavior(); }

private:
    FCommonAmmoSlotProperty _slots;
};

/// Makes a branch the root of a bullet that has a leaf of the given type, and whose template says how the body is
/// animated.
template<class Base, class L> class AuthoredBullet : public Concrete<Base, L> {
public:
    void Construct() override {
        this->GetBody().argumentData = _bodyArgument;
        Concrete<Base, L>::Construct();
    }

protected:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// A plain bullet. It has no trail, and does nothing but play its hooks.
class CommonBulletConcreteBranch : public AuthoredBullet<CommonBulletBranch, CommonBulletLeaf> {
    ZORVAN_CLASS(CommonBulletConcreteBranch, AuthoredBullet<CommonBulletBranch, CommonBulletLeaf>)
};

} // namespace Zorvan::Game
