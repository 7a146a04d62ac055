#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// A modifier that can be attached to an owner and detached again: an attribute's operand, a spell, the effect of a
/// rune.
class AffixLeaf : public SkillLeaf {
    ZORVAN_CLASS(AffixLeaf, SkillLeaf)
public:
    virtual void Attach(FProbe* probe) {}
    virtual void Detach(FProbe* probe) {}
    /// The item that the affix belongs to has been mounted.
    virtual void Mounted(FProbe* probe) {}
    /// The name of the slot that it modifies.
    virtual std::string GetSymbol() const { return {}; }
    virtual void SetSymbol(const std::string& value) {}
};

/// A branch that stands for one affix leaf. The classes below know the same leaf as a spell, a task, an affector and so
/// on: there is one pointer, and each class reads it as its own kind through GetLeaf.
class AffixBranch : public SkillBranch {
    ZORVAN_CLASS(AffixBranch, SkillBranch)
public:
    virtual void Attach(FProbe* probe);
    virtual void Detach(FProbe* probe);
    AffixLeaf* GetLeaf() const { return affixPtr; }
    /// Makes a leaf the one that this branch stands for.
    virtual void EnrolLeaf(AffixLeaf* leaf) { affixPtr = leaf; }

protected:
    template<class L> L* LeafAs() const { return static_cast<L*>(affixPtr); }

private:
    AffixLeaf* affixPtr = nullptr;
};

/// Makes affixes for leaves that ask, from data that an asset holds.
class AffixSourceAsset : public DataAsset {
    ZORVAN_CLASS(AffixSourceAsset, DataAsset)
public:
    virtual void Affect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual void Defect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    /// The affix for a leaf. Leaves of one item share one affix from each source; any other leaf gets a new one.
    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};

/// The same with data on a template's branch.
class AffixSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(AffixSourceBranch, SkillSourceBranch)
public:
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void Attach(SkillLeaf* leaf, FProbe* probe) {}

    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};

} // namespace Zorvan::Game
