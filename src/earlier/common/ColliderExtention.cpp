/*
 * Tells by the tag of a collider's node whose side it is on, and finds the body that a hit on it
 * concerns. SetGroupTag writes the tags that IsFriend compares. Both take the text from TagOf, so
 * the two stay in step.
 */
#include "earlier/common/ColliderExtention.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game::Earlier {

namespace {

std::string_view TagOf(CollisionGroup side) { return side == CollisionGroup::Hero ? "Hero" : "Enemy"; }
CollisionGroup OpponentOf(CollisionGroup side) {
    // None has no opponent. Without this line, a group of None would count as the enemy of Hero.
    if (side == CollisionGroup::None) return side;
    return side == CollisionGroup::Hero ? CollisionGroup::Enemy : CollisionGroup::Hero;
}

} // namespace

bool ColliderExtention::IsBattle(CollisionGroup group, CollisionGroup collisionGroup) {
    // OpponentOf(None) is None, so without the first check two groups of None would count as
    // enemies.
    return group != CollisionGroup::None && group == OpponentOf(collisionGroup);
}

bool ColliderExtention::IsBattle(const Collider& collision, CollisionGroup collisionGroup) {
    return IsFriend(collision, OpponentOf(collisionGroup));
}

bool ColliderExtention::IsFriend(const Collider& collision, CollisionGroup collisionGroup) {
    return collisionGroup != CollisionGroup::None && collision.GetNode().tag == TagOf(collisionGroup);
}

void ColliderExtention::SetGroupTag(Component& actor, CollisionGroup collisionGroup) {
    if (collisionGroup != CollisionGroup::None) actor.GetNode().tag = std::string(TagOf(collisionGroup));
}

bool ColliderExtention::CanPickup(const Collider& collision, CollisionGroup collisionGroup) {
    return collisionGroup == CollisionGroup::Hero && collision.GetNode().tag == "Pickup";
}

BattleCharacter* ColliderExtention::GetCharacter(const Collider& collision) {
    return collision.GetNode().GetAbove<BattleCharacter>();
}

ProxySkill* ColliderExtention::GetSkillTarget(const Collider& collision) {
    const BattleCharacter* character = GetCharacter(collision);
    // If a fighter is found, its body is the answer, even when that is null. The collider's own
    // ProxySkill is looked up just for colliders without a fighter.
    return character ? character->proxySkill.Get() : collision.Get<ProxySkill>();
}

ProxySkill* ColliderExtention::FindOpponent(const Collider& collision, const BattleCharacter* fighter) {
    return fighter && IsBattle(collision, fighter->collisionGroup) ? GetSkillTarget(collision) : nullptr;
}

} // namespace Zorvan::Game::Earlier
