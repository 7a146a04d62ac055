#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Adds spells to the start, tick, finish and stop hooks of an affector, a spell that lasts for some time.
class AffectBuilderLeaf : public HookBuilderLeaf<4> {
    ZORVAN_CLASS(AffectBuilderLeaf, HookBuilderLeaf<4>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    void BuildAffector(AffectorLeaf* affector);
    FProcedure* OnStart() const { return GetHooks()[0]; }
    FProcedure* OnTick() const { return GetHooks()[1]; }
    FProcedure* OnFinish() const { return GetHooks()[2]; }
    FProcedure* OnStop() const { return GetHooks()[3]; }
};
/// An AffectBuilderLeaf that creates its own hooks.
class AffectBuilderConcreteLeaf : public WithHooks<AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderConcreteLeaf, WithHooks<AffectBuilderLeaf>)
};

/// Base class for components that hold an AffectBuilderLeaf.
class AffectBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffectBuilderBranch, SkillBuilderBranch)
};

/// Creates builders that add spells to affectors. A subclass fills hookSources from its own record before it calls
/// DataLoaded of this class.
class AffectBuilderSourceBranchBase : public HookBuilderSource<4, AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderSourceBranchBase, HookBuilderSource<4, AffectBuilderLeaf>)
public:
    virtual AffectBuilderLeaf* NewAffectBuilder() { return New<AffectBuilderConcreteLeaf>(); }

protected:
    AffectBuilderLeaf* NewBuilder() override { return NewAffectBuilder(); }
};

/// The spells that a builder adds to each hook of an affector. Content sets them.
class FAffectBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FAffectBuilderDefine, PlainObject)
public:
    FProcedureSourceData* start = New<FProcedureSourceData>();
    FProcedureSourceData* tick = New<FProcedureSourceData>();
    FProcedureSourceData* finish = New<FProcedureSourceData>();
    FProcedureSourceData* stop = New<FProcedureSourceData>();
};

/// Creates builders that add the spells in `affectBuilder` to affectors.
class AffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(AffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;

private:
    FAffectBuilderDefine* affectBuilder = New<FAffectBuilderDefine>();
};

} // namespace Zorvan::Game
