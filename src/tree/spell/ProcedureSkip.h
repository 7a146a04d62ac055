#pragma once

#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

/// How many times a ProcedureSkipLeaf does nothing before it plays its hook once.
class FProcedureSkipData : public FProcedureCountData {
    ZORVAN_CLASS(FProcedureSkipData, FProcedureCountData)
};

/// A spell that does nothing the first few times, then plays its hook once, and then starts counting from 0 again.
class ProcedureSkipLeaf : public ProcedureCountLeaf<FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipLeaf, ProcedureCountLeaf<FProcedureSkipData>)
public:
    void Play(FProbe* probe) override;
};
/// A ProcedureSkipLeaf that creates its own play hook.
class ProcedureSkipNativeLeaf : public NativeSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipNativeLeaf, NativeSpell<ProcedureSkipLeaf>)
};

/// A component that holds a ProcedureSkipLeaf.
class ProcedureSkipBranch : public SpellConditionBranch {
    ZORVAN_CLASS(ProcedureSkipBranch, SpellConditionBranch)
public:
    ProcedureSkipLeaf* GetLeaf() const { return LeafAs<ProcedureSkipLeaf>(); }
};
/// A ProcedureSkipBranch that creates its own leaf.
class ProcedureSkipConcreteBranch : public Concrete<ProcedureSkipBranch, ProcedureSkipLeaf> {
    ZORVAN_CLASS(ProcedureSkipConcreteBranch, Concrete<ProcedureSkipBranch, ProcedureSkipLeaf>)
};

/// A component that creates ProcedureSkipLeaf spells for other leaves.
class ProcedureSkipSourceBranch : public ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData> {
    ZORVAN_CLASS(ProcedureSkipSourceBranch, ProcedureCountSource<ProcedureSkipLeaf, FProcedureSkipData>)
public:
    virtual ProcedureSkipLeaf* NewProcedureSkip() { return New<ProcedureSkipNativeLeaf>(); }

protected:
    ProcedureSkipLeaf* NewCounter() override { return NewProcedureSkip(); }
};

} // namespace Zorvan::Game
