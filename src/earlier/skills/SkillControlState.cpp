#include "earlier/skills/SkillControlState.h"

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

void SkillControlState::SetQueue(ControlStateQueue* value) {
    ControlState::SetQueue(value);
    characterQueue = Cast<BattleCharacterControlStateQueue>(value);
}

} // namespace Zorvan::Game::Earlier
