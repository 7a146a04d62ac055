#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

/// Destroys the bullets that hit a certain wall. It lies on the node of that wall.
class BulletDeadline : public ActorComponent {
    ZORVAN_CLASS(BulletDeadline, ActorComponent)
public:
    /// Destroys the actor if it is a bullet.
    void KillBullet(Actor* actor);
};

} // namespace Zorvan::Game::Earlier
