/*
 * Copies the cultivation state of a role into a plain CultivationStanding, so that the receiver
 * needs no access to Role.
 */
#include "earlier/screens/home/RoleStanding.h"

#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "game/cultivation/RoleCultivationLevelData.h"

namespace Zorvan::Game::Earlier {

CultivationStanding GetRoleStanding(const Role& role) {
    // The role must have a cultivation with its level data set, since both are dereferenced
    // without a check.
    const RoleCultivation& state = *role.cultivation;
    // The costs are matched by position: short, long, sub level, main level.
    return {.levelName = state.GetLevelName(),
            .divine = state.GetDivinePercent(),
            .divinePercent = state.GetDivinePercentString(),
            .subLevel = state.GetSubLevel(),
            .subLevelCount = state.cultivationLevelData->GetSubLevelMax(),
            .isMainLevelFull = state.IsMainLevelFull(),
            .canMainLevelUp = state.CanMainLevelUp(),
            .canSubLevelUp = state.CanSubLevelUp(),
            .costs = {state.shortDivineCost, state.longDivineCost, state.subLevelUpCost, state.mainLevelUpCost}};
}

} // namespace Zorvan::Game::Earlier
