/*
 * Ties a skill's cooldown to the emission count of its spell, which is read afresh at each query.
 */
#include "earlier/skills/CooldownCondition.h"

#include "earlier/emitters/Emitter.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CooldownCondition);
ZORVAN_FIELDS(BulletCountCooldownCondition, _bulletCount, compareCondition, _invert);

void BulletCountCooldownCondition::Attach(Skill* parent) {
    localEmitter = parent ? Cast<Emitter>(parent->spell) : nullptr;
}

int BulletCountCooldownCondition::ReadCount() const { return localEmitter ? localEmitter->GetEmissionCount() : 0; }

bool BulletCountCooldownCondition::CanCooldown() const {
    // With `equal` and a threshold of 0, a count of 0 lets the cooldown run. With _invert, it
    // pauses it.
    return CompareValue(compareCondition, ReadCount(), _bulletCount) != _invert;
}

} // namespace Zorvan::Game::Earlier
