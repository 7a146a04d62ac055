/*
 * Picks a bullet's root branch: the one that content set or, if that is null, the one found from
 * this component's own node.
 */
#include "game/ammo/BulletAmmo.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BulletAmmoChunk, _bullet, _bulletSource);
AmmoBranch* BulletAmmoChunk::GetAmmoRootBranch() const { return GetCommonBullet(); }

CommonBulletBranch* BulletAmmoChunk::GetCommonBullet() const {
    return _bullet ? _bullet.Get() : GetNode().GetBelow<CommonBulletBranch>();
}

} // namespace Zorvan::Game
