#pragma once

#include "earlier/buildings/InteractiveTrigger.h"

namespace Zorvan::Game::Earlier {

class PickupBuilding;

/// The area in which the hero can select the pickup of a chest.
class PickupTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(PickupTrigger, InteractiveTrigger)
public:
    Ptr<Pickup> pickup; ///< A copy of the template that was passed to InitPickup.
    Ptr<PickupBuilding> building;

    void OnCreate() override;
    /// Creates the pickup from a template, below the given slot. If the slot is null, the pickup stays hidden.
    virtual void InitPickup(Pickup& source, Node* slot);
    void SpawnPickup(Pickup& source, Node* slot);
    void SelectPickup();

protected:
    void SetInteractiveAction(CharacterPlayerController& controller) override;
    void UnsetInteractiveAction(CharacterPlayerController& controller) override;

private:
    Ptr<Pickup> _pickup; ///< The template of the pickup, if content has placed the trigger in a room. Otherwise null.
    Ptr<Node> pickupSlot;
    Ptr<EffectHandler> _pickEffect;
};

} // namespace Zorvan::Game::Earlier
