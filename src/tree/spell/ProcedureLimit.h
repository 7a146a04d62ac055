#pragma once

#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

/// Says how many plays of a life a limit passes on.
class FProcedureLimitData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureLimitData, FProcedureCountData)
};

/// Passes on the first plays of a life and no others.
class ProcedureLimitLeaf : public ProcedureCountLeaf<FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitLeaf, ProcedureCountLeaf<FProcedureLimitData>)
public:
    void Play(FProbe* probe) override;
};
/// A limit with a play procedure of its own.
class ProcedureLimitNativeLeaf : public NativeSpell<ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitNativeLeaf, NativeSpell<ProcedureLimitLeaf>)
};

/// A limit on an object.
class ProcedureLimitBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureLimitBranch, SpellConditionBranch)
public:
    ProcedureLimitLeaf* GetLeaf() const { return LeafAs<ProcedureLimitLeaf>(); }
};
/// A limit on an object, with a leaf of its own.
class ProcedureLimitConcreteBranch : public Concrete<ProcedureLimitBranch, ProcedureLimitLeaf> {
    ZORVAN_CLASS(ProcedureLimitConcreteBranch, Concrete<ProcedureLimitBranch, ProcedureLimitLeaf>)
};

/// Makes limits for leaves that ask.
class ProcedureLimitSourceBranch : public ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData> {
    ZORVAN_CLASS(ProcedureLimitSourceBranch, ProcedureCountSource<ProcedureLimitLeaf, FProcedureLimitData>)
public:
    virtual ProcedureLimitLeaf* NewProcedureLimit() { return New<ProcedureLimitNativeLeaf>(); }

protected:
    ProcedureLimitLeaf* NewCounter() override { return NewProcedureLimit(); }
};

} // namespace Zorvan::Game
