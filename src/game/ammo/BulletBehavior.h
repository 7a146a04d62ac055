#pragma once

#include "game/ammo/AmmoTarget.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonBulletLeaf;
class RoleSlotAsset;

/// Turns the contacts of a bullet's collider into hits. Only living roles of the other side are hit; walls neither stop
/// nor deflect a bullet.
class BulletCollisionBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletCollisionBehaviorLeaf, SkillLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Enter(Collider& collider);
    void Exit(Collider& collider);
    /// Returns the role to which a collider belongs, or null.
    static BattleRoleBranch* GetTargetRole(Collider& collider);

    // A bullet that still appears can touch a role, but hits it only when it starts. These keep the order of the
    // touches.
    void AddAppearing(Collider& collider);
    void RemoveAppearing(Collider& collider);
    void EnterAppearing();

private:
    Ref<FAmmoTargetProbeContext> collisionProbeContext = MakeRef<FAmmoTargetProbeContext>();
    std::vector<Ptr<Collider>> appearingCollsionList;
    Ptr<CommonBulletBranch> bulletBranch;
};

/// Makes a bullet bounce: when it has gone through an enemy, it turns towards the nearest other one.
class BulletBounceBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletBounceBehaviorLeaf, SkillLeaf)
public:
    Ptr<AccumulateExpressLeaf> penetrateCountAttributePtr;
    /// The part of the next enemy's body at which the bullet aims.
    Ptr<RoleSlotAsset> roleSlotAsset;

    /// Turns the bullet. It keeps its direction if no other enemy is alive.
    void Penetrated(FProbe* probe);
    /// Returns how many enemies the bullet can hit before it ends.
    int GetPenetrateCount() const;

    CommonBulletBranch* GetBulletObject() const;
    CommonBulletLeaf* GetBullet() const;
};

} // namespace Zorvan::Game
