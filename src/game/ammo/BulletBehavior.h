#pragma once

#include "game/ammo/AmmoTarget.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonBulletLeaf;
class RoleSlotAsset;

/// Turns the contacts of a bullet's collider into hits. Only living roles of the other side count; walls neither stop
/// nor deflect a bullet.
class BulletCollisionBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletCollisionBehaviorLeaf, SkillLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Enter(Collider& collider);
    void Exit(Collider& collider);
    static BattleRoleBranch* GetTargetRole(Collider& collider);

    // What a bullet touches while it appears is hit when it starts, in the order of the touches.
    void AddAppearing(Collider& collider);
    void RemoveAppearing(Collider& collider);
    void EnterAppearing();

private:
    Ref<FAmmoTargetProbeContext> collisionProbeContext = MakeRef<FAmmoTargetProbeContext>();
    std::vector<Ptr<Collider>> appearingCollsionList;
    Ptr<CommonBulletBranch> bulletBranch;
};

/// Turns a bullet that has gone through an enemy towards the nearest other one.
class BulletBounceBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletBounceBehaviorLeaf, SkillLeaf)
public:
    /// With no other enemy alive the bullet keeps its direction.
    void Penetrated(FProbe* probe);
    /// How many targets the bullet enters, the last one included.
    int GetPenetrateCount() const;

    CommonBulletBranch* GetBulletObject() const;
    CommonBulletLeaf* GetBullet() const;
    Ptr<AccumulateExpressLeaf> penetrateCountAttributePtr;
    /// The part of the next enemy that it aims at.
    Ptr<RoleSlotAsset> roleSlotAsset;
};

} // namespace Zorvan::Game
