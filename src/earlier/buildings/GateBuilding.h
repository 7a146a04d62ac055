#pragma once

#include "earlier/buildings/PickupBuilding.h"

namespace Zorvan {
class Sprite;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class GateAppearAnimationEvent;

/// A gate, which stays hidden until the room generator opens it. Its pillars tell what lies behind it.
class GateBuilding : public PickupBuilding {
    ZORVAN_CLASS(GateBuilding, PickupBuilding)
public:
    void OnCreate() override;
    /// The trigger must be a GateTrigger. It becomes usable when the pillars have appeared.
    void Open(PickupTrigger& trigger) override;
    void FinishOpen();

private:
    Ptr<SpriteRenderer> _leftPillar, _leftBrazier, _rightPillar, _rightBrazier;
    Ptr<Sprite> _normalPillarSprite, _elitePillarSprite, _bossPillarSprite;
    Ptr<GateAppearAnimationEvent> _leftAppear, _rightAppear;
    Ptr<SpriteRenderer> _swirl, _shadow;

    void ShowStructure(bool isShown);
};

/// Sits beside the animator that lets a pillar appear, whose clip calls Show at its end.
class GateAppearAnimationEvent : public ActorComponent {
    ZORVAN_CLASS(GateAppearAnimationEvent, ActorComponent)
public:
    Ptr<GateBuilding> gate; ///< Only the left pillar has one, so that the gate is told once.

    void Show();
};

} // namespace Zorvan::Game::Earlier
