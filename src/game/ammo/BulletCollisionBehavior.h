#pragma once

#include <vector>

#include "game/ammo/AmmoTarget.h"

namespace Zorvan::Game {

/// Turns the contacts of a bullet's collider into hits. Only living roles of the other side are hit. Bullets fly
/// through walls.
class BulletCollisionBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BulletCollisionBehaviorLeaf, SkillLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Enter(Collider& collider);
    void Exit(Collider& collider);
    /// Returns the role to which a collider belongs, or null.
    static BattleRoleBranch* GetTargetRole(Collider& collider);

    // While a bullet is appearing, the roles that it touches are only stored, in order. They are hit when the bullet
    // starts and calls EnterAppearing.
    void AddAppearing(Collider& collider);
    void RemoveAppearing(Collider& collider);
    void EnterAppearing();

private:
    Ref<FAmmoTargetProbeContext> collisionProbeContext = MakeRef<FAmmoTargetProbeContext>();
    std::vector<Ptr<Collider>> appearingCollsionList;
    Ptr<CommonBulletBranch> bulletBranch;
};

} // namespace Zorvan::Game
