#pragma once

#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

class LineTrailBranch;

/// A bullet that may draw a trail. When it finishes its picture goes out, and the trail's end is its own.
class TrailBulletLeaf : public CommonBulletLeaf {
    ZORVAN_CLASS(TrailBulletLeaf, CommonBulletLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    Ptr<LineTrailBranch> trailBranch;

private:
    void ShowPicture(bool value);
};

/// The root of such a bullet, which hands it its trail.
class TrailBulletBranch : public CommonBulletBranch {
    ZORVAN_CLASS(TrailBulletBranch, CommonBulletBranch)
public:
    void Construct() override;

private:
    Ptr<LineTrailBranch> _trail;
};

/// Passes through a hero who cannot be touched. Otherwise its barrel deals the damage, unless the hero is invincible;
/// from any barrel but an enemy's it only plays its hooks.
class EnemyBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(EnemyBulletLeaf, TrailBulletLeaf)
public:
    void Enter(FProbe* probe) override;
};

/// The root of an enemy's bullet.
class EnemyBulletBranch : public AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf> {
    ZORVAN_CLASS(EnemyBulletBranch, AuthoredBullet<TrailBulletBranch, EnemyBulletLeaf>)
};

} // namespace Zorvan::Game
