#pragma once

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

/// What a probe can name as the one on whose behalf a call runs.
class IProbeContent : public PlainObject {
    ZORVAN_CLASS(IProbeContent, PlainObject)
};

/// A piece of behaviour or state that a branch owns: the unit that subclasses specialise. Leaves are made with New and
/// refer to their owner only through GetObject.
class Leaf : public IProbeContent {
    ZORVAN_CLASS(Leaf, IProbeContent)
public:
    /// Once, when the leaf has its object and its data. Overrides call the base first.
    virtual void Construct() { isConstructed = true; }
    /// At the start of each life. For a leaf that was never constructed it is an error.
    virtual void Init(FProbe* probe = nullptr) {
        if (!isConstructed) [[unlikely]]
            ReportUnconstructed();
    }
    virtual void Clear(FProbe* probe = nullptr) {}
    virtual bool IsCleared() const { return false; }

    /// The branch or chunk whose leaf this is.
    ObjectBase* GetObject() const { return thisObject; }
    /// The first one that it is given also owns it; see New.
    void SetObject(ObjectBase* value) {
        thisObject = value;
        GiveTo(value);
    }
    /// The same when it is a branch, or a skill branch; none otherwise.
    Branch* GetBranch() const;
    SkillBranch* GetSkillObject() const;
    /// The chunk that the owner belongs to.
    Chunk* GetOwner() const;

    /// Gives a leaf the object of this one and constructs it. None is passed over.
    void ConstructLeaf(Leaf* leaf);
    /// Makes a leaf that this one owns, and does the same with it.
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
