#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

class Wall;

/// The solid shape of a character, which tells its owner of the walls that it meets.
class BodyCollider : public ActorComponent {
    ZORVAN_CLASS(BodyCollider, ActorComponent)
public:
    Ptr<Collider> collider;   ///< The one on its own node when content names none.
    Ptr<Collider> hitTrigger; ///< Where bullets hit the owner. Its node bears the tag of the owner's side.
    RaycastHitEvent onBodyHit;
    Ptr<Character> owner;

    void Init(Character& newOwner);
    bool HasCollision() const;
    void SetCollision(bool value);
    /// Hears of whatever has blocked a move of the owner.
    void OnHit(RaycastHit hit);
    void OnContactEnter(Collider& other) override;
    void OnContactExit(Collider& other) override;

private:
    static Wall* GetWall(const Collider* other);
};

/// Keeps a list of the fighters that touch a character.
class BodyTrigger : public ActorComponent {
    ZORVAN_CLASS(BodyTrigger, ActorComponent)
public:
    TypeEvent<Skill*> onCharacterEnter, onCharacterExit;
    std::vector<Ptr<Skill>> targets; ///< The bodies of those that touch it.

    void Init(Character& owner);
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    /// Adds the owners of what overlaps it now on the layer of skills.
    void CollectOverlaps();

private:
    Ptr<Collider> _hitTrigger; ///< The trigger on its own node when content names none.
    Ptr<Character> _owner;
};

} // namespace Zorvan::Game::Earlier
