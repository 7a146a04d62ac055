#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Base class of chunks and branches, the two kinds of components that a live object is made of.
class ObjectBase : public Component {
    ZORVAN_CLASS(ObjectBase, Component)
public:
    /// Returns the chunk that this component belongs to, or null while it belongs to none.
    virtual Chunk* GetOwner() const { return nullptr; }

    /// Makes this component the leaf's object and constructs the leaf. Does nothing if `leaf` is null.
    void ConstructLeaf(Leaf* leaf);
    /// Creates a leaf that belongs to this component, and calls the leaf's Construct.
    template<class L, class... Arguments> L* NewLeaf(Arguments&&... arguments) {
        L* leaf = NewOwned<L>(this, std::forward<Arguments>(arguments)...);
        ConstructLeaf(leaf);
        return leaf;
    }
};

/// A component for one part of a live object, on the chunk's node or one of its descendants. It holds data from the
/// content files and owns the leaves that do the work. Edit and Construct run once in the life of a branch. Edit runs
/// on all branches of an object before Construct runs on any of them.
class Branch : public ObjectBase {
    ZORVAN_CLASS(Branch, ObjectBase)
public:
    virtual void Edit() {}
    virtual void Construct() {}
    virtual void Clear(FProbe* probe = nullptr) {}
    /// Returns the main leaf of this branch, or null if there is none.
    virtual Leaf* GetRootLeaf() const { return nullptr; }
    virtual bool IsCleared() const { return false; }

    /// Runs Edit and Construct on a branch of a template, for templates that are used without being copied. Only the
    /// first call has an effect. No code calls this function.
    void ConstructClass();
};

/// The top component of a live object. When the chunk is created, it finds the branches on its node and the node's
/// descendants. It forwards every step of the object's life to these branches. A spawned chunk stores its template. The
/// code calls this template the chunk's class.
class Chunk : public ObjectBase {
    ZORVAN_CLASS(Chunk, ObjectBase)
public:
    void OnCreate() override { OnConstruction(); }

    /// Finds the branches of this object and calls Edit on them. Subclasses for objects that are placed in a scene by
    /// hand also construct the object here. Spawned objects are constructed by the code that spawns them.
    virtual void OnConstruction();
    virtual void Edit() {}
    virtual void Construct() {}
    virtual void DataLoaded() {}
    /// Ends a spawned object: parks it in the pool for reuse, or destroys it. Other objects ignore the call.
    virtual void Ruin(FProbe* probe = nullptr) {}
    virtual SkillRootBranch* GetSkillRootBranch() const { return nullptr; }
    /// Returns the template that this chunk was spawned from, or the chunk itself if it is a template.
    virtual Chunk* GetObjectClass() const { return IsClass() ? const_cast<Chunk*>(this) : classObject.Get(); }
    virtual void SetObjectClass(Chunk* value) { classObject = value; }

    /// Calls DataLoaded. Only the first call for each object has an effect.
    void LoadData();
    /// Returns true if this chunk is a template, and false if it was spawned from one.
    bool IsClass() const { return !classObject; }
    void SetActive(bool value);
    /// Returns true while the object is parked in the pool.
    virtual bool IsRuined() const { return false; }

    /// Returns the callbacks that are called when the chunk has been constructed. Only some subclasses call them.
    CallbackList<>& OnConstruct() { return constructedEvent; }

protected:
    /// Constructs the root branch first, then the other skill branches, and last all remaining branches. The skill
    /// branches can use the root in their Construct.
    void ConstructBranches(SkillRootBranch* root);
    /// Calls Init on the skill branches, in the order in which they were found. Other branches have no Init.
    void InitBranches(FProbe* probe);
    /// Calls Resume on the skill branches, in the order in which they were found. Other branches have no Resume.
    void ResumeBranches(FProbe* probe);
    /// Calls Clear on all branches. The skill branches come last.
    void ClearBranches(FProbe* probe);

private:
    Ptr<Chunk> classObject;
    std::vector<Ptr<SkillBranch>> skillBranchList;
    std::vector<Ptr<Branch>> functionBranchList;
    CallbackList<> constructedEvent;
};

/// Returns true if a spawned object exists and is not parked. Testing the pointer alone is not enough, since a parked
/// object still exists.
inline bool IsLive(const Chunk* chunk) { return chunk && !chunk->IsRuined(); }

} // namespace Zorvan::Game
