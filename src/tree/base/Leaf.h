#pragma once

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

/// Base class for the content of a probe. The content is the leaf on whose behalf a function is called.
class IProbeContent : public PlainObject {
    ZORVAN_CLASS(IProbeContent, PlainObject)
};

/// A plain object with a piece of behaviour or state. It belongs to a branch, which GetObject returns. Most features of
/// the game are subclasses of Leaf. Leaves are created with New.
class Leaf : public IProbeContent {
    ZORVAN_CLASS(Leaf, IProbeContent)
public:
    /// Called once, when the leaf has its object and its data. Overrides call the base first.
    virtual void Construct() { isConstructed = true; }
    /// Called at the start of each life of the object. Logs an error if the leaf was never constructed.
    virtual void Init(FProbe* probe = nullptr) {
        if (!isConstructed) [[unlikely]]
            ReportUnconstructed();
    }
    virtual void Clear(FProbe* probe = nullptr) {}
    virtual bool IsCleared() const { return false; }

    /// Returns the branch or chunk for which this leaf works.
    ObjectBase* GetObject() const { return thisObject; }
    /// Sets the branch or chunk for which this leaf works. If nothing owns the memory of the leaf yet (see New),
    /// `value` owns it from now on.
    void SetObject(ObjectBase* value) {
        thisObject = value;
        GiveTo(value);
    }
    /// Returns the leaf's object as a Branch, or null if the object is of another class.
    Branch* GetBranch() const;
    /// Returns the leaf's object as a SkillBranch, or null if the object is of another class.
    SkillBranch* GetSkillObject() const;
    /// Returns the chunk to which the leaf's object belongs, or null.
    Chunk* GetOwner() const;

    /// Gives `leaf` the same object as this leaf, and constructs it. Does nothing if `leaf` is null.
    void ConstructLeaf(Leaf* leaf);
    /// Creates a leaf that belongs to this leaf and has the same object, and constructs the new leaf.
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
