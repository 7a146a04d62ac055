#pragma once

#include "earlier/skills/Skill.h"

namespace Zorvan::Game::Earlier {

class RoleProxy;

/// Turns the attributes that a role has gained at home into damage in a run.
class PlayerProxy : public Skill {
    ZORVAN_CLASS(PlayerProxy, Skill)
public:
    // The percentage of damage that each point adds.
    float powerDamagePercent = 0.5f;
    float classDamagePercent = 0.5f;
    float bonusDamagePercent = 0.5f;

    /// Scales by power, by the class's attribute and by the two bonuses, and rounds down after each.
    RandInt CalculateDamage(const RoleProxy& roleProxy, RandInt baseValue) const;
};

} // namespace Zorvan::Game::Earlier
