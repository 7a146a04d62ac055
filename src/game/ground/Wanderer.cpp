/*
 * Alternates between walks and rests: Turn sets a direction and its end, and OnFrame walks until
 * then.
 */
#include "game/ground/Wanderer.h"

#include "engine/core/Describe.h"
#include "engine/core/Random.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(Wanderer) {
    type.Field("reach", &Wanderer::reach);
    type.Field("walkTime", &Wanderer::walkTime);
    type.Field("restTime", &Wanderer::restTime);
}

void Wanderer::OnStart() { home = GetPosition2D(); }

void Wanderer::OnFrame() {
    if (Time::GetNow() >= nextTurn) Turn();
    Walk(direction);
}

void Wanderer::Turn() {
    // A direction of zero means resting, so the first turn starts a walk.
    const bool hasWalked = direction != Vec2(0);
    nextTurn = Time::GetNow() + (hasWalked ? restTime : walkTime).Get();
    // The goal lies around home, not around the current place, which keeps the walks from drifting
    // away.
    direction = hasWalked ? Vec2(0) : Normalized(home + Random::InUnitDisc() * reach - GetPosition2D());
}

} // namespace Zorvan::Game
