#pragma once

#include "earlier/Forward.h"
#include "game/screens/home/CultivationStanding.h"

namespace Zorvan::Game::Earlier {

/// Returns where a role stands on the ladder of cultivation.
CultivationStanding GetRoleStanding(const Role& role);

} // namespace Zorvan::Game::Earlier
