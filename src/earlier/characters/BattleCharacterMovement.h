#pragma once

#include "earlier/Forward.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

/// Moves a fighter when it walks, and when it is knocked back.
class BattleCharacterMovement : public KinematicMovement {
    ZORVAN_CLASS(BattleCharacterMovement, KinematicMovement)
public:
    void Init(BattleCharacter& owner);
    /// If value is false, the fighter passes through other characters. Blocks and walls stop the fighter in any case.
    void EnableCollision(bool value);
    bool IsCollisionEnabled() const;

    /// Pushes the fighter for `duration` seconds. Then raises onMoveEnd, unless it is null. The event must belong to
    /// this fighter. If an earlier push is still running, that push ends at once without raising its event.
    void StartMove(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd);
    void StopMove() { StopRoutine(moveCoroutine); }

private:
    Ptr<BattleCharacter> _owner;
    RoutineHandle moveCoroutine;

    Routine MoveTowards(Vec2 direction, float speed, float duration, VoidEvent* onMoveEnd);
};

/// The movement of a hero. It adds nothing to BattleCharacterMovement, but content uses this class name.
class HeroMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(HeroMovement, BattleCharacterMovement)
};

/// The movement of a monster. It adds nothing to BattleCharacterMovement, but content uses this class name.
class MonsterMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(MonsterMovement, BattleCharacterMovement)
};

/// The movement of a servant. It adds nothing to BattleCharacterMovement, but content can use this class name.
class ServantMovement : public BattleCharacterMovement {
    ZORVAN_CLASS(ServantMovement, BattleCharacterMovement)
};

} // namespace Zorvan::Game::Earlier
