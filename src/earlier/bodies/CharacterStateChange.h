#pragma once

#include "earlier/Forward.h"
#include "framework/basics/PercentInt.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// The gauges of a hero whose changes are told by a CharacterStateChange.
enum class CharacterValueType { health = 0, mana = 1, energy = 2 };

/// Tells that one of a hero's gauges has changed.
struct CharacterStateChange {
    Ptr<Skill> proxy; ///< The body.
    CharacterValueType valueType = CharacterValueType::health;
    PercentInt valueChange; ///< The change, and the gauge's maximum.
};
using CharacterStateChangeEvent = TypeEvent<CharacterStateChange>;

} // namespace Zorvan::Game::Earlier
