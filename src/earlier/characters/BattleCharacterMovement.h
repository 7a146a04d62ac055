#pragma once

#include "earlier/Forward.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

/// Walks a fighter, and pushes it when it is knocked back.
class BattleCharacterMovement : public KinematicMovement {
    ZORVAN_CLASS(BattleCharacterMovement, KinematicMovement)
public:
    void Init(BattleCharacter& owner);
    /// Without collision it passes through other characters. Blocks and walls always stop it.
    void EnableCollision(bool value);
    bool IsCollisionEnabled() const;

    /// Pushes it for so many seconds and then raises the event, which may be null and must belong to the same fighter.
    /// A push that is under way ends without telling so.
    void StartMove(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd);
    void StopMove() { StopRoutine(moveCoroutine); }

private:
    Ptr<BattleCharacter> _owner;
    RoutineHandle moveCoroutine;

    Routine MoveTowards(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd);
};

/// Is the movement that content names for a hero. It adds nothing to its base.
class HeroMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(HeroMovement, BattleCharacterMovement)
};

/// Is the movement that content names for a monster. It adds nothing to its base.
class MonsterMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(MonsterMovement, BattleCharacterMovement)
};

/// Is the movement that content can name for a servant. It adds nothing to its base.
class ServantMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(ServantMovement, BattleCharacterMovement)
};

} // namespace Zorvan::Game::Earlier
