/*
 * Moves a fighter by timed pushes and decides which obstacles stop it. Init binds the owner and
 * sets the layer mask; StartMove then replaces a running push with a new routine that advances
 * once per frame.
 */
#include "earlier/characters/BattleCharacterMovement.h"

#include "earlier/characters/BattleCharacter.h"
#include "earlier/characters/BodyCollider.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(BattleCharacterMovement, HeroMovement, MonsterMovement, ServantMovement);

void BattleCharacterMovement::Init(BattleCharacter& owner) {
    _owner = &owner;
    EnableCollision(true);
}

void BattleCharacterMovement::EnableCollision(bool value) {
    if (_owner && _owner->bodyCollider) collider = _owner->bodyCollider->collider;
    SetLayerMask(1 << Layers::Block | 1 << Layers::Wall | (value ? 1 << Layers::Sprite : 0));
}

bool BattleCharacterMovement::IsCollisionEnabled() const { return (GetLayerMask() & 1 << Layers::Sprite) != 0; }

void BattleCharacterMovement::StartMove(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd) {
    StopMove();
    StartRoutine(moveCoroutine, MoveTowards(direction, speed, duration, onMoveEnd));
}

Routine BattleCharacterMovement::MoveTowards(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd) {
    // Time is counted in whole frames: at 0.1 seconds a frame, a push of 0.25 moves for three
    // frames. With a duration of 0, the event is raised without any movement.
    for (float elapsed = 0; elapsed < duration;) {
        Move2D(direction, speed);
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
    if (onMoveEnd) onMoveEnd->Invoke();
}

} // namespace Zorvan::Game::Earlier
