#include "earlier/player/PlayerProxy.h"

#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PlayerProxy, powerDamagePercent, classDamagePercent, bonusDamagePercent);

RandInt PlayerProxy::CalculateDamage(const RoleProxy& roleProxy, RandInt baseValue) const {
    const auto factor = [](float percent, int points) { return 1 + percent * 0.01f * static_cast<float>(points); };
    return baseValue * factor(powerDamagePercent, roleProxy.GetPower()) *
           factor(classDamagePercent, roleProxy.GetClassValue()) *
           factor(bonusDamagePercent, roleProxy.GetMajorBonus() + roleProxy.GetMinorBonus());
}

} // namespace Zorvan::Game::Earlier
