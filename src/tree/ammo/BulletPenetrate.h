#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/ammo/Ammo.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

/// The upper ends of a bullet's penetration; 0 leaves a number fixed.
struct FBulletPenetrateHighDefine {
    int count = 0;
    float stay = 0; ///< In seconds.
    static void Describe(RecordBuilder<FBulletPenetrateHighDefine>& record);
};
/// Says how many targets a bullet may enter, and how long it stays in the last.
class FBulletPenetrateDefine : public PlainObject {
    ZORVAN_CLASS(FBulletPenetrateDefine, PlainObject)
public:
    int count = 0;  ///< Includes the last target: with 1 the bullet ends in the first. With 0 there is no limit.
    float stay = 0; ///< In seconds.
    FBulletPenetrateHighDefine high;

    int RandCount() const { return RandInt::GetRand(count, high.count); }
    float RandStay() const { return RandFloat::GetRand(stay, high.stay); }
};

/// Holds how many targets bullets may enter.
class BulletPenetrateSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BulletPenetrateSourceBranch, AmmoSourceBranch)
public:
    FBulletPenetrateDefine* GetPenetrateDefine() const { return penetrate; }

private:
    FBulletPenetrateDefine* penetrate = New<FBulletPenetrateDefine>();
};

/// Counts the targets that a bullet enters. It goes through all but the last; there it ends, at once or after a stay.
class BulletPenetrateBehavior : public SkillLeaf {
    ZORVAN_CLASS(BulletPenetrateBehavior, SkillLeaf)
public:
    int countValue = 0;  ///< The targets that the bullet may enter. With 0 it neither goes through nor ends here.
    float stayValue = 0; ///< Seconds in the last target.
    ProcedureDelegate penetrateDelegate; ///< Is called for each target that the bullet goes through.
    ProcedureDelegate finishDelegate;    ///< Is called when the bullet ends in its last target.

    void Clear(FProbe* probe = nullptr) override;
    virtual void Enter(FProbe* probe);
    /// Ends a stay early.
    void CoroutineStopped(FProbe* probe);
    /// Returns how many targets the bullet has entered.
    int GetPenetrateNum() const { return penetrateNum; }

private:
    int penetrateNum = 0;
    RoutineHandle stayTimerCoroutine;

    Routine Stay(Ref<FProbe> probe);
};

/// Tells formulas how many targets a bullet has entered.
class PenetrateCountObserver : public ObserverLeaf {
    ZORVAN_CLASS(PenetrateCountObserver, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override { return "PenetrateCountObserver"; }

private:
    std::string className;
};

} // namespace Zorvan::Game
