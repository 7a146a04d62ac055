/*
 * Holds what fighters and home characters share: the sprite model, the wall and trigger shapes,
 * and the side to look at. SetAimDirection stores that side in faceDirection, and
 * UpdateFaceDirection turns the node later, so changing the aim alone does not turn the sprite.
 */
#include "earlier/characters/Character.h"

#include "earlier/characters/BodyCollider.h"
#include "earlier/heroes/CharacterPlayerController.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Character, model, body, playerId);
ZORVAN_REGISTER(HomeCharacter);

void Character::OnCreate() {
    Pawn::OnCreate();
    model.GetComponents(*this);
    if ((bodyCollider = GetNode().GetBelow<BodyCollider>())) bodyCollider->Init(*this);
    if ((bodyTrigger = GetNode().GetBelow<BodyTrigger>())) bodyTrigger->Init(*this);
}

void Character::Init() { _player = CollectionExtention::Get(Game_Deprecate::GetPlayers(), playerId); }

CharacterPlayerController* Character::GetPlayerController() const {
    return Cast<CharacterPlayerController>(GetController());
}

void Character::SetAimDirection(Vec2 value) {
    // Only the sign matters for facing: (-0.6, 0.8) stores -0.6, and a following (0, 1) keeps that
    // left side.
    if (!NumberExtention::NearlyEqual(value.x, 0)) faceDirection = value.x;
    _aimDirection = value;
}

void Character::UpdateFaceDirection(Node* transform) {
    if (Node* turned = transform ? transform : body.Get()) turned->SetRotation(Facing(faceDirection < 0));
}

} // namespace Zorvan::Game::Earlier
