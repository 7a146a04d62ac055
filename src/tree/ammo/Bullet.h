#pragma once

#include "tree/ammo/BulletPenetrate.h"
#include "tree/ammo/Particle.h"
#include "tree/model/TargetBehavior.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// How fast bullets leave, in units a second: one speed, or anything between two.
struct FBulletMovementHighDefine {
    float emitSpeed = 0;
    static void Describe(RecordBuilder<FBulletMovementHighDefine>& record);
};
class FBulletMovementDefine : public PlainObject {
    ZORVAN_CLASS(FBulletMovementDefine, PlainObject)
public:
    float emitSpeed = 0;
    FBulletMovementHighDefine high;

    float GetEmitSpeedHigh() const { return high.emitSpeed; }
    RandFloat GetEmitSpeedRand() const { return {emitSpeed, emitSpeed < 0 ? emitSpeed : high.emitSpeed}; }
    /// A negative speed is never drawn.
    float RandEmitSpeed() const { return RandFloat::GetRandOver(emitSpeed, high.emitSpeed, 0); }
};

/// What the sources of a bullet say about it, put together.
class FBulletDefineBase : public PlainObject {
    ZORVAN_CLASS(FBulletDefineBase, PlainObject)
public:
    virtual AmmoAbility* GetAmmoClass() const { return nullptr; }
    FBulletMovementDefine* movementData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;
    FBulletPenetrateDefine* penetrateData = nullptr;
};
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
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// The bullet touches a target that counts.
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) {}
    virtual void Watch(FProbe* probe) {}
    virtual void Penetrated(FProbe* probe) { ExecutePenetrate(probe); }
    virtual void Unwatch(FProbe* probe) {}

    void ConstructTarget();
    void ConstructPenetrate();
    void ExecutePenetrate(FProbe* probe);

    BulletPenetrateBehavior* penetrateBehaviorPtr = nullptr;
    // Bullets without the behaviour answer 0; only those that have one can be set.
    int GetPenetrateNum() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->GetPenetrateNum() : 0; }
    int GetPenetrateCount() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->GetCount() : 0; }
    void SetPenetrateCount(int value) { penetrateBehaviorPtr->SetCount(value); }
    float GetPenetrateStay() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->stayValue : 0; }
    void SetPenetrateStay(float value) { penetrateBehaviorPtr->stayValue = value; }
    FProcedure* penetrateProcedurePtr = nullptr;
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetAffectTarget(SkillBranch* target, FProbe* probe);
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;
};

/// The root of a bullet's object.
class BulletBranch : public PhasedAmmoBranch<BulletLeaf> {
    ZORVAN_CLASS(BulletBranch, PhasedAmmoBranch<BulletLeaf>)
public:
    virtual void Enter(FProbe* probe = nullptr) { Pass(&BulletLeaf::Enter, probe); }
    virtual void Penetrate(FProbe* probe = nullptr) { Pass(&BulletLeaf::Penetrated, probe); }
    BulletLeaf* GetBullet() const { return GetLeaf(); }
    FProcedure* OnEmit() const { return GetLeaf()->emitProcedurePtr; }
    FProcedure* OnPenetrate() const { return GetLeaf()->penetrateProcedurePtr; }
    int GetPenetrateCount() const { return GetLeaf()->GetPenetrateCount(); }
    void SetPenetrateCount(int value) { GetLeaf()->SetPenetrateCount(value); }
    float GetPenetrateStay() const { return GetLeaf()->GetPenetrateStay(); }
    void SetPenetrateStay(float value) { GetLeaf()->SetPenetrateStay(value); }
    SkillBranch* GetTarget() const { return GetLeaf()->GetTarget(); }
};

/// A bullet whose hooks content fills. Where no subclass brings a leaf it makes a plain one.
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
