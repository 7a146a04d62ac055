#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

class PickupTrigger;

/// The base of chests and gates: something in a room that holds a pickup and the trigger that selects it.
class PickupBuilding : public Actor {
    ZORVAN_CLASS(PickupBuilding, Actor)
public:
    Ptr<Node> slot;       ///< Where the trigger is put.
    Ptr<Node> pickupSlot; ///< Where the pickup is shown.
    Ptr<PickupTrigger> pickupTrigger;

    /// Binds the building and the trigger to each other.
    virtual void Open(PickupTrigger& trigger);
    virtual void Disappear();
    /// The trigger calls these when the hero comes and goes.
    virtual void Active() {}
    virtual void Deactive() {}
    void Dead() { GetNode().Destroy(); }
};

} // namespace Zorvan::Game::Earlier
