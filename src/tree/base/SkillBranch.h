#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class RoleBranch;

/// A branch of a gameplay object. It knows the root of its chunk, and through it the role that the object serves.
class SkillBranch : public Branch {
    ZORVAN_CLASS(SkillBranch, Branch)
public:
    virtual void Init(FProbe* probe = nullptr) {}
    /// Runs when a parked object comes back to life, before Init.
    virtual void Resume(FProbe* probe = nullptr) {}
    virtual SkillRootBranch* GetSkillRootObject() const;
    virtual void SetSkillRootObject(SkillRootBranch* value);
    virtual RoleBranch* GetRoleObject() const;
    virtual void SetRoleObject(RoleBranch* value) {}
    virtual RolePawn* GetRolePawn() const;
    virtual void SetRolePawn(RolePawn* value) {}
    /// Returns the seconds that have passed for this object in this frame; some objects run on a time of their own.
    virtual float GetDeltaTime() const;
    Chunk* GetOwner() const override;

    /// Returns the chunk that this branch belongs to, or null if that is no ability.
    Ability* GetAbility() const;
    /// Returns the root leaf, or null if that is no skill leaf.
    SkillLeaf* GetLeaf() const;

private:
    Ptr<SkillRootBranch> skillRootPointer;
};

/// The one branch of a chunk that answers for the whole object.
class SkillRootBranch : public SkillBranch {
    ZORVAN_CLASS(SkillRootBranch, SkillBranch)
public:
    SkillRootBranch* GetSkillRootObject() const override { return const_cast<SkillRootBranch*>(this); }
    void SetSkillRootObject(SkillRootBranch* value) override {}
    virtual void Refresh(FProbe* probe = nullptr) {}
    /// Returns the leaf that fills the texts which describe the object, or null if it has no such texts.
    virtual DescriptorLeaf* GetDescriptor(FProbe* probe) { return nullptr; }
};

inline SkillRootBranch* SkillBranch::GetSkillRootObject() const { return skillRootPointer; }

/// A root that hands the life of its object on to one leaf.
template<class L> class LeafRootBranch : public SkillRootBranch {
public:
    /// Makes this branch the object of its leaf. Who brings the leaf constructs it.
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
    /// Makes a leaf the one that this branch stands for.
    void EnrolLeaf(L* leaf) { rootLeaf = leaf; }

private:
    L* rootLeaf = nullptr;
};

/// The usual twin of a branch: the plain one stands for a leaf that somebody else made, this one brings its own, which
/// content may fill. Whatever the base, the leaf is enrolled in Edit, and constructed at the very end of Construct,
/// after the base has handed it its data. A subclass with data of its own hands it over before it calls this Construct.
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

/// A branch that stays on a template and makes leaves for other objects when they ask. Its data is loaded once.
class SkillSourceBranch : public SkillBranch {
    ZORVAN_CLASS(SkillSourceBranch, SkillBranch)
public:
    /// Runs DataLoaded, once in the life of the game.
    void LoadData();
    virtual void DataLoaded() {}
};

/// Gives a new leaf to the leaf that asked a source for it, together with that one's object. The asking leaf may be
/// null.
template<class L> L* HandTo(Leaf* asking, L* leaf) {
    leaf->GiveTo(asking);
    leaf->SetObject(asking ? asking->GetObject() : nullptr);
    return leaf;
}

/// Makes a leaf for the leaf that asked a source for one. Every source begins with it, be it a branch or an asset; then
/// it hands the new leaf its data, constructs it and fills its hooks.
template<class L, class... Arguments> L* NewFor(Leaf* asking, Arguments&&... arguments) {
    return HandTo(asking, NewOwned<L>(asking, std::forward<Arguments>(arguments)...));
}

} // namespace Zorvan::Game
