/*
 * Turns physics contacts into hero events by following a collider's BodyCollider to its owner.
 * Colliders without a BodyCollider and owners that are not a Hero are ignored.
 */
#include "earlier/buildings/CharacterTrigger.h"

#include "earlier/characters/BodyCollider.h"
#include "earlier/heroes/Hero.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CharacterTrigger, onHeroEnter, onHeroExit);

namespace {

Hero* GetHeroOfBody(const Collider& collider) {
    const BodyCollider* body = collider.Get<BodyCollider>();
    return body ? Cast<Hero>(body->owner.Get()) : nullptr;
}

} // namespace

void CharacterTrigger::OnTriggerEnter(Collider& other) {
    // The event is raised per collider, so a hero with two body colliders would be reported twice.
    if (Hero* hero = GetHeroOfBody(other)) onHeroEnter.Invoke(hero);
}

void CharacterTrigger::OnTriggerExit(Collider& other) {
    if (Hero* hero = GetHeroOfBody(other)) onHeroExit.Invoke(hero);
}

} // namespace Zorvan::Game::Earlier
