/*
 * Looks up the listed buff classes on a role's buff board and stops at the first one found; an
 * empty list gives false.
 */
#include "game/spells/ListenerFilter.h"

#include "game/ammo/CommonBuff.h"
#include "game/roles/BuffBoard.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

bool CarriesOneOf(const FBuffBundleData& buffs, const CommonRoleBranch* role) {
    return role && std::any_of(buffs.buffClasses.begin(), buffs.buffClasses.end(), [&](const BuffAmmoChunk* buffClass) {
               return role->GetBuffBoard()->FindBuff(buffClass) != nullptr;
           });
}

} // namespace Zorvan::Game
