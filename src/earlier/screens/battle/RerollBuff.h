#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// Functions for the buff that lets a hero replace the items that a chest offers. The function Use plays the buff's
/// last spells, which take the price in stones and create the new items. The buff then ends.
namespace RerollBuff {

/// Returns the hero's buff that was made from the given template, or null.
Buff* Find(Hero* hero, const Buff* source);
/// Returns how many stones the hero pays for replacing the offered items.
int GetPrice(const Buff& buff);
/// Ends the buff and plays its last spells, which replace the offered items. Does nothing if the buff is null.
void Use(Buff* buff);
/// Ends the buff without playing its last spells. Does nothing if the buff is null.
void Discard(Buff* buff);

} // namespace RerollBuff

} // namespace Zorvan::Game::Earlier
