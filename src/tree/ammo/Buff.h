#pragma once

#include "tree/ammo/Particle.h"
#include "tree/stat/Attribute.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

class BuffLeaf;

/// How a buff stacks.
class FBuffStackDefine : public PlainObject {
    ZORVAN_CLASS(FBuffStackDefine, PlainObject)
public:
    int stackStep = 0, reduceStep = 0;
    /// The number of levels; the count runs from 0 to one below it.
    int stackMax = 0;
};

/// What the sources of a buff say about it, put together.
class FBuffDefineBase : public PlainObject {
    ZORVAN_CLASS(FBuffDefineBase, PlainObject)
public:
    virtual AmmoAbility* GetAmmoClassChunk() const { return nullptr; }
    FBuffStackDefine* GetStack() const { return stackData; }
    void SetStack(FBuffStackDefine* value) { stackData = value; }
    FPeriodTickerData* GetAmmoTicker() const { return ammoTickerData; }
    void SetAmmoTicker(FPeriodTickerData* value) { ammoTickerData = value; }

private:
    FBuffStackDefine* stackData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;
};
class FBuffDefine : public FBuffDefineBase {
    ZORVAN_CLASS(FBuffDefine, FBuffDefineBase)
};

class BuffStackSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffStackSourceBranch, AmmoSourceBranch)
public:
    FBuffStackDefine* GetStackDefine() const { return stack; }

private:
    FBuffStackDefine* stack = New<FBuffStackDefine>();
};

class BuffAmmoSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffAmmoSourceBranch, AmmoSourceBranch)
public:
    void DataLoaded() override;
    FBuffStackDefine* GetStackDefine() const { return stack ? stack->GetStackDefine() : nullptr; }
    FPeriodTickerData* GetTimerDefine() const;
    FBuffDefineBase* GetBuffDefine() const { return buffDefineData; }

private:
    Ptr<BuffStackSourceBranch> stack;
    Ptr<PeriodTickerSourceBranch> timer;
    FBuffDefineBase* buffDefineData = New<FBuffDefineBase>();
};

/// Counts how often a buff was applied. This one does not count.
class BuffStackBehavior : public SkillLeaf {
    ZORVAN_CLASS(BuffStackBehavior, SkillLeaf)
public:
    virtual void Refresh(FProbe* probe) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual int GetStackMax() const { return defineData ? defineData->stackMax : 0; }
    virtual void SetStackMax(int value) {}

    BuffLeaf* GetBuff() const { return buffLeaf; }
    void SetBuff(BuffLeaf* value) { buffLeaf = value; }
    FBuffStackDefine* GetDefine() const { return defineData; }
    void SetDefine(FBuffStackDefine* value) { defineData = value; }

private:
    BuffLeaf* buffLeaf = nullptr;
    FBuffStackDefine* defineData = nullptr;
};

/// Each refresh of the buff goes one step up, until the top is reached; Reduce goes down again, and at the bottom the
/// buff lets go of its target.
class RefreshBuffStackBehavior : public BuffStackBehavior {
    ZORVAN_CLASS(RefreshBuffStackBehavior, BuffStackBehavior)
public:
    void Init(FProbe* probe = nullptr) override;
    void Refresh(FProbe* probe) override { Stack(probe); }
    int GetStack() const override { return stackValue; }
    void SetStack(int value) override { stackValue = value; }
    virtual bool CanStack(FProbe* probe) { return GetStack() < GetStackMax(); }
    virtual bool IsStackTop(FProbe* probe) { return GetStack() + 1 == GetStackMax(); }
    virtual bool CanReduce(FProbe* probe) { return GetStack() > 0; }
    virtual bool IsStackBottom(FProbe* probe) { return GetStack() == 0; }
    virtual int GetStackStep() const { return GetDefine()->stackStep; }
    virtual void SetStackStep(int value) {}
    virtual int GetReduceStep() const { return GetDefine()->reduceStep; }
    virtual void SetReduceStep(int value) {}

    void Stack(FProbe* probe);
    void Reduce(FProbe* probe);

private:
    int stackValue = 0;
};

