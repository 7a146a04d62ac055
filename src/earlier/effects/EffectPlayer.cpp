/*
 * Forwards Play without parameters to the overload with a position and rotation, taking both from
 * the node, so a subclass can override just that one.
 */
#include "earlier/effects/EffectPlayer.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EffectPlayer) {
    type.Method("Play", static_cast<void (EffectPlayer::*)()>(&EffectPlayer::Play));
    ZORVAN_METHODS(Stop);
}
ZORVAN_REGISTER(CultivationEffectPlayer, ObstacleEffectPlayer);

void EffectPlayer::Play() { Play(GetNode().GetPosition(), GetNode().GetRotation()); }

} // namespace Zorvan::Game::Earlier
