#pragma once

#include "earlier/buildings/PickupBuilding.h"

namespace Zorvan {
class Sprite;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class GateAppearAnimationEvent;

/// A gate of a room. It stays hidden until the room generator opens it. Its pillars show what kind of room lies behind
/// it.
class GateBuilding : public PickupBuilding {
    ZORVAN_CLASS(GateBuilding, PickupBuilding)
public:
    void OnCreate() override;
    /// Shows the gate. The trigger must be a GateTrigger, and can be used as soon as the pillars have appeared.
    void Open(PickupTrigger& trigger) override;
    void FinishOpen();

private:
    Ptr<SpriteRenderer> _leftPillar, _leftBrazier, _rightPillar, _rightBrazier;
    Ptr<Sprite> _normalPillarSprite, _elitePillarSprite, _bossPillarSprite;
    Ptr<GateAppearAnimationEvent> _leftAppear, _rightAppear;
    Ptr<SpriteRenderer> _swirl, _shadow;

    void ShowStructure(bool isShown);
};

/// Receives an event at the end of the clip that makes a pillar of a gate appear. This component lies on the same node
/// as the animator.
class GateAppearAnimationEvent : public ActorComponent {
    ZORVAN_CLASS(GateAppearAnimationEvent, ActorComponent)
public:
    /// The gate to notify when the pillar has appeared. Null for the right pillar, since one notification is enough.
    Ptr<GateBuilding> gate;

    void Show();
};

} // namespace Zorvan::Game::Earlier
