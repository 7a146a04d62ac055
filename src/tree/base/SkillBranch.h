#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class RoleBranch;

/// A branch of a gameplay object. It gives access to the object's root branch and to the role that the object belongs
/// to, such as the hero.
class SkillBranch : public Branch {
    ZORVAN_CLASS(SkillBranch, Branch)
public:
    virtual void Init(FProbe* probe = nullptr) {}
    /// Called before Init when an object is taken out of the pool for its next life.
    virtual void Resume(FProbe* probe = nullptr) {}
    virtual SkillRootBranch* GetSkillRootObject() const;
    virtual void SetSkillRootObject(SkillRootBranch* value);
    virtual RoleBranch* GetRoleObject() const;
    virtual void SetRoleObject(RoleBranch* value) {}
    virtual RolePawn* GetRolePawn() const;
    virtual void SetRolePawn(RolePawn* value) {}
    /// Returns the seconds since the last frame, as counted for this object. Some objects have their own clock.
    virtual float GetDeltaTime() const;
    Chunk* GetOwner() const override;

    /// Returns the chunk of this branch as an Ability, or null if the chunk is of another class.
    Ability* GetAbility() const;
    /// Returns the main leaf of this branch as a SkillLeaf, or null if the leaf is of another class.
    SkillLeaf* GetLeaf() const;

private:
    Ptr<SkillRootBranch> skillRootPointer;
};

/// The main branch of a chunk. Other code uses it to refer to the whole object.
class SkillRootBranch : public SkillBranch {
    ZORVAN_CLASS(SkillRootBranch, SkillBranch)
public:
    SkillRootBranch* GetSkillRootObject() const override { return const_cast<SkillRootBranch*>(this); }
    void SetSkillRootObject(SkillRootBranch* value) override {}
    virtual void Refresh(FProbe* probe = nullptr) {}
    /// Returns the leaf that fills in the object's description texts, or null if the object has no such texts.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }
};

inline SkillRootBranch* SkillBranch::GetSkillRootObject() const { return skillRootPointer; }

/// A root branch that forwards Init, Clear and Spawned to one leaf.
template<class L> class LeafRootBranch : public SkillRootBranch {
public:
    /// Makes this branch the object of the leaf, but does not construct the leaf. The code that has supplied the leaf
    /// must construct it.
    void Construct() override {
        SkillRootBranch::Construct();
        if (rootLeaf) rootLeaf->SetObject(this);
    }
    void Init(FProbe* probe = nullptr) override {
        if (rootLeaf) rootLeaf->Init(probe);
    }
    void Clear(FProbe* probe = nullptr) override {
        if (rootLeaf) rootLeaf->Clear(probe);
    }
    virtual void Spawned(FProbe* probe = nullptr) {
        if (rootLeaf) rootLeaf->Spawned(probe);
    }
    Leaf* GetRootLeaf() const override { return rootLeaf; }

    L* GetLeaf() const { return rootLeaf; }
    /// Sets the leaf to which this branch forwards its calls.
    void EnrolLeaf(L* leaf) { rootLeaf = leaf; }

private:
    L* rootLeaf = nullptr;
};

/// A subclass of the branch class `Base` that creates its own leaf. Construct lets `Base` pass its data to the leaf,
/// and then constructs the leaf. If a subclass has more data for the leaf, its own Construct passes this data first and
/// then calls Concrete::Construct.
///
///     class CooldownConcreteBranch : public Concrete<CooldownBranch, CooldownLeaf> {
///         ZORVAN_CLASS(CooldownConcreteBranch, Concrete<CooldownBranch, CooldownLeaf>)
///     };
template<class Base, class L> class Concrete : public Base {
public:
    void Edit() override {
        Base::Edit();
        leaf->SetObject(this);
        this->EnrolLeaf(leaf);
    }
    void Construct() override {
        Base::Construct();
        this->ConstructLeaf(leaf);
    }

protected:
    L* leaf = New<L>();
};

/// A branch that stays on a template and creates leaves for other objects. Its data is loaded once.
class SkillSourceBranch : public SkillBranch {
    ZORVAN_CLASS(SkillSourceBranch, SkillBranch)
public:
    /// Calls DataLoaded. Only the first call for each source has an effect.
    void LoadData();
    virtual void DataLoaded() {}
};

/// Makes `leaf` belong to `asking`, the leaf that requested it. Both leaves then have the same object. `asking` may be
/// null.
template<class L> L* HandTo(Leaf* asking, L* leaf) {
    leaf->GiveTo(asking);
    leaf->SetObject(asking ? asking->GetObject() : nullptr);
    return leaf;
}

/// Creates a leaf for `asking`, the leaf that requested it. Sources call this first. Then they pass data to the new
/// leaf, construct it and fill its hooks.
template<class L, class... Arguments> L* NewFor(Leaf* asking, Arguments&&... arguments) {
    return HandTo(asking, NewOwned<L>(asking, std::forward<Arguments>(arguments)...));
}

} // namespace Zorvan::Game
