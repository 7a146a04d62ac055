#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Replaces the items in the chest from which the player has just chosen, so that the player can choose again. Works
/// only in a bullet, area or buff that a SelectPickupConditionCaster has emitted.
class PickupActionSpell : public Spell {
    ZORVAN_CLASS(PickupActionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

} // namespace Zorvan::Game::Earlier
