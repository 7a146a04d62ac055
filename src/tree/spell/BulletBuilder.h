#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Adds spells to the emit and penetrate hooks of a new bullet. The enter and exit hooks are only used by subclasses.
class BulletBuilderLeaf : public HookBuilderLeaf<4> {
    ZORVAN_CLASS(BulletBuilderLeaf, HookBuilderLeaf<4>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    FProcedure* GetEmitProcedure() const { return GetHooks()[0]; }
    FProcedure* GetEnterProcedure() const { return GetHooks()[1]; }
    FProcedure* GetPenetrateProcedure() const { return GetHooks()[2]; }
    FProcedure* GetExitProcedure() const { return GetHooks()[3]; }
};
/// A BulletBuilderLeaf that creates its own hooks.
class BulletBuilderConcreteLeaf : public WithHooks<BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderConcreteLeaf, WithHooks<BulletBuilderLeaf>)
};

/// Base class for components that hold a BulletBuilderLeaf.
class BulletBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(BulletBuilderBranch, SkillBuilderBranch)
};

/// Creates builders that prepare bullets. A subclass fills hookSources from its own record before it calls DataLoaded
/// of this class.
class BulletBuilderSourceBranchBase : public HookBuilderSource<4, BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderSourceBranchBase, HookBuilderSource<4, BulletBuilderLeaf>)
public:
    virtual BulletBuilderLeaf* NewBulletBuilder() { return New<BulletBuilderConcreteLeaf>(); }

protected:
    BulletBuilderLeaf* NewBuilder() override { return NewBulletBuilder(); }
};

/// The spells that a builder adds to each hook of a bullet. Content sets them.
class FBulletBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FBulletBuilderDefine, PlainObject)
public:
    FProcedureSourceData* emit = New<FProcedureSourceData>();
    FProcedureSourceData* enter = New<FProcedureSourceData>();
    FProcedureSourceData* penetrate = New<FProcedureSourceData>();
    FProcedureSourceData* exit = New<FProcedureSourceData>();
};

/// Creates builders that prepare bullets with the settings in `_bulletBuilder`.
class BulletBuilderSourceBranch : public BulletBuilderSourceBranchBase {
    ZORVAN_CLASS(BulletBuilderSourceBranch, BulletBuilderSourceBranchBase)
public:
    void DataLoaded() override;

private:
    FBulletBuilderDefine* _bulletBuilder = New<FBulletBuilderDefine>();
};

} // namespace Zorvan::Game
