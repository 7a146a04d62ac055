#pragma once

#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

class LineTrailBranch;

/// A bullet that can have a trail. If it has one, the bullet's picture disappears at the end of the flight, while
/// the trail fades out.
class TrailBulletLeaf : public CommonBulletLeaf {
    ZORVAN_CLASS(TrailBulletLeaf, CommonBulletLeaf)
public:
    Ptr<LineTrailBranch> trailBranch;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;

private:
    void ShowPicture(bool value);
};

/// The root branch of a bullet that can have a trail.
class TrailBulletBranch : public CommonBulletBranch {
    ZORVAN_CLASS(TrailBulletBranch, CommonBulletBranch)
public:
    void Construct() override;

private:
    Ptr<LineTrailBranch> _trail;
};

} // namespace Zorvan::Game
