#pragma once

#include "earlier/skills/Skill.h"

namespace Zorvan::Game::Earlier {

class RoleProxy;

/// Calculates how much the attributes of the player's role increase the hero's damage.
class PlayerProxy : public Skill {
    ZORVAN_CLASS(PlayerProxy, Skill)
public:
    // How much each point of an attribute increases the damage, in percent: 0.5 means half a percent.
    float powerDamagePercent = 0.5f;
    float classDamagePercent = 0.5f;
    float bonusDamagePercent = 0.5f;

    /// Returns baseValue, increased by the role's power, by the attribute of the role's hero class, and by the role's
    /// bonuses.
    RandInt CalculateDamage(const RoleProxy& roleProxy, RandInt baseValue) const;
};

} // namespace Zorvan::Game::Earlier
