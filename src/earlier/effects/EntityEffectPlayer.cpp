/*
 * Spawns copies of the templates in `entities` and remembers them in _effects. Repeated plays add
 * up, and one Stop ends the copies of all of them.
 */
#include "earlier/effects/EntityEffectPlayer.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EntityEffect) {
    ZORVAN_OPTIONAL(_deadDelay);
    ZORVAN_METHODS(Dead);
}
ZORVAN_FIELDS(EntityEffectPlayer, entities, alignZ, zValue);

void EntityEffect::Dead() { GetNode().DestroyAfter(_deadDelay); }

void EntityEffectPlayer::Play(Vec3 position, const Quat& rotation) {
    if (alignZ) position.z = zValue;
    std::erase(_effects, nullptr);
    for (const EntityEffect* original : entities) {
        if (!original) continue;
        EntityEffect& entity = Instantiate(*original, position, rotation);
        entity.GetNode().SetActive(true);
        _effects.emplace_back(&entity);
    }
}

void EntityEffectPlayer::Stop() {
    // The list is emptied first, so a second Stop doesn't call Dead again on copies that are still
    // waiting out their delay.
    for (EntityEffect* entity : std::exchange(_effects, {}))
        if (entity) entity->Dead();
}

} // namespace Zorvan::Game::Earlier
