#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

class SkillBuilderSourceBranch;

/// Fits out what an emitter has just brought into the world: it lets the hooks of the new object also play the
/// builder's spells, or gives it affixes.
class SkillBuilderLeaf : public SpellLeaf {
    ZORVAN_CLASS(SkillBuilderLeaf, SpellLeaf)
public:
    /// Fits out a new object. The component is its root, and the probe is the emitter's own.
    virtual void Build(SkillBranch* component, FProbe* probe) {}
};

/// A builder on an object.
class SkillBuilderBranch : public Concrete<SpellBranch, SkillBuilderLeaf> {
    ZORVAN_CLASS(SkillBuilderBranch, Concrete<SpellBranch, SkillBuilderLeaf>)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) { GetLeaf()->Build(component, probe); }
    SkillBuilderLeaf* GetLeaf() const { return LeafAs<SkillBuilderLeaf>(); }
};

/// The base of the sources that make builders for leaves that ask.
class SkillBuilderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(SkillBuilderSourceBranch, SpellSourceBranch)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) {}
    /// Makes a leaf that only calls Build, for a source that builds by itself.
    SkillBuilderLeaf* CreateAgent(SkillLeaf* leaf, FProbe* probe);
};

/// Stands in an emitter's list for a source that builds by itself.
class SkillBuilderAgentLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(SkillBuilderAgentLeaf, SkillBuilderLeaf)
public:
    Ptr<SkillBuilderSourceBranch> builderSource;

    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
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
    /// Lets the hook of a new object also play what the builder's hook holds. The new object's hook may be null.
    static void Merge(FProcedure* hook, FProcedure* added) {
        if (hook) hook->AddProcedure(added);
    }
    void MakeHooks() {
        for (FProcedure*& hook : hooks) hook = NewProcedure();
    }

private:
    std::array<FProcedure*, Count> hooks{};
};

/// A builder like its base that makes its hooks itself.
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
        L* builder = HandTo(asking, NewBuilder());
        builder->Construct();
        Equip(*builder, asking, probe);
        for (std::size_t i = 0; i < Count; ++i) hookSources[i]->CreateAction(builder->GetHooks()[i], asking, probe);
        return builder;
    }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                 FProbe* probe) override {
        return DescribeFirstOf(hookSources, propertyName, className, probe);
    }

protected:
    HookBuilderSource() {
        for (FProcedureSourceData*& source : hookSources) source = New<FProcedureSourceData>();
    }
    virtual L* NewBuilder() = 0;
    /// Hands a new builder further data, after it was constructed and before its hooks are filled.
    virtual void Equip(L& builder, SkillLeaf* asking, FProbe* probe) {}
    std::array<FProcedureSourceData*, Count> hookSources;
};

} // namespace Zorvan::Game
