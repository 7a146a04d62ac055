#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

class SkillBuilderSourceBranch;

/// Prepares an object that an emitter has just created: adds the builder's spells to the object's hooks, or gives the
/// object affixes.
class SkillBuilderLeaf : public SpellLeaf {
    ZORVAN_CLASS(SkillBuilderLeaf, SpellLeaf)
public:
    /// Prepares a new object. `component` is the object's root branch, and `probe` is the emitter's own context.
    virtual void Build(SkillBranch* component, FProbe* probe) {}
};

/// A component that holds a builder.
class SkillBuilderBranch : public Concrete<SpellBranch, SkillBuilderLeaf> {
    ZORVAN_CLASS(SkillBuilderBranch, Concrete<SpellBranch, SkillBuilderLeaf>)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) { GetLeaf()->Build(component, probe); }
    SkillBuilderLeaf* GetLeaf() const { return LeafAs<SkillBuilderLeaf>(); }
};

/// Base class for components that create builders. A builder prepares an object that an emitter has just created.
class SkillBuilderSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(SkillBuilderSourceBranch, SpellSourceBranch)
public:
    virtual void Build(SkillBranch* component, FProbe* probe) {}
    /// Creates a leaf that forwards Build to this source. Sources that override Build call this function in CreateSpell
    /// and return the leaf.
    SkillBuilderLeaf* CreateAgent(SkillLeaf* leaf, FProbe* probe);
};

/// Represents a source in an emitter's list of builders, and forwards Build to this source.
class SkillBuilderAgentLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(SkillBuilderAgentLeaf, SkillBuilderLeaf)
public:
    Ptr<SkillBuilderSourceBranch> builderSource;

    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
};

/// Base class for builders with a fixed number of hooks.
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
    /// Makes `hook`, which belongs to a new object, also play the spells of `added`. Does nothing if `hook` is null.
    static void Merge(FProcedure* hook, FProcedure* added) {
        if (hook) hook->AddProcedure(added);
    }
    void MakeHooks() {
        for (FProcedure*& hook : hooks) hook = NewProcedure();
    }

private:
    std::array<FProcedure*, Count> hooks{};
};

/// A subclass of the builder class `Base` that creates its own hooks.
template<class Base> class WithHooks : public Base {
protected:
    void SetUp() override {
        Base::SetUp();
        this->MakeHooks();
    }
};

/// Base class for components that create builders with `Count` hooks. `hookSources` contains the spells that content
/// has set for each hook, in the order of the builder's hooks. Subclasses create the builder in NewBuilder.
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
    /// Subclasses override this function to give a new builder its settings. Called after the builder is constructed
    /// and before its hooks are filled.
    virtual void Equip(L& builder, SkillLeaf* asking, FProbe* probe) {}
    std::array<FProcedureSourceData*, Count> hookSources;
};

} // namespace Zorvan::Game
