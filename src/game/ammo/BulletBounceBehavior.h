#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class AccumulateExpressLeaf;
class CommonBulletBranch;
class CommonBulletLeaf;
class RoleSlotAsset;

/// Makes a bullet bounce: after it has hit an enemy, it turns towards the nearest other enemy.
class BulletBounceBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletBounceBehaviorLeaf, SkillLeaf)
public:
    Ptr<AccumulateExpressLeaf> penetrateCountAttributePtr;
    /// The part of the next enemy's body at which the bullet aims.
    Ptr<RoleSlotAsset> roleSlotAsset;

    /// Turns the bullet towards the nearest other enemy. If there is none, the bullet keeps its direction.
    void Penetrated(FProbe* probe);
    /// Returns how many enemies the bullet can hit before it ends.
    int GetPenetrateCount() const;

    CommonBulletBranch* GetBulletObject() const;
    CommonBulletLeaf* GetBullet() const;
};

} // namespace Zorvan::Game
