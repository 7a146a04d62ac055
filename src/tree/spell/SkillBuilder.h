#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

class BuffLeaf;
class BulletLeaf;
class SkillBuilderSourceBranch;

/// Fits out what an emitter has just brought into the world: it lets the hooks of the new object also play the
/// builder's spells, or gives it affixes.
class SkillBuilderLeaf : public SpellLeaf {
    ZORVAN_CLASS(SkillBuilderLeaf, SpellLeaf)
public:
    /// The component is the root of the new object, the probe the emitter's own.
    virtual void Build(SkillBranch* component, FProbe* probe) {}
};

class SkillBuilderBranch : public Concrete<SpellBranch, SkillBuilderLeaf> {
    ZORVAN_CLASS(SkillBuilderBranch, Concrete<SpellBranch, SkillBuilderLeaf>)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) { GetLeaf()->Build(component, probe); }
    SkillBuilderLeaf* GetLeaf() const { return LeafAs<SkillBuilderLeaf>(); }
};

/// Makes a builder for each leaf that asks.
class SkillBuilderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(SkillBuilderSourceBranch, SpellSourceBranch)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) {}
    /// For a source that builds by itself: a leaf that only passes the call on.
    SkillBuilderLeaf* CreateAgent(SkillLeaf* leaf, FProbe* probe);
};

class SkillBuilderAgentLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(SkillBuilderAgentLeaf, SkillBuilderLeaf)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
    SkillBuilderSourceBranch* GetBuilderSource() const { return builderSource; }
    void SetBuilderSource(SkillBuilderSourceBranch* value) { builderSource = value; }

private:
    Ptr<SkillBuilderSourceBranch> builderSource;
};

/// A builder with a fixed set of hooks. It constructs, initialises and describes them in their order.
template<std::size_t Count> class HookBuilderLeaf : public SkillBuilderLeaf, public IPropertyDescribable {
public:
    void Construct() override {
        SkillBuilderLeaf::Construct();
        for (FProcedure* hook : hooks) ConstructProcedure(hook);
    }
    void Init(FProbe* probe = nullptr) override {
        SkillBuilderLeaf::Init(probe);
        for (FProcedure* hook : hooks) InitProcedure(hook, probe);
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeFirstOf(hooks, propertyName, className, probe);
    }
    const std::array<FProcedure*, Count>& GetHooks() const { return hooks; }

protected:
    void MakeHooks() {
        for (FProcedure*& hook : hooks) hook = NewProcedure();
    }

private:
    std::array<FProcedure*, Count> hooks{};
};

/// The twin that makes its hooks itself.
template<class Base> class WithHooks : public Base {
protected:
    void SetUp() override {
        Base::SetUp();
        this->MakeHooks();
    }
};

/// Content for a builder's hooks: one procedure source for each, in the builder's order. A subclass says which builder
/// it makes.
template<std::size_t Count, class L> class HookBuilderSource : public SkillBuilderSourceBranch,
                                                               public IPropertyDescribable {
public:
    void DataLoaded() override {
        SkillBuilderSourceBranch::DataLoaded();
        for (FProcedureSourceData* source : hookSources) source->LoadData();
    }
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe* probe) override {
        L* builder = NewBuilder();
        builder->SetObject(asking ? asking->GetObject() : nullptr);
        builder->Construct();
        Equip(*builder, asking, probe);
        for (std::size_t i = 0; i < Count; ++i) hookSources[i]->CreateAction(builder->GetHooks()[i], asking, probe);
        return builder;
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeFirstOf(hookSources, propertyName, className, probe);
    }
    const std::array<FProcedureSourceData*, Count>& GetHookSources() const { return hookSources; }

protected:
    HookBuilderSource() {
        for (FProcedureSourceData*& source : hookSources) source = New<FProcedureSourceData>();
    }
    virtual L* NewBuilder() = 0;
    /// Between the construction of a builder and the filling of its hooks.
    virtual void Equip(L& builder, SkillLeaf* asking, FProbe* probe) {}
    std::array<FProcedureSourceData*, Count> hookSources;
};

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
class AffectBuilderConcreteLeaf : public WithHooks<AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderConcreteLeaf, WithHooks<AffectBuilderLeaf>)
};

