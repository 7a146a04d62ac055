#pragma once

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

/// The base of what a probe can name as the one on whose behalf a call runs.
class IProbeContent : public PlainObject {
    ZORVAN_CLASS(IProbeContent, PlainObject)
};

/// A piece of behaviour or state that a branch owns: the unit that subclasses specialise. Leaves are made with New and
/// refer to their owner only through GetObject.
class Leaf : public IProbeContent {
    ZORVAN_CLASS(Leaf, IProbeContent)
public:
    /// Runs once, when the leaf has its object and its data. Overrides call the base first.
    virtual void Construct() { isConstructed = true; }
    /// Runs at the start of each life of the object. A leaf that was never constructed reports an error here.
    virtual void Init(FProbe* probe = nullptr) {
        if (!isConstructed) [[unlikely]]
            ReportUnconstructed();
    }
    virtual void Clear(FProbe* probe = nullptr) {}
    virtual bool IsCleared() const { return false; }

    /// Returns the branch or chunk whose leaf this is.
    ObjectBase* GetObject() const { return thisObject; }
    /// Sets the branch or chunk whose leaf this is. The first one also owns the leaf; see New.
    void SetObject(ObjectBase* value) {
        thisObject = value;
        GiveTo(value);
    }
    /// Returns the leaf's object, or null if that is no branch.
    Branch* GetBranch() const;
    /// Returns the leaf's object, or null if that is no skill branch.
    SkillBranch* GetSkillObject() const;
    /// Returns the chunk that the leaf's object belongs to.
    Chunk* GetOwner() const;

    /// Gives another leaf the object of this one and constructs it. Null is ignored.
    void ConstructLeaf(Leaf* leaf);
    /// Makes a leaf that belongs to this one, gives it the same object, and constructs it.
    template<class L, class... Arguments> L* NewLeaf(Arguments&&... arguments) {
        L* leaf = NewOwned<L>(this, std::forward<Arguments>(arguments)...);
        ConstructLeaf(leaf);
        return leaf;
    }

private:
    bool isConstructed = false;
    Ptr<ObjectBase> thisObject;

    void ReportUnconstructed();
};

} // namespace Zorvan::Game
