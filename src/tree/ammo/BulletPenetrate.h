#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/ammo/Ammo.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

/// The upper limits for the random penetration values of a bullet. The lower limits are in FBulletPenetrateDefine. If
/// an upper limit is 0, the lower limit is always used.
struct FBulletPenetrateHighDefine {
    int count = 0;
    float stay = 0; ///< The upper limit for the stay in the last target, in seconds.
    static void Describe(RecordBuilder<FBulletPenetrateHighDefine>& record);
};
/// Says how many targets a bullet can hit, and how long it stays in the last target before it ends.
class FBulletPenetrateDefine : public PlainObject {
    ZORVAN_CLASS(FBulletPenetrateDefine, PlainObject)
public:
    int count = 0;  ///< The number of targets, including the one in which the bullet ends. 0 means no limit.
    float stay = 0; ///< Seconds that the bullet stays in its last target.
    FBulletPenetrateHighDefine high;

    int RandCount() const { return RandInt::GetRand(count, high.count); }
    float RandStay() const { return RandFloat::GetRand(stay, high.stay); }
};

/// A component that holds the penetration settings of bullets.
class BulletPenetrateSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BulletPenetrateSourceBranch, AmmoSourceBranch)
public:
    FBulletPenetrateDefine* GetPenetrateDefine() const { return penetrate; }

private:
    FBulletPenetrateDefine* penetrate = New<FBulletPenetrateDefine>();
};

/// Counts the targets that a bullet hits. The bullet passes through all targets but the last. It ends in the last
/// target, either immediately or after `stayValue` seconds.
class BulletPenetrateBehavior : public SkillLeaf {
    ZORVAN_CLASS(BulletPenetrateBehavior, SkillLeaf)
public:
    /// The number of targets that the bullet can hit. If 0, hits never end the bullet.
    int countValue = 0;
    float stayValue = 0;                 ///< Seconds that the bullet stays in its last target.
    ProcedureDelegate penetrateDelegate; ///< Called for each target that the bullet passes through.
    ProcedureDelegate finishDelegate;    ///< Called when the bullet ends in its last target.

    void Clear(FProbe* probe = nullptr) override;
    virtual void Enter(FProbe* probe);
    /// Ends the bullet immediately, without waiting for the end of its stay in the last target.
    void CoroutineStopped(FProbe* probe);
    /// Returns how many targets the bullet has hit so far. Returns 0 if the bullet can hit any number of targets.
    int GetPenetrateNum() const { return penetrateNum; }

private:
    int penetrateNum = 0;
    RoutineHandle stayTimerCoroutine;

    Routine Stay(Ref<FProbe> probe);
};

/// Lets formulas use the number of targets that a bullet has hit.
class PenetrateCountObserver : public ObserverLeaf {
    ZORVAN_CLASS(PenetrateCountObserver, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override { return "PenetrateCountObserver"; }

private:
    std::string className;
};

} // namespace Zorvan::Game
