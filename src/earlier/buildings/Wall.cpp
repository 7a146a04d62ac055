/*
 * Hides the wall's sprite at creation, and passes the actors that hit the wall to KillBullet if a
 * BulletDeadline is set or found on the same node.
 */
#include "earlier/buildings/Wall.h"

#include "earlier/bullets/BulletDeadline.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Wall, onActorCollision, bulletDeadline);

void Wall::OnCreate() {
    collisionDisplay = Get<SpriteRenderer>();
    ShowCollision(false);
    if (!bulletDeadline) bulletDeadline = Get<BulletDeadline>();
    if (bulletDeadline) onActorCollision.AddListener(bulletDeadline.Get(), &BulletDeadline::KillBullet);
}

void Wall::ShowCollision(bool show) {
    if (collisionDisplay) collisionDisplay->SetEnabled(show);
}

} // namespace Zorvan::Game::Earlier
