#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

using CharacterEvent = Event<BattleCharacter*>;

/// An area that reports when the hero enters and leaves it.
class CharacterTrigger : public Actor {
    ZORVAN_CLASS(CharacterTrigger, Actor)
public:
    CharacterEvent onHeroEnter, onHeroExit;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
};

} // namespace Zorvan::Game::Earlier
