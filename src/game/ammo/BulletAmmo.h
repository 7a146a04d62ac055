#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class CommonBulletBranch;

/// The top component of a bullet. If content sets no root branch, the first CommonBulletBranch on this node or below is
/// the root branch.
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
