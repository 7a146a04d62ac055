#pragma once

#include "tree/ammo/BulletPenetrate.h"
#include "tree/ammo/Particle.h"
#include "tree/model/TargetBehavior.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// The upper limit for a bullet speed that is picked at random.
struct FBulletMovementHighDefine {
    float emitSpeed = 0; ///< The highest speed, in units per second. If 0, all bullets have the lowest speed.
    static void Describe(RecordBuilder<FBulletMovementHighDefine>& record);
};
/// The speed with which bullets leave the barrel: either fixed, or picked at random between two limits.
class FBulletMovementDefine : public PlainObject {
    ZORVAN_CLASS(FBulletMovementDefine, PlainObject)
public:
    float emitSpeed = 0; ///< In units per second.
    FBulletMovementHighDefine high;

    RandFloat GetEmitSpeedRand() const { return {emitSpeed, emitSpeed < 0 ? emitSpeed : high.emitSpeed}; }
    /// Returns a random speed from emitSpeed to high.emitSpeed. If emitSpeed is negative or not below high.emitSpeed,
    /// returns emitSpeed.
    float RandEmitSpeed() const { return RandFloat::GetRandOver(emitSpeed, high.emitSpeed, 0); }
};

/// Collects the settings of a bullet in one record.
class FBulletDefineBase : public PlainObject {
    ZORVAN_CLASS(FBulletDefineBase, PlainObject)
public:
    FBulletMovementDefine* movementData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;
    FBulletPenetrateDefine* penetrateData = nullptr;

    virtual AmmoAbility* GetAmmoClass() const { return nullptr; }
};
/// The settings of a bullet, as content files write them.
class FBulletDefine : public FBulletDefineBase {
    ZORVAN_CLASS(FBulletDefine, FBulletDefineBase)
};

/// A component that holds the speed settings of bullets.
class BulletMovementSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BulletMovementSourceBranch, AmmoSourceBranch)
public:
    FBulletMovementDefine* GetMovementDefine() const { return movement; }

private:
    FBulletMovementDefine* movement = New<FBulletMovementDefine>();
};

/// Collects the settings of a bullet from three components: for its speed, its timer and its penetration.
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

/// An ammo that flies and hits targets. It can also follow a target.
class BulletLeaf : public ParticleLeaf {
    ZORVAN_CLASS(BulletLeaf, ParticleLeaf)
public:
    /// Counts the targets hit. Null if hits do not end the bullet.
    BulletPenetrateBehavior* penetrateBehaviorPtr = nullptr;
    /// Holds the target to follow. Null if the bullet follows nobody.
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;
    FProcedure* onPenetrate = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Called when the bullet touches a valid target.
    virtual void Enter(FProbe* probe);
    virtual void Exit(FProbe* probe) {}
    virtual void Watch(FProbe* probe) {}
    virtual void Penetrated(FProbe* probe) { ExecutePenetrate(probe); }
    virtual void Unwatch(FProbe* probe) {}

    void ConstructTarget();
    void ConstructPenetrate();
    void ExecutePenetrate(FProbe* probe);

    /// Returns how many targets the bullet has hit so far. Returns 0 if the bullet can hit any number of targets.
    int GetPenetrateNum() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->GetPenetrateNum() : 0; }
    int GetPenetrateCount() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->countValue : 0; }
    /// Sets how many targets the bullet can hit. penetrateBehaviorPtr must not be null.
    void SetPenetrateCount(int value);
    float GetPenetrateStay() const { return penetrateBehaviorPtr ? penetrateBehaviorPtr->stayValue : 0; }
    /// Sets how many seconds the bullet stays in its last target before it ends. penetrateBehaviorPtr must not be null.
    void SetPenetrateStay(float value);
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetAffectTarget(SkillBranch* target, FProbe* probe);
};

/// The root branch of a bullet object.
class BulletBranch : public PhasedAmmoBranch<BulletLeaf> {
    ZORVAN_CLASS(BulletBranch, PhasedAmmoBranch<BulletLeaf>)
public:
    virtual void Enter(FProbe* probe = nullptr) { Pass(&BulletLeaf::Enter, probe); }
    virtual void Penetrate(FProbe* probe = nullptr) { Pass(&BulletLeaf::Penetrated, probe); }
};

/// A bullet whose hooks play what content has set. Creates a plain BulletLeaf unless a subclass supplies a leaf.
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
