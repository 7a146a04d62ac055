/*
 * Kills the given actor if it is a bullet, and hands this component to Kill with the call.
 */
#include "earlier/bullets/BulletDeadline.h"

#include "earlier/bullets/Bullet.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BulletDeadline) { ZORVAN_METHODS(KillBullet); }

void BulletDeadline::KillBullet(Actor* actor) {
    if (Bullet* bullet = Cast<Bullet>(actor)) bullet->Kill(this);
}

} // namespace Zorvan::Game::Earlier
