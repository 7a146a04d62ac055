#pragma once

#include "tree/ammo/BulletPenetrate.h"
#include "tree/ammo/Particle.h"
#include "tree/model/TargetBehavior.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// The upper end of the speeds with which bullets leave.
struct FBulletMovementHighDefine {
    float emitSpeed = 0; ///< In units a second; 0 leaves the speed fixed.
    static void Describe(RecordBuilder<FBulletMovementHighDefine>& record);
};
/// Says how fast bullets leave: with one speed, or with any speed between two.
class FBulletMovementDefine : public PlainObject {
    ZORVAN_CLASS(FBulletMovementDefine, PlainObject)
public:
    float emitSpeed = 0; ///< In units a second.
    FBulletMovementHighDefine high;

    RandFloat GetEmitSpeedRand() const { return {emitSpeed, emitSpeed < 0 ? emitSpeed : high.emitSpeed}; }
    /// Picks a speed at random. A negative one is fixed.
    float RandEmitSpeed() const { return RandFloat::GetRandOver(emitSpeed, high.emitSpeed, 0); }
};

/// Holds what the sources of a bullet say about it, in one record.
class FBulletDefineBase : public PlainObject {
    ZORVAN_CLASS(FBulletDefineBase, PlainObject)
public:
    FBulletMovementDefine* movementData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;
    FBulletPenetrateDefine* penetrateData = nullptr;

    virtual AmmoAbility* GetAmmoClass() const { return nullptr; }
};
/// The record of a bullet that content writes.
class FBulletDefine : public FBulletDefineBase {
    ZORVAN_CLASS(FBulletDefine, FBulletDefineBase)
};

/// Holds how fast bullets leave.
class BulletMovementSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BulletMovementSourceBranch, AmmoSourceBranch)
public:
    FBulletMovementDefine* GetMovementDefine() const { return movement; }

private:
    FBulletMovementDefine* movement = New<FBulletMovementDefine>();
};

/// Gathers what the sources of a bullet's speed, timer and penetration say into one record.
class BulletAmmoSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BulletAmmoSourceBranch, AmmoSourceBranch)
public:
    void DataLoaded() override;
    FBulletMovementDefine* GetMovementDefine() const { return movement ? movement->GetMovementDefine() : nullptr; }
    FPeriodTickerData* GetTimerDefine() const;
    FBulletPenetrateDefine* GetPenetrateDefine() const { return penetrate ? penetrate->GetPenetrateDefine() : nullptr; }

private:
    Ptr<BulletMovementSourceBranch> movement;
    Ptr<PeriodTickerSourceBranch> timer;
    Ptr<BulletPenetrateSourceBranch> penetrate;
    FBulletDefine* bulletDefineData = New<FBulletDefine>();
};

/// A particle that flies, enters targets, and may follow one.
class BulletLeaf : public ParticleLeaf {
    ZORVAN_CLASS(BulletLeaf, ParticleLeaf)
public:
    BulletPenetrateBehavior* penetrateBehaviorPtr = nullptr; ///< Null if targets do not end the bullet.
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;     ///< Null if the bullet follows nobody.
    FProcedure* onPenetrate = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Is called when the bullet touches a target that counts.
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) {}
    virtual void Watch(FProbe* probe) {}
    virtual void Penetrated(FProbe* probe) { ExecutePenetrate(probe); }
    virtual void Unwatch(FProbe* probe) {}

    void ConstructTarget();
    void ConstructPenetrate();
    void ExecutePenetrate(FProbe* probe);

    /// Returns how many targets the bullet has entered.
    int GetPenetrateNum() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->GetPenetrateNum() : 0; }
    int GetPenetrateCount() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->countValue : 0; }
    /// Sets how many targets the bullet may enter. It must have the behaviour that counts them.
    void SetPenetrateCount(int value);
    float GetPenetrateStay() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->stayValue : 0; }
    /// Sets how many seconds the bullet stays in its last target. It must have the behaviour that counts them.
    void SetPenetrateStay(float value);
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetAffectTarget(SkillBranch* target, FProbe* probe);
};

/// The root of a bullet's object.
class BulletBranch : public PhasedAmmoBranch<BulletLeaf> {
    ZORVAN_CLASS(BulletBranch, PhasedAmmoBranch<BulletLeaf>)
public:
    virtual void Enter(FProbe* probe = nullptr) { Pass(&BulletLeaf::Enter, probe); }
    virtual void Penetrate(FProbe* probe = nullptr) { Pass(&BulletLeaf::Penetrated, probe); }
};

/// A bullet whose hooks content fills. It makes a plain leaf if no subclass brings one.
class BulletConcreteBranch : public BulletBranch {
    ZORVAN_CLASS(BulletConcreteBranch, BulletBranch)
public:
    void Edit() override;
    void Construct() override;

private:
    FProcedure* emitProcedure = New<FProcedure>();
    FProcedure* penetrateProcedure = New<FProcedure>();
};

} // namespace Zorvan::Game
