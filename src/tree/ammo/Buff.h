#pragma once

#include "tree/ammo/BuffStack.h"
#include "tree/ammo/Particle.h"
#include "tree/model/TargetBehavior.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// Holds what the sources of a buff say about it, in one record.
class FBuffDefineBase : public PlainObject {
    ZORVAN_CLASS(FBuffDefineBase, PlainObject)
public:
    FBuffStackDefine* stackData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;

    virtual AmmoAbility* GetAmmoClassChunk() const { return nullptr; }
};
/// The record of a buff that content writes.
class FBuffDefine : public FBuffDefineBase {
    ZORVAN_CLASS(FBuffDefine, FBuffDefineBase)
};

/// Gathers what the sources of a buff's stack and timer say into one record.
class BuffAmmoSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffAmmoSourceBranch, AmmoSourceBranch)
public:
    void DataLoaded() override;
    FBuffStackDefine* GetStackDefine() const { return stack ? stack->GetStackDefine() : nullptr; }
    FPeriodTickerData* GetTimerDefine() const;

private:
    Ptr<BuffStackSourceBranch> stack;
    Ptr<PeriodTickerSourceBranch> timer;
    FBuffDefineBase* buffDefineData = New<FBuffDefineBase>();
};

/// Something that is laid on a target: it attaches its affixes while it lasts, and has a hook for each point of its
/// life. Setting the target attaches it, setting null detaches it; applying it again refreshes it.
class BuffLeaf : public ParticleLeaf {
    ZORVAN_CLASS(BuffLeaf, ParticleLeaf)
public:
    BuffStackBehavior* stackBehaviorPointer = nullptr; ///< Null if the buff does not stack.
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Lets go of the target first, if the buff still lies on one.
    void Clear(FProbe* probe = nullptr) override;
    /// Affects the target, unless the buff's first tick has ended it already.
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
    /// Takes the hooks in the order affect, stack, suffice, refresh, reduce, defect.
    void SetHooks(const std::array<FProcedure*, 6>& value) { hooks = value; }

    /// Returns how far the buff has stacked, counted from 0.
    int GetStack() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStack() : 0; }
    /// Returns the number of levels that the buff can have.
    int GetStackMax() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStackMax() : 0; }
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetTarget(SkillBranch* target, FProbe* probe);
    const std::vector<AffixLeaf*>& GetAffixes() const { return affixList; }
    /// Adds an affix for this life only; builders call it after Init.
    void AddAffix(AffixLeaf* affix) { affixList.push_back(affix); }

private:
    enum Hook { AffectHook, StackHook, SufficeHook, RefreshHook, ReduceHook, DefectHook };

    std::vector<AffixLeaf*> affixList;
    std::array<FProcedure*, 6> hooks{};
};

/// The root of a buff's object.
class BuffBranch : public PhasedAmmoBranch<BuffLeaf> {
    ZORVAN_CLASS(BuffBranch, PhasedAmmoBranch<BuffLeaf>)
public:
    void Refresh(FProbe* probe = nullptr) override { Pass(&BuffLeaf::Refresh, probe); }
    void SetAffectTarget(SkillBranch* target, FProbe* probe) { GetLeaf()->SetTarget(target, probe); }
    int GetStack() const { return GetLeaf()->GetStack(); }
};

/// A buff whose hooks content fills. It makes a plain leaf if no subclass brings one.
class BuffConcreteBranch : public BuffBranch {
    ZORVAN_CLASS(BuffConcreteBranch, BuffBranch)
public:
    BuffConcreteBranch();
    void Edit() override;
    void Construct() override;

private:
    FProcedure *affectProcedure, *stackProcedure, *sufficeProcedure, *refreshProcedure, *reduceProcedure,
        *defectProcedure;

    /// Returns the procedures in the order in which the leaf takes them.
    std::array<FProcedure*, 6> GetProcedures() const;
};

} // namespace Zorvan::Game
