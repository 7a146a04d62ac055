#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// Finds and uses the buff that pays for a new offer. When that buff is withdrawn, its spells take the stones and
/// regenerate the pickup.
namespace RerollBuff {

/// Returns the hero's buff of that template, or null.
Buff* Find(Hero* hero, const Buff* source);
/// Returns how many stones a new offer costs.
int GetPrice(const Buff& buff);
/// Plays the last spells of the buff and ends it. Null is ignored.
void Use(Buff* buff);
/// Ends the buff without playing its last spells. Null is ignored.
void Discard(Buff* buff);

} // namespace RerollBuff

} // namespace Zorvan::Game::Earlier
