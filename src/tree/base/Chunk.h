#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The common base of chunks and branches, the two kinds of components that a live object is made of.
class ObjectBase : public Component {
    ZORVAN_CLASS(ObjectBase, Component)
public:
    /// Returns the chunk that this component belongs to, or null while it belongs to none.
    virtual Chunk* GetOwner() const { return nullptr; }

    /// Makes this component the object of a leaf and constructs the leaf. Null is ignored.
    void ConstructLeaf(Leaf* leaf);
    /// Makes a leaf that belongs to this component, and constructs it.
    template<class L, class... Arguments> L* NewLeaf(Arguments&&... arguments) {
        L* leaf = NewOwned<L>(this, std::forward<Arguments>(arguments)...);
        ConstructLeaf(leaf);
        return leaf;
    }
};

/// One aspect of a live object, on the chunk's node or on any node below it: it holds authored data and owns the leaves
/// that do the work. Edit runs once before any branch is constructed, and Construct runs once.
class Branch : public ObjectBase {
    ZORVAN_CLASS(Branch, ObjectBase)
public:
    virtual void Edit() {}
    virtual void Construct() {}
    virtual void Clear(FProbe* probe = nullptr) {}
    /// Returns the leaf that this branch stands for, or null if it stands for none.
    virtual Leaf* GetRootLeaf() const { return nullptr; }
    virtual bool IsCleared() const { return false; }

    /// Edits and constructs a branch that stays on a template and is used there, once in the life of the game.
    void ConstructClass();
};

/// The top of a live object. It gathers the branches below its node when it is created and passes every step of the
/// object's life on to them. A chunk that was spawned remembers its template, which the game calls its class.
class Chunk : public ObjectBase {
    ZORVAN_CLASS(Chunk, ObjectBase)
public:
    void OnCreate() override { OnConstruction(); }

    /// Gathers and edits the branches. Kinds that are placed in a scene whole construct themselves at its end; spawned
    /// kinds are constructed by whoever spawns them.
    virtual void OnConstruction();
    virtual void Edit() {}
    virtual void Construct() {}
    virtual void DataLoaded() {}
    /// Ends the object: parks it for reuse, or destroys it.
    virtual void Ruin(FProbe* probe = nullptr) {}
    virtual SkillRootBranch* GetSkillRootBranch() const { return nullptr; }
    /// Returns the template that this chunk was spawned from, or the chunk itself if it is a template.
    virtual Chunk* GetObjectClass() const { return IsClass() ? const_cast<Chunk*>(this) : classObject.Get(); }
    virtual void SetObjectClass(Chunk* value) { classObject = value; }

    /// Runs DataLoaded, once for each object in the life of the game.
    void LoadData();
    /// Returns true for a template. A spawned chunk has another one as its class.
    bool IsClass() const { return !classObject; }
    void SetActive(bool value);
    /// Returns true while the object is parked in the pool.
    virtual bool IsRuined() const { return false; }

    /// Is raised by subclasses that tell when they are constructed.
    CallbackList<>& OnConstruct() { return constructedEvent; }

protected:
    /// Constructs the root first, then the other skill branches, which know their root by then, then all other
    /// branches.
    void ConstructBranches(SkillRootBranch* root);
    /// Initialises the skill branches in the order in which they were gathered; other branches have no such step.
    void InitBranches(FProbe* probe);
    /// Resumes the skill branches in the order in which they were gathered; other branches have no such step.
    void ResumeBranches(FProbe* probe);
    /// Clears all branches, the skill branches last.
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
