/*
 * Keeps characterQueue in step with the base class's queue, so users of the entry need no cast.
 */
#include "earlier/skills/SkillControlState.h"

#include "earlier/bodies/BattleCharacterControlStateQueue.h"

namespace Zorvan::Game::Earlier {

void SkillControlState::SetQueue(ControlStateQueue* value) {
    ControlState::SetQueue(value);
    characterQueue = Cast<BattleCharacterControlStateQueue>(value);
}

} // namespace Zorvan::Game::Earlier
