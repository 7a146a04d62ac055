#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A leaf that belongs to a gameplay object: it can be ticked, and it makes the procedures of its own hooks.
class SkillLeaf : public Leaf {
    ZORVAN_CLASS(SkillLeaf, Leaf)
public:
    /// The owning branch calls it every frame with the time of its object.
    virtual void Update(float deltaTime, FProbe* probe) {}
    /// A new empty procedure. Leaves whose hooks need a richer kind return that.
    virtual FProcedure* NewProcedure();
};

} // namespace Zorvan::Game
