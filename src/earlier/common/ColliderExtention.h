#pragma once

#include "earlier/Forward.h"
#include "game/common/CollisionGroup.h"

/// Tells friend from foe by a collider's tag, and finds who stands behind a collider.
namespace Zorvan::Game::Earlier::ColliderExtention {

/// Returns whether the two are opposite sides.
bool IsBattle(CollisionGroup group, CollisionGroup collisionGroup);
/// Returns whether the collider belongs to the side that the given one fights.
bool IsBattle(const Collider& collision, CollisionGroup collisionGroup);
bool IsFriend(const Collider& collision, CollisionGroup collisionGroup);
/// Gives the actor's node the tag of a side; it keeps its tag when there is no side.
void SetGroupTag(Component& actor, CollisionGroup collisionGroup);
bool CanPickup(const Collider& collision, CollisionGroup collisionGroup);

/// Returns the fighter on the collider's node or above it, or null.
BattleCharacter* GetCharacter(const Collider& collision);
/// Returns the body that takes the hits on this collider, or null.
ProxySkill* GetSkillTarget(const Collider& collision);
/// Returns that body if its side fights the given fighter, and else null. The fighter may be null.
ProxySkill* FindOpponent(const Collider& collision, const BattleCharacter* fighter);

} // namespace Zorvan::Game::Earlier::ColliderExtention
