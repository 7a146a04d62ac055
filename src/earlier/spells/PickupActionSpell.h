#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Lets the pickup that the player has just chosen be chosen again. It is played by a procedure that a
/// SelectPickupConditionCaster has sent.
class PickupActionSpell : public Spell {
    ZORVAN_CLASS(PickupActionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

} // namespace Zorvan::Game::Earlier
