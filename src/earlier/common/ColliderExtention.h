#pragma once

#include "earlier/Forward.h"
#include "game/common/CollisionGroup.h"

/// Functions that find out who a collider belongs to, and whether that is a friend or an enemy.
namespace Zorvan::Game::Earlier::ColliderExtention {

/// Returns whether the two groups are enemies.
bool IsBattle(CollisionGroup group, CollisionGroup collisionGroup);
/// Returns whether the collider belongs to an enemy of the group.
bool IsBattle(const Collider& collision, CollisionGroup collisionGroup);
bool IsFriend(const Collider& collision, CollisionGroup collisionGroup);
/// Gives the actor's node the tag of a group. Does nothing if the group is None.
void SetGroupTag(Component& actor, CollisionGroup collisionGroup);
/// Returns whether the collider is a pickup and the group is the hero's. Nothing calls this.
bool CanPickup(const Collider& collision, CollisionGroup collisionGroup);

/// Returns the fighter to which the collider belongs, or null. The fighter may be on the collider's node or on a
/// parent.
BattleCharacter* GetCharacter(const Collider& collision);
/// Returns the body that takes damage when this collider is hit, or null.
ProxySkill* GetSkillTarget(const Collider& collision);
/// Returns the body to which the collider belongs, if that body is an enemy of `fighter`. Otherwise returns null, also
/// if `fighter` is null.
ProxySkill* FindOpponent(const Collider& collision, const BattleCharacter* fighter);

} // namespace Zorvan::Game::Earlier::ColliderExtention
