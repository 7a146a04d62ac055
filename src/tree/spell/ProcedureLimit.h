#pragma once

#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

/// How many times a ProcedureLimitLeaf plays its hook in each life of its owner.
class FProcedureLimitData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureLimitData, FProcedureCountData)
};

/// A spell that plays its hook only a limited number of times in each life of its owner.
class ProcedureLimitLeaf : public ProcedureCountLeaf<FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitLeaf, ProcedureCountLeaf<FProcedureLimitData>)
public:
    void Play(FProbe* probe) override;
};
/// A ProcedureLimitLeaf that creates its own play hook.
class ProcedureLimitNativeLeaf : public NativeSpell<ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitNativeLeaf, NativeSpell<ProcedureLimitLeaf>)
};

/// A component with a ProcedureLimitLeaf, a spell that plays its hook only a limited number of times.
class ProcedureLimitBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureLimitBranch, SpellConditionBranch)
public:
    ProcedureLimitLeaf* GetLeaf() const { return LeafAs<ProcedureLimitLeaf>(); }
};
/// A ProcedureLimitBranch that creates its own leaf.
class ProcedureLimitConcreteBranch : public Concrete<ProcedureLimitBranch, ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitConcreteBranch, Concrete<ProcedureLimitBranch, ProcedureLimitLeaf>)
};

/// A component that creates ProcedureLimitLeaf spells for other leaves.
class ProcedureLimitSourceBranch : public ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitSourceBranch, ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData>)
public:
    virtual ProcedureLimitLeaf* NewProcedureLimit() { return New<ProcedureLimitNativeLeaf>(); }

protected:
    ProcedureLimitLeaf* NewCounter() override { return NewProcedureLimit(); }
};

} // namespace Zorvan::Game
