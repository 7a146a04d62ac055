#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class ActorPoolLeaf;

/// Base class for the pool entry of an object or a sound that can be parked and reused.
class ActorPoolEntryBaseLeaf : public Leaf {
    ZORVAN_CLASS(ActorPoolEntryBaseLeaf, Leaf)
public:
    /// The position of parked objects, far out of sight.
    static constexpr Vec3 actorHideLocation = Vec3(0, -999999.875f, 0);

    ActorPoolLeaf* actorPoolLeaf = nullptr; ///< The pool in which this entry is parked. Null while the entry is in use.

    bool IsRuined() const { return actorPoolLeaf != nullptr; }

protected:
    /// Makes a node a child of the pool, moves it out of sight and deactivates it.
    static void Park(Node& node);
};

/// Makes an object reusable: the object is parked in the pool instead of being destroyed.
class ActorPoolEntryLeaf : public ActorPoolEntryBaseLeaf {
    ZORVAN_CLASS(ActorPoolEntryLeaf, ActorPoolEntryBaseLeaf)
public:
    /// Adds the object to the pool. From now on the object counts as parked.
    void Mark();
    /// Hides the object. Only then can the pool give it out again.
    void Ruin();
    void Resume();
    Chunk* GetActor() const { return GetOwner(); }
    bool IsHidden() const { return isHidden; }

private:
    bool isHidden = true; ///< False from Mark to Ruin, while the object finishes its life.
};

/// Makes the chunk on this node reusable: the chunk is parked in the pool instead of being destroyed.
class ActorPoolEntry : public Branch {
    ZORVAN_CLASS(ActorPoolEntry, Branch)
public:
    ActorPoolEntry();
    Chunk* GetOwner() const override;
    ActorPoolEntryLeaf* GetLeaf() const { return actorPoolEntryLeaf; }

private:
    ActorPoolEntryLeaf* actorPoolEntryLeaf;
};

} // namespace Zorvan::Game
