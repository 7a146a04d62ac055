#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Adds to what an affector does when it starts, ticks, finishes and stops.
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
/// A builder of affectors with hooks of its own.
class AffectBuilderConcreteLeaf : public WithHooks<AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderConcreteLeaf, WithHooks<AffectBuilderLeaf>)
};

/// The base of builders of affectors on an object.
class AffectBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffectBuilderBranch, SkillBuilderBranch)
};

/// Makes builders of affectors. A subclass takes the hooks from its authored record before it lets this class load
/// them.
class AffectBuilderSourceBranchBase : public HookBuilderSource<4, AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderSourceBranchBase, HookBuilderSource<4, AffectBuilderLeaf>)
public:
    virtual AffectBuilderLeaf* NewAffectBuilder() { return New<AffectBuilderConcreteLeaf>(); }

protected:
    AffectBuilderLeaf* NewBuilder() override { return NewAffectBuilder(); }
};

/// Holds what content says about the hooks of a builder of affectors.
class FAffectBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FAffectBuilderDefine, PlainObject)
public:
    FProcedureSourceData* start = New<FProcedureSourceData>();
    FProcedureSourceData* tick = New<FProcedureSourceData>();
    FProcedureSourceData* finish = New<FProcedureSourceData>();
    FProcedureSourceData* stop = New<FProcedureSourceData>();
};

/// Makes builders of affectors from an authored record.
class AffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(AffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;

private:
    FAffectBuilderDefine* affectBuilder = New<FAffectBuilderDefine>();
};

} // namespace Zorvan::Game
