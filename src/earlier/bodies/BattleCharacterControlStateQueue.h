#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ControlStateQueue.h"

namespace Zorvan::Game::Earlier {

class AnimationCasterControlState;
class ChargeCasterControlState;
class SequenceCasterControlState;

/// What a fighter does and waits to do. The states of its casters enter themselves here while they run, so that the
/// calls of the attack clip find the caster that they are meant for.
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
