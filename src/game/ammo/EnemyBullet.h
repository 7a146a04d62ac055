#pragma once

#include "game/ammo/TrailBullet.h"

namespace Zorvan::Game {

/// A bullet that enemies and turrets fire at the hero. Its barrel deals the damage. The bullet passes through a hero
/// who can't be touched, and does not hurt one who is invincible.
class EnemyBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(EnemyBulletLeaf, TrailBulletLeaf)
public:
    /// Hits the hero. If the bullet comes from any barrel but an enemy's, it only plays its hooks.
    void Enter(FProbe* probe) override;
};

/// The root of the object of an enemy's bullet.
class EnemyBulletBranch : public AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf> {
    ZORVAN_CLASS(EnemyBulletBranch, AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf>)
};

} // namespace Zorvan::Game
