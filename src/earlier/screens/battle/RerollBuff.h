#pragma once

#include "earlier/Forward.h"

namespace Zorvan::Game::Earlier {

/// A buff that pays for a new offer: when it is withdrawn, its spells take the stones and regenerate the pickup.
namespace RerollBuff {

/// Returns the hero's buff of that template, or null.
Buff* Find(Hero* hero, const Buff* source);
/// Returns the stones that using it costs.
int GetPrice(const Buff& buff);
/// Plays its last spells and ends it. Null is ignored.
void Use(Buff* buff);
/// Ends it without them. Null is ignored.
void Discard(Buff* buff);

} // namespace RerollBuff

} // namespace Zorvan::Game::Earlier
