#pragma once

#include "earlier/Forward.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// The values of a hero whose changes are reported with CharacterStateChange.
enum class CharacterValueType { health = 0, mana = 1, energy = 2 };

/// Reports that the health, mana or energy of a hero has changed.
struct CharacterStateChange {
    Ptr<Skill> proxy; ///< The hero's body.
    CharacterValueType valueType = CharacterValueType::health;
    /// How much the value has changed, and the maximum of the value. Gained energy is an exception: the change is
    /// negative, and the maximum is 0.
    PercentInt valueChange;
};
using CharacterStateChangeEvent = TypeEvent<CharacterStateChange>;

} // namespace Zorvan::Game::Earlier
