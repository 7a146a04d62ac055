/*
 * Raises a base damage in three steps, for the role's power, its class attribute and its bonuses.
 */
#include "earlier/player/PlayerProxy.h"

#include "earlier/stats/PropertyValue.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PlayerProxy, powerDamagePercent, classDamagePercent, bonusDamagePercent);

RandInt PlayerProxy::CalculateDamage(const RoleProxy& roleProxy, RandInt baseValue) const {
    // Each step starts from the result of the one before, so the factors multiply: at 0.5 percent,
    // 20 points give a factor of 1.1, and two such steps turn 100 into 121.
    const auto raise = [&](float percent, int points) {
        const float factor = 1 + percent * 0.01f * static_cast<float>(points);
        baseValue = PropertyValue::ToRandInt(PropertyValue::ToRandFloat(baseValue) * factor);
    };
    raise(powerDamagePercent, roleProxy.GetPower());
    raise(classDamagePercent, roleProxy.GetClassValue());
    raise(bonusDamagePercent, roleProxy.GetMajorBonus() + roleProxy.GetMinorBonus());
    return baseValue;
}

} // namespace Zorvan::Game::Earlier
