#pragma once

#include "engine/scene/Routine.h"
#include "framework/basics/RandRange.h"
#include "tree/ammo/Ammo.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

/// How many targets a bullet may enter, and how long it stays in the last.
struct FBulletPenetrateHighDefine {
    int count = 0;
    float stay = 0;
    static void Describe(RecordBuilder<FBulletPenetrateHighDefine>& record);
};
class FBulletPenetrateDefine : public PlainObject {
    ZORVAN_CLASS(FBulletPenetrateDefine, PlainObject)
public:
    /// The last one counted: with 1 it ends in the first. With 0 there is no limit.
    int count = 0;
    /// Seconds.
    float stay = 0;
    FBulletPenetrateHighDefine high;

    int GetCountHigh() const { return high.count; }
    float GetStayHigh() const { return high.stay; }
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
    void Clear(FProbe* probe = nullptr) override;
    virtual void Enter(FProbe* probe);
    /// Ends a stay early.
    void CoroutineStopped(FProbe* probe);

    /// With 0 the bullet neither goes through nor ends here.
    int GetCount() const { return countValue; }
    void SetCount(int value) { countValue = value; }
    float stayValue = 0;
    int GetPenetrateNum() const { return penetrateNum; }
    void SetOnPenetrate(ProcedureDelegate value) { penetrateDelegate = std::move(value); }
    void SetOnFinish(ProcedureDelegate value) { finishDelegate = std::move(value); }

private:
    int countValue = 0;
    int penetrateNum = 0;
    RoutineHandle stayTimerCoroutine;
    ProcedureDelegate penetrateDelegate, finishDelegate;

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
