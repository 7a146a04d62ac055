#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan::Game::Earlier {

/// Lies on a wall that no bullet shall get past, and kills those that the wall reports.
class BulletDeadline : public ActorComponent {
    ZORVAN_CLASS(BulletDeadline, ActorComponent)
public:
    /// Ignores an actor that is no bullet.
    void KillBullet(Actor* actor);
};

} // namespace Zorvan::Game::Earlier
