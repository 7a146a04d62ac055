#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

class PickupTrigger;

/// The base of chests and gates: a building in a room that has a Pickup, and a trigger with which the hero selects it.
class PickupBuilding : public Actor {
    ZORVAN_CLASS(PickupBuilding, Actor)
public:
    Ptr<Node> slot;       ///< The trigger becomes a child of this node.
    Ptr<Node> pickupSlot; ///< The pickup is shown below this node.
    Ptr<PickupTrigger> pickupTrigger;

    /// Connects the building and its trigger.
    virtual void Open(PickupTrigger& trigger);
    virtual void Disappear();
    /// Called when the hero enters the trigger.
    virtual void Active() {}
    /// Called when the hero leaves the trigger.
    virtual void Deactive() {}
    void Dead() { GetNode().Destroy(); }
};

} // namespace Zorvan::Game::Earlier
