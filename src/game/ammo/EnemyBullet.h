#pragma once

#include "game/ammo/TrailBullet.h"

namespace Zorvan::Game {

/// A bullet that enemies and turrets fire at the hero. Its barrel calculates the damage. The bullet ignores a hero who
/// cannot be touched, and does not hurt an invincible hero.
class EnemyBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(EnemyBulletLeaf, TrailBulletLeaf)
public:
    /// Hits the hero. If the bullet does not come from an EnemyBulletBarrelLeaf, only plays its hooks.
    void Enter(FProbe* probe) override;
};

/// The root branch of an enemy's bullet.
class EnemyBulletBranch : public AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf> {
    ZORVAN_CLASS(EnemyBulletBranch, AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf>)
};

} // namespace Zorvan::Game
