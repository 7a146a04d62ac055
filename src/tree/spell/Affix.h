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
    /// Is called when the item that the affix belongs to has been mounted.
    virtual void Mounted(FProbe* probe) {}
    /// Returns the name of the attribute that the affix modifies, or an empty text.
    virtual std::string GetSymbol() const { return {}; }
    virtual void SetSymbol(const std::string& value) {}
};

/// A branch that stands for one affix leaf. Its subclasses know the same leaf as a spell, a task, an affector and so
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
    /// Returns the leaf as the class that a subclass knows it to be.
    template<class L> L* LeafAs() const { return static_cast<L*>(affixPtr); }

private:
    AffixLeaf* affixPtr = nullptr;
};

/// The base of the assets that make affixes for leaves that ask.
class AffixSourceAsset : public DataAsset {
    ZORVAN_CLASS(AffixSourceAsset, DataAsset)
public:
    virtual void Affect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual void Defect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    /// Returns the affix for a leaf. Leaves of one item share one; any other leaf gets a new one.
    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};

/// The base of the branches that make affixes for leaves that ask.
class AffixSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(AffixSourceBranch, SkillSourceBranch)
public:
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void Attach(SkillLeaf* leaf, FProbe* probe) {}

    /// Returns the affix for a leaf. Leaves of one item share one; any other leaf gets a new one.
    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};
/// The base of the sources of affixes that the game's own kinds don't cover.
class EngineAffixSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(EngineAffixSourceBranch, AffixSourceBranch)
};

} // namespace Zorvan::Game
