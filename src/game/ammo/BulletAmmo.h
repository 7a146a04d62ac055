#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class CommonBulletBranch;

/// The object of a bullet. Where content names no root branch, it is the first bullet on the object or below.
class BulletAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BulletAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonAmmoSourceChunk* GetSource() const { return _bulletSource; }
    CommonBulletBranch* GetCommonBullet() const;

private:
    Ptr<CommonBulletBranch> _bullet;
    Ptr<CommonAmmoSourceChunk> _bulletSource;
};

} // namespace Zorvan::Game
