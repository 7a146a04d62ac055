/*
 * Shows a gate in two steps. Open activates the two appearing pillars and chooses the look of the
 * gate from the type of the room behind it. When the clip of the left pillar ends, its event calls
 * Show, and FinishOpen then reveals the lasting parts and the trigger.
 */
#include "earlier/buildings/GateBuilding.h"

#include "earlier/buildings/GateTrigger.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GateBuilding) {
    ZORVAN_REQUIRED(_leftAppear);
    ZORVAN_OPTIONAL(_leftPillar, _leftBrazier, _rightPillar, _rightBrazier, _normalPillarSprite, _elitePillarSprite,
                    _bossPillarSprite, _rightAppear, _swirl, _shadow);
}
ZORVAN_DESCRIBE(GateAppearAnimationEvent) { ZORVAN_METHODS(Show); }

namespace {

// Null parts are skipped, so a gate may lack optional parts. The whole node is switched, including
// whatever else lies on it.
void ShowGateParts(std::initializer_list<const Component*> parts, bool isShown) {
    for (const Component* part : parts)
        if (part) part->GetNode().SetActive(isShown);
}

} // namespace

void GateBuilding::OnCreate() {
    ShowStructure(false);
    ShowGateParts({_leftAppear, _rightAppear}, false);
    // Show does nothing without this link, so FinishOpen would not be called at the end of the
    // clip.
    if (_leftAppear) _leftAppear->gate = this;
}

void GateBuilding::Open(PickupTrigger& trigger) {
    ZORVAN_ASSERT(trigger.As<GateTrigger>());
    PickupBuilding::Open(trigger);
    ShowGateParts({_leftAppear, _rightAppear}, true);

    // The trigger must already know its stage and room, since the type is looked up from them.
    const RoomType behind = trigger.As<GateTrigger>()->GetRoomType();
    Sprite* sprite = _normalPillarSprite;
    if (behind == RoomType::normal || behind == RoomType::elite || behind == RoomType::enter)
        sprite = _elitePillarSprite;
    // Checked last, so a boss room gets the boss sprite whatever was chosen above. A room of type
    // `elite` gets _elitePillarSprite and keeps its braziers, while a boss room hides them.
    if (IsBossRoomType(behind)) sprite = _bossPillarSprite;
    // If the chosen sprite is null, the pillars keep the one they have.
    for (SpriteRenderer* pillar : {_leftPillar, _rightPillar})
        if (pillar && sprite) pillar->sprite = sprite;
    ShowGateParts({_leftBrazier, _rightBrazier}, !IsBossRoomType(behind));
}

void GateBuilding::FinishOpen() {
    ShowStructure(true);
    ShowGateParts({pickupTrigger}, true);
}

void GateBuilding::ShowStructure(bool isShown) { ShowGateParts({_leftPillar, _rightPillar, _swirl, _shadow}, isShown); }

void GateAppearAnimationEvent::Show() {
    if (gate) gate->FinishOpen();
}

} // namespace Zorvan::Game::Earlier
