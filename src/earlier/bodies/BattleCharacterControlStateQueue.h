#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ControlStateQueue.h"

namespace Zorvan::Game::Earlier {

class AnimationCasterControlState;
class ChargeCasterControlState;
class SequenceCasterControlState;

/// A fighter's action queue: the current actions, and the actions that wait for their turn. The members animateState,
/// sequenceState and chargeState are current actions, or null.
class BattleCharacterControlStateQueue : public ControlStateQueue {
    ZORVAN_CLASS(BattleCharacterControlStateQueue, ControlStateQueue)
public:
    Ptr<ProxySkill> proxy;
    Ptr<AnimationCasterControlState> animateState;
    Ptr<SequenceCasterControlState> sequenceState;
    Ptr<ChargeCasterControlState> chargeState;

    void Construct(ActorComponent& owner) override;
    void Clear() override;
};

} // namespace Zorvan::Game::Earlier
