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
    /// The chunk that owns this component.
    virtual Chunk* GetOwner() const { return nullptr; }

    /// Makes this the object of a leaf and constructs the leaf. None is passed over.
    void ConstructLeaf(Leaf* leaf);
    /// Makes a leaf and does the same with it.
    template<class L, class... Arguments> L* NewLeaf(Arguments&&... arguments) {
        L* leaf = NewOwned<L>(this, std::forward<Arguments>(arguments)...);
        ConstructLeaf(leaf);
        return leaf;
    }
};

/// One aspect of a live object, on the chunk's node or on any node below it: it holds authored data and owns the leaves
/// that do the work. Edit runs once before any Construct; Construct runs once.
class Branch : public ObjectBase {
    ZORVAN_CLASS(Branch, ObjectBase)
public:
    virtual void Edit() {}
    virtual void Construct() {}
    virtual void Clear(FProbe* probe = nullptr) {}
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
    /// The template that this chunk was spawned from, or the chunk itself when it is one.
    virtual Chunk* GetObjectClass() const { return IsClass() ? const_cast<Chunk*>(this) : classObject.Get(); }
    virtual void SetObjectClass(Chunk* value) { classObject = value; }

    /// Runs DataLoaded, once for each object in the life of the game.
    void LoadData();
    bool IsClass() const { return !classObject; }
    void SetActive(bool value);
    /// True while the object is parked in the pool.
    virtual bool IsRuined() const { return false; }

    /// Subscribers hear when a subclass says that it is constructed.
    CallbackList<>& OnConstruct() { return constructedEvent; }

protected:
    /// The order that every chunk with a root keeps: the root first, then the other skill branches, which know their
    /// root by then, then all other branches.
    void ConstructBranches(SkillRootBranch* root);
    /// Skill branches only, in the order in which they were gathered.
    void InitBranches(FProbe* probe);
    void ResumeBranches(FProbe* probe);
    /// The other way round: skill branches come last.
    void ClearBranches(FProbe* probe);

private:
    Ptr<Chunk> classObject;
    std::vector<Ptr<SkillBranch>> skillBranchList;
    std::vector<Ptr<Branch>> functionBranchList;
    CallbackList<> constructedEvent;
};

/// Whether a spawned object is there and not parked. A plain test of a reference is also true for a parked one.
inline bool IsLive(const Chunk* chunk) { return chunk && !chunk->IsRuined(); }

} // namespace Zorvan::Game
