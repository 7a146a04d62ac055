/*
 * Looks up the owner's ProxySkill on construction, and on Clear also drops the three pointers to
 * current actions, but keeps proxy.
 */
#include "earlier/bodies/BattleCharacterControlStateQueue.h"

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

void BattleCharacterControlStateQueue::Construct(ActorComponent& owner) {
    ControlStateQueue::Construct(owner);
    proxy = owner.As<ProxySkill>();
}

void BattleCharacterControlStateQueue::Clear() {
    ControlStateQueue::Clear();
    animateState = nullptr;
    sequenceState = nullptr;
    chargeState = nullptr;
}

} // namespace Zorvan::Game::Earlier
