#pragma once

#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

/// Says how many plays a skip leaves out before it passes one on.
class FProcedureSkipData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureSkipData, FProcedureCountData)
};

/// Passes on one play after each run of skipped ones.
class ProcedureSkipLeaf : public ProcedureCountLeaf<FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipLeaf, ProcedureCountLeaf<FProcedureSkipData>)
public:
    void Play(FProbe* probe) override;
};
/// A skip with a play procedure of its own.
class ProcedureSkipNativeLeaf : public NativeSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipNativeLeaf, NativeSpell<ProcedureSkipLeaf>)
};

/// A skip on an object.
class ProcedureSkipBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureSkipBranch, SpellConditionBranch)
public:
    ProcedureSkipLeaf* GetLeaf() const { return LeafAs<ProcedureSkipLeaf>(); }
};
/// A skip on an object, with a leaf of its own.
class ProcedureSkipConcreteBranch : public Concrete<ProcedureSkipBranch, ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipConcreteBranch, Concrete<ProcedureSkipBranch, ProcedureSkipLeaf>)
};

/// Makes skips for leaves that ask.
class ProcedureSkipSourceBranch : public ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipSourceBranch, ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData>)
public:
    virtual ProcedureSkipLeaf* NewProcedureSkip() { return New<ProcedureSkipNativeLeaf>(); }

protected:
    ProcedureSkipLeaf* NewCounter() override { return NewProcedureSkip(); }
};

} // namespace Zorvan::Game
