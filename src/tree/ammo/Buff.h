#pragma once

#include "tree/ammo/BuffStack.h"
#include "tree/ammo/Particle.h"
#include "tree/model/TargetBehavior.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan::Game {

/// Collects the settings of a buff in one record.
class FBuffDefineBase : public PlainObject {
    ZORVAN_CLASS(FBuffDefineBase, PlainObject)
public:
    FBuffStackDefine* stackData = nullptr;
    FPeriodTickerData* ammoTickerData = nullptr;

    virtual AmmoAbility* GetAmmoClassChunk() const { return nullptr; }
};
/// The settings of a buff, as content files write them.
class FBuffDefine : public FBuffDefineBase {
    ZORVAN_CLASS(FBuffDefine, FBuffDefineBase)
};

/// Collects the settings of a buff from two components: one for its stacking and one for its timer.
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

/// An effect that changes a target for some time, such as a slowdown. SetTarget attaches the buff and its affixes to a
/// target, and SetTarget(null) detaches them. Applying the buff again refreshes it.
class BuffLeaf : public ParticleLeaf {
    ZORVAN_CLASS(BuffLeaf, ParticleLeaf)
public:
    BuffStackBehavior* stackBehaviorPointer = nullptr; ///< Null if the buff does not stack.
    TargetBehaviorLeaf* targetBehaviorPointer = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Detaches the buff from its target, if it still has one, and then clears the leaf.
    void Clear(FProbe* probe = nullptr) override;
    /// Starts the buff. Then attaches its affixes, unless the buff has already ended during the start.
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
    /// Sets the buff's hooks, in the order affect, stack, suffice, refresh, reduce, defect.
    void SetHooks(const std::array<FProcedure*, 6>& value) { hooks = value; }

    /// Returns the current stack level. The lowest level is 0.
    int GetStack() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStack() : 0; }
    /// Returns the number of stack levels that the buff can have.
    int GetStackMax() const { return stackBehaviorPointer ? stackBehaviorPointer->GetStackMax() : 0; }
    SkillBranch* GetTarget() const { return targetBehaviorPointer ? targetBehaviorPointer->GetEntity() : nullptr; }
    void SetTarget(SkillBranch* target, FProbe* probe);
    const std::vector<AffixLeaf*>& GetAffixes() const { return affixList; }
    /// Adds an affix that stays until this buff ends. Builders call this after Init.
    void AddAffix(AffixLeaf* affix) { affixList.push_back(affix); }

private:
    enum Hook { AffectHook, StackHook, SufficeHook, RefreshHook, ReduceHook, DefectHook };

    std::vector<AffixLeaf*> affixList;
    std::array<FProcedure*, 6> hooks{};
};

/// The root branch of a buff object.
class BuffBranch : public PhasedAmmoBranch<BuffLeaf> {
    ZORVAN_CLASS(BuffBranch, PhasedAmmoBranch<BuffLeaf>)
public:
    void Refresh(FProbe* probe = nullptr) override { Pass(&BuffLeaf::Refresh, probe); }
    void SetAffectTarget(SkillBranch* target, FProbe* probe) { GetLeaf()->SetTarget(target, probe); }
    int GetStack() const { return GetLeaf()->GetStack(); }
};

/// A buff whose hooks play what content has set. Creates a plain BuffLeaf unless a subclass supplies a leaf.
class BuffConcreteBranch : public BuffBranch {
    ZORVAN_CLASS(BuffConcreteBranch, BuffBranch)
public:
    BuffConcreteBranch();
    void Edit() override;
    void Construct() override;

private:
    FProcedure *affectProcedure, *stackProcedure, *sufficeProcedure, *refreshProcedure, *reduceProcedure,
        *defectProcedure;

    /// Returns the procedures in the order that BuffLeaf::SetHooks expects.
    std::array<FProcedure*, 6> GetProcedures() const;
};

} // namespace Zorvan::Game
