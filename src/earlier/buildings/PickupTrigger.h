#pragma once

#include "earlier/buildings/InteractiveTrigger.h"

namespace Zorvan::Game::Earlier {

class PickupBuilding;

/// The area in which the hero can select the pickup of a chest.
class PickupTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(PickupTrigger, InteractiveTrigger)
public:
    Ptr<Pickup> pickup; ///< Its own copy of the template.
    Ptr<PickupBuilding> building;

    void OnCreate() override;
    /// Makes its pickup of a template, below the given slot. With a null slot it keeps the pickup out of sight.
    virtual void InitPickup(Pickup& source, Node* slot);
    void SpawnPickup(Pickup& source, Node* slot);
    void SelectPickup();

protected:
    void SetInteractiveAction(CharacterPlayerController& controller) override;
    void UnsetInteractiveAction(CharacterPlayerController& controller) override;

private:
    Ptr<Pickup> _pickup; ///< The template of a trigger that content has placed itself.
    Ptr<Node> pickupSlot;
    Ptr<EffectHandler> _pickEffect;
};

} // namespace Zorvan::Game::Earlier