/// Gives a buff affixes, and adds to what it does when it affects, stacks, is full, is refreshed, is reduced and ends.
class BuffBuilderLeaf : public HookBuilderLeaf<6> {
    ZORVAN_CLASS(BuffBuilderLeaf, HookBuilderLeaf<6>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    void AddAffix(AffixLeaf* affix) { affixList.push_back(affix); }
    const std::vector<AffixLeaf*>& GetAffixes() const { return affixList; }
    FProcedure* OnAffect() const { return GetHooks()[0]; }
    FProcedure* OnStack() const { return GetHooks()[1]; }
    FProcedure* OnSuffice() const { return GetHooks()[2]; }
    FProcedure* OnRefresh() const { return GetHooks()[3]; }
    FProcedure* OnReduce() const { return GetHooks()[4]; }
    FProcedure* OnDefect() const { return GetHooks()[5]; }

private:
    std::vector<AffixLeaf*> affixList;
};
class BuffBuilderConcreteLeaf : public WithHooks<BuffBuilderLeaf> {
    ZORVAN_CLASS(BuffBuilderConcreteLeaf, WithHooks<BuffBuilderLeaf>)
};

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
class BulletBuilderConcreteLeaf : public WithHooks<BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderConcreteLeaf, WithHooks<BulletBuilderLeaf>)
};

// The branches and sources of the three kinds. Content names a source's hooks in one record.

class AffectBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AffectBuilderBranch, SkillBuilderBranch)
};
class BuffBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(BuffBuilderBranch, SkillBuilderBranch)
};
class BulletBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(BulletBuilderBranch, SkillBuilderBranch)
};
class AttachBuilderBranch : public SkillBuilderBranch {
    ZORVAN_CLASS(AttachBuilderBranch, SkillBuilderBranch)
private:
    Ptr<SkillBranch> component;
};

class AffectBuilderSourceBranchBase : public HookBuilderSource<4, AffectBuilderLeaf> {
    ZORVAN_CLASS(AffectBuilderSourceBranchBase, HookBuilderSource<4, AffectBuilderLeaf>)
public:
    virtual AffectBuilderLeaf* NewAffectBuilder() { return New<AffectBuilderConcreteLeaf>(); }

protected:
    AffectBuilderLeaf* NewBuilder() override { return NewAffectBuilder(); }
};
class BuffBuilderSourceBranchBase : public HookBuilderSource<6, BuffBuilderLeaf> {
    ZORVAN_CLASS(BuffBuilderSourceBranchBase, HookBuilderSource<6, BuffBuilderLeaf>)
public:
    void DataLoaded() override;
    virtual BuffBuilderLeaf* NewBuffBuilder() { return New<BuffBuilderConcreteLeaf>(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    const std::vector<Ptr<AffixSourceBranch>>& GetAffixes() const { return affixSourceList; }

protected:
    std::vector<Ptr<AffixSourceBranch>> affixSourceList;
    BuffBuilderLeaf* NewBuilder() override { return NewBuffBuilder(); }
    void Equip(BuffBuilderLeaf& builder, SkillLeaf* asking, FProbe* probe) override;
};
class BulletBuilderSourceBranchBase : public HookBuilderSource<4, BulletBuilderLeaf> {
    ZORVAN_CLASS(BulletBuilderSourceBranchBase, HookBuilderSource<4, BulletBuilderLeaf>)
public:
    virtual BulletBuilderLeaf* NewBulletBuilder() { return New<BulletBuilderConcreteLeaf>(); }

protected:
    BulletBuilderLeaf* NewBuilder() override { return NewBulletBuilder(); }
};

class FAffectBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FAffectBuilderDefine, PlainObject)
public:
    FProcedureSourceData* start = New<FProcedureSourceData>();
    FProcedureSourceData* tick = New<FProcedureSourceData>();
    FProcedureSourceData* finish = New<FProcedureSourceData>();
    FProcedureSourceData* stop = New<FProcedureSourceData>();
};
class AffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(AffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    FAffectBuilderDefine* GetAffectBuilderDefine() const { return affectBuilder; }

private:
    FAffectBuilderDefine* affectBuilder = New<FAffectBuilderDefine>();
};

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
class BuffBuilderSourceBranch : public BuffBuilderSourceBranchBase {
    ZORVAN_CLASS(BuffBuilderSourceBranch, BuffBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    FBuffBuilderDefine* GetBuffBuilderDefine() const { return buffBuilder; }

private:
    FBuffBuilderDefine* buffBuilder = New<FBuffBuilderDefine>();
};

class FBulletBuilderDefine : public PlainObject {
    ZORVAN_CLASS(FBulletBuilderDefine, PlainObject)
public:
    FProcedureSourceData* emit = New<FProcedureSourceData>();
    FProcedureSourceData* enter = New<FProcedureSourceData>();
    FProcedureSourceData* penetrate = New<FProcedureSourceData>();
    FProcedureSourceData* exit = New<FProcedureSourceData>();
};
class BulletBuilderSourceBranch : public BulletBuilderSourceBranchBase {
    ZORVAN_CLASS(BulletBuilderSourceBranch, BulletBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    FBulletBuilderDefine* GetBulletBuilder() const { return bulletBuilder; }

private:
    FBulletBuilderDefine* bulletBuilder = New<FBulletBuilderDefine>();
};

} // namespace Zorvan::Game
