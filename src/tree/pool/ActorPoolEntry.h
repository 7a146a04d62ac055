#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class ActorPoolLeaf;

/// The place of something that can be parked, be it an object or a sound.
class ActorPoolEntryBaseLeaf : public Leaf {
    ZORVAN_CLASS(ActorPoolEntryBaseLeaf, Leaf)
public:
    /// The place where parked objects wait, far out of sight.
    static constexpr Vec3 actorHideLocation = Vec3(0, -999999.875f, 0);

    ActorPoolLeaf* actorPoolLeaf = nullptr; ///< The pool that holds it while it is parked, or null.

    bool IsRuined() const { return actorPoolLeaf != nullptr; }

protected:
    /// Moves a node out of sight, under the pool.
    static void Park(Node& node);
};

/// Makes its owner reusable.
class ActorPoolEntryLeaf : public ActorPoolEntryBaseLeaf {
    ZORVAN_CLASS(ActorPoolEntryLeaf, ActorPoolEntryBaseLeaf)
public:
    /// Enters the owner into the pool. It counts as parked from now on.
    void Mark();
    /// Hides the owner. Only then does the pool hand it out again.
    void Ruin();
    void Resume();
    Chunk* GetActor() const { return GetOwner(); }
    bool IsHidden() const { return isHidden; }

private:
    bool isHidden = false;
};

/// The component that makes a chunk reusable.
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
