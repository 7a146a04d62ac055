#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game::Earlier {

class BulletDeadline;

/// A collider that bullets end at or bounce off. They know it by the tag "Wall", and report to it when they hit it.
class Wall : public Actor {
    ZORVAN_CLASS(Wall, Actor)
public:
    ActorEvent onActorCollision;
    Ptr<BulletDeadline> bulletDeadline; ///< The one on its node when content names none. May be null.

    void OnCreate() override;
    virtual void ActorCollision(Actor* actor) { onActorCollision.Invoke(actor); }
    /// Shows the sprite of its node, which marks the collider for developers.
    void ShowCollision(bool show);

private:
    Ptr<SpriteRenderer> collisionDisplay;
};

} // namespace Zorvan::Game::Earlier
