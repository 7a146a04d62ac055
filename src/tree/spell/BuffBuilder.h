#pragma once

#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Prepares a new buff: gives it affixes and adds spells to its hooks.
class BuffBuilderLeaf : public HookBuilderLeaf<6> {
    ZORVAN_CLASS(BuffBuilderLeaf, HookBuilderLeaf<6>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    void AddAffix(AffixLeaf* affix) { affixList.push_back(affix); }
    FProcedure* OnAffect() const { return GetHooks()[0]; }
    FProcedure* OnStack() const { return GetHooks()[1]; }
    FProcedure* OnSuffice() const { return GetHooks()[2]; }
    FProcedure* OnRefresh() const { return GetHooks()[3]; }
    FProcedure* OnReduce() const { return GetHooks()[4]; }
    FProcedure* OnDefect() const { return GetHooks()[5]; }

private:
    std::vector<Ptr<AffixLeaf>> affixList;
};
/// A BuffBuilderLeaf that creates its own hooks.
class BuffBuilderConcreteLeaf : public WithHooks<BuffBuilderLeaf> {
    ZORVAN_CLASS(BuffBuilderConcreteLeaf, WithHooks<BuffBuilderLeaf>)
};

/// Base class for components that hold a BuffBuilderLeaf.
class BuffBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(BuffBuilderBranch, SkillBuilderBranch)
};

/// Creates builders that prepare buffs. A subclass fills hookSources from its own record before it calls DataLoaded of
/// this class.
class BuffBuilderSourceBranchBase : public HookBuilderSource<6, BuffBuilderLeaf> {
    ZORVAN_CLASS(BuffBuilderSourceBranchBase, HookBuilderSource<6, BuffBuilderLeaf>)
public:
    void DataLoaded() override;
    virtual BuffBuilderLeaf* NewBuffBuilder() { return New<BuffBuilderConcreteLeaf>(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    std::vector<Ptr<AffixSourceBranch>> affixSourceList;
    BuffBuilderLeaf* NewBuilder() override { return NewBuffBuilder(); }
    void Equip(BuffBuilderLeaf& builder, SkillLeaf* asking, FProbe* probe) override;
};

/// The affixes that a builder gives to a buff, and the spells that the builder adds to the buff's hooks. Content sets
/// them.
class FBuffBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FBuffBuilderDefine, PlainObject)
public:
    std::vector<Ptr<AffixSourceBranch>> affixes;
    FProcedureSourceData* affect = New<FProcedureSourceData>();
    FProcedureSourceData* stack = New<FProcedureSourceData>();
    FProcedureSourceData* suffice = New<FProcedureSourceData>();
    FProcedureSourceData* refresh = New<FProcedureSourceData>();
    FProcedureSourceData* reduce = New<FProcedureSourceData>();
    FProcedureSourceData* defect = New<FProcedureSourceData>();
};

/// Creates builders that prepare buffs with the settings in `buffBuilder`.
class BuffBuilderSourceBranch : public BuffBuilderSourceBranchBase {
    ZORVAN_CLASS(BuffBuilderSourceBranch, BuffBuilderSourceBranchBase)
public:
    void DataLoaded() override;

private:
    FBuffBuilderDefine* buffBuilder = New<FBuffBuilderDefine>();
};

} // namespace Zorvan::Game