/// Something that is laid on a target: it attaches its affixes while it lasts, and has a hook for each point of its
/// life. Setting the target attaches it, setting none detaches it; applying it again refreshes it.
class BuffLeaf : public ParticleLeaf {
    ZORVAN_CLASS(BuffLeaf, ParticleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    void Refresh(FProbe* probe = nullptr) override;
    virtual void Affect(FProbe* probe);
    virtual void Stack(FProbe* probe) { ExecuteStack(probe); }
    virtual void Suffice(FProbe* probe) { ExecuteSuffice(probe); }
    virtual void Reduce(FProbe* probe) { ExecuteReduce(probe); }
    virtual void Defect(FProbe* probe);

    void ConstructTarget();
    void ConstructStack();
    void ExecuteAffect(FProbe* probe) { PerformProcedure(hooks[AffectHook], probe); }
    void ExecuteStack(FProbe* probe) { PerformProcedure(hooks[StackHook], probe); }
    void ExecuteSuffice(FProbe* probe) { PerformProcedure(hooks[SufficeHook], probe); }
    void ExecuteRefresh(FProbe* probe) { PerformProcedure(hooks[RefreshHook], probe); }
    void ExecuteReduce(FProbe* probe) { PerformProcedure(hooks[ReduceHook], probe); }
    void ExecuteDefect(FProbe* probe) { PerformProcedure(hooks[DefectHook], probe); }
    FProcedure* OnAffect() const { return hooks[AffectHook]; }
    FProcedure* OnStack() const { return hooks[StackHook]; }
    FProcedure* OnSuffice() const { return hooks[SufficeHook]; }
    FProcedure* OnRefresh() const { return hooks[RefreshHook]; }
    FProcedure* OnReduce() const { return hooks[ReduceHook]; }
    FProcedure* OnDefect() const { return hooks[DefectHook]; }
    /// In the order affect, stack, suffice, refresh, reduce, defect.
    void SetHooks(const std::array<FProcedure*, 6>& value) { hooks = value; }

    int GetStack() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStack() : 0; }
    int GetStackMax() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStackMax() : 0; }
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetTarget(SkillBranch* target, FProbe* probe);
    const std::vector<AffixLeaf*>& GetAffixes() const { return affixList; }
    /// For this life only; builders add affixes after Init.
    void AddAffix(AffixLeaf* affix) { affixList.push_back(affix); }
    BuffStackBehavior* GetStackBehavior() const { return stackBehaviorPointer; }
    void SetStackBehavior(BuffStackBehavior* value) { stackBehaviorPointer = value; }
    void SetTargetBehavior(TargetBehaviorLeaf* value) { targetBehaviorPointer = value; }

private:
    enum Hook { AffectHook, StackHook, SufficeHook, RefreshHook, ReduceHook, DefectHook };

    std::vector<AffixLeaf*> affixList;
    std::array<FProcedure*, 6> hooks{};
    BuffStackBehavior* stackBehaviorPointer = nullptr;
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;
};

class BuffBranch : public AmmoBranch {
    ZORVAN_CLASS(BuffBranch, AmmoBranch)
public:
    BuffLeaf* GetLeaf() const { return LeafAs<BuffLeaf>(); }
    void SetAffectTarget(SkillBranch* target, FProbe* probe) { GetLeaf()->SetTarget(target, probe); }
    float GetDuration() const { return GetLeaf()->GetDuration(); }
    void SetDuration(float value) { GetLeaf()->SetDuration(value); }
    int GetStack() const { return GetLeaf()->GetStack(); }
    int GetStackMax() const { return GetLeaf()->GetStackMax(); }
    SkillBranch* GetTarget() const { return GetLeaf()->GetTarget(); }
    float GetTime() const { return GetLeaf()->GetTime(); }
};

/// A buff whose hooks content fills.
class BuffConcreteBranch : public BuffBranch {
    ZORVAN_CLASS(BuffConcreteBranch, BuffBranch)
public:
    BuffConcreteBranch();
    void Edit() override;
    void Construct() override;

private:
    FProcedure *affectProcedure, *stackProcedure, *sufficeProcedure, *refreshProcedure, *reduceProcedure,
        *defectProcedure;

    /// In the leaf's order.
    std::array<FProcedure*, 6> GetProcedures() const;
};

/// An attribute that reads a live value from the object of the probe it is asked with.
class ObserverLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ObserverLeaf, AttributeLeaf)
};

/// Tells formulas how far a buff has stacked.
class BuffStackObserver : public ObserverLeaf {
    ZORVAN_CLASS(BuffStackObserver, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override { return "BuffStackObserver"; }

private:
    std::string className;
};
class BuffStackObserverSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(BuffStackObserverSourceAsset, AffixSourceAsset)
};

} // namespace Zorvan::Game
