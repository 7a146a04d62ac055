#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// A modifier that can be attached to an object and detached again. Examples are a bonus to an attribute, a spell and
/// the effect of a rune.
class AffixLeaf : public SkillLeaf {
    ZORVAN_CLASS(AffixLeaf, SkillLeaf)
public:
    virtual void Attach(FProbe* probe) {}
    virtual void Detach(FProbe* probe) {}
    /// Called when the item to which the affix belongs has been mounted.
    virtual void Mounted(FProbe* probe) {}
    /// Returns the symbol of the attribute that the affix modifies, or an empty text.
    virtual std::string GetSymbol() const { return {}; }
    virtual void SetSymbol(const std::string& value) {}
};

/// A component that holds one affix leaf. Spells, tasks and affectors are affixes, too, so the components that hold
/// them derive from this class.
class AffixBranch : public SkillBranch {
    ZORVAN_CLASS(AffixBranch, SkillBranch)
public:
    virtual void Attach(FProbe* probe);
    virtual void Detach(FProbe* probe);
    AffixLeaf* GetLeaf() const { return affixPtr; }
    /// Sets the leaf that this component holds.
    virtual void EnrolLeaf(AffixLeaf* leaf) { affixPtr = leaf; }

protected:
    /// Returns the leaf as an L, without a check of its type. Subclasses pass their own leaf class as L.
    template<class L> L* LeafAs() const { return static_cast<L*>(affixPtr); }

private:
    AffixLeaf* affixPtr = nullptr;
};

/// Base class for files from which affixes are created.
class AffixSourceAsset : public DataAsset {
    ZORVAN_CLASS(AffixSourceAsset, DataAsset)
public:
    virtual void Affect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual void Defect(SkillBranch* component, FProbe* probe = nullptr) {}
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    /// Returns the affix for `leaf`. All leaves of one item share one affix. For a leaf that belongs to no item, each
    /// call creates a new affix.
    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};

/// Base class for components that create affixes for other leaves.
class AffixSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(AffixSourceBranch, SkillSourceBranch)
public:
    virtual AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual void Attach(SkillLeaf* leaf, FProbe* probe) {}

    /// Returns the affix for `leaf`. All leaves of one item share one affix. For a leaf that belongs to no item, each
    /// call creates a new affix.
    AffixLeaf* GetAffix(SkillLeaf* leaf, FProbe* probe);
    template<class T> T* GetAffix(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetAffix(leaf, probe)); }
};
/// Base class for affix sources that need none of the more specific base classes.
class EngineAffixSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(EngineAffixSourceBranch, AffixSourceBranch)
};

} // namespace Zorvan::Game
