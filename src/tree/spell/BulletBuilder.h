#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Adds to what a bullet does when it is emitted and when it goes through a target. The hooks for entering and leaving
/// are there for builders that derive from this one.
class BulletBuilderLeaf : public HookBuilderLeaf<4> {
    ZORVAN_CLASS(BulletBuilderLeaf, HookBuilderLeaf<4>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    FProcedure* GetEmitProcedure() const { return GetHooks()[0]; }
    FProcedure* GetEnterProcedure() const { return GetHooks()[1]; }
    FProcedure* GetPenetrateProcedure() const { return GetHooks()[2]; }
    FProcedure* GetExitProcedure() const { return GetHooks()[3]; }
};
/// A builder of bullets with hooks of its own.
class BulletBuilderConcreteLeaf : public WithHooks<BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderConcreteLeaf, WithHooks<BulletBuilderLeaf>)
};

/// The base of builders of bullets on an object.
class BulletBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(BulletBuilderBranch, SkillBuilderBranch)
};

/// Makes builders of bullets. A subclass takes the hooks from its authored record before it lets this class load them.
class BulletBuilderSourceBranchBase : public HookBuilderSource<4, BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderSourceBranchBase, HookBuilderSource<4, BulletBuilderLeaf>)
public:
    virtual BulletBuilderLeaf* NewBulletBuilder() { return New<BulletBuilderConcreteLeaf>(); }

protected:
    BulletBuilderLeaf* NewBuilder() override { return NewBulletBuilder(); }
};

/// Holds what content says about the hooks of a builder of bullets.
class FBulletBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FBulletBuilderDefine, PlainObject)
public:
    FProcedureSourceData* emit = New<FProcedureSourceData>();
    FProcedureSourceData* enter = New<FProcedureSourceData>();
    FProcedureSourceData* penetrate = New<FProcedureSourceData>();
    FProcedureSourceData* exit = New<FProcedureSourceData>();
};

/// Makes builders of bullets from an authored record.
class BulletBuilderSourceBranch : public BulletBuilderSourceBranchBase {
    ZORVAN_CLASS(BulletBuilderSourceBranch, BulletBuilderSourceBranchBase)
public:
    void DataLoaded() override;

private:
    FBulletBuilderDefine* _bulletBuilder = New<FBulletBuilderDefine>();
};

} // namespace Zorvan::Game
