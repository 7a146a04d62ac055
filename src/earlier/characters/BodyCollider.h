#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

class Wall;

/// The solid shape of a character. It notifies the character when the shape touches or leaves a wall.
class BodyCollider : public ActorComponent {
    ZORVAN_CLASS(BodyCollider, ActorComponent)
public:
    Ptr<Collider> collider; ///< The solid collider. If content doesn't set it, Init uses the collider on this node.
    /// The trigger that a bullet must touch to hit the owner. Its node has the tag of the owner's side.
    Ptr<Collider> hitTrigger;
    RaycastHitEvent onBodyHit;
    Ptr<Character> owner;

    void Init(Character& newOwner);
    /// Returns whether the solid collider is enabled. Only tests call this.
    bool HasCollision() const;
    void SetCollision(bool value);
    /// Called when an obstacle has blocked the owner's movement.
    void OnHit(RaycastHit hit);
    void OnContactEnter(Collider& other) override;
    void OnContactExit(Collider& other) override;

private:
    static Wall* GetWall(const Collider* other);
};

/// Detects the fighters that touch a character.
class BodyTrigger : public ActorComponent {
    ZORVAN_CLASS(BodyTrigger, ActorComponent)
public:
    TypeEvent<Skill*> onCharacterEnter, onCharacterExit;
    std::vector<Ptr<Skill>> targets; ///< The bodies of the fighters that touch the character. Nothing reads this list.

    void Init(Character& owner);
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    /// Adds the fighters that touch the character at this moment to `targets`. Nothing calls this.
    void CollectOverlaps();

private:
    /// The trigger that detects fighters. If content doesn't set it, Init uses the trigger on this node.
    Ptr<Collider> _hitTrigger;
    Ptr<Character> _owner;
};

} // namespace Zorvan::Game::Earlier
