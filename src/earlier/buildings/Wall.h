#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game::Earlier {

class BulletDeadline;

/// A collider that stops bullets or makes them bounce. Bullets recognise a wall by the tag "Wall", and call its
/// ActorCollision when they hit it.
class Wall : public Actor {
    ZORVAN_CLASS(Wall, Actor)
public:
    ActorEvent onActorCollision;
    Ptr<BulletDeadline> bulletDeadline; ///< If null, OnCreate uses the BulletDeadline on this node, if there is one.

    void OnCreate() override;
    virtual void ActorCollision(Actor* actor) { onActorCollision.Invoke(actor); }
    /// Shows or hides the sprite of this node, which makes the collider visible for developers.
    void ShowCollision(bool show);

private:
    Ptr<SpriteRenderer> collisionDisplay;
};

} // namespace Zorvan::Game::Earlier
