#pragma once

#include <vector>

#include "tree/model/CollisionNotify.h"

namespace Zorvan::Game {

class CommonRoleBranch;

/// A trigger around a role. It keeps a list of the enemies inside it.
class RadarBranch : public Collision2DNotify {
    ZORVAN_CLASS(RadarBranch, Collision2DNotify)
public:
    using Roles = std::vector<Ptr<CommonRoleBranch>>;

    Ptr<CommonRoleBranch> roleBranch;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    using Collision2DNotify::Enter;
    using Collision2DNotify::Exit;
    /// Adds an enemy that has entered the trigger. Other roles are ignored.
    void Enter(CommonRoleBranch* targetRole);
    void Exit(CommonRoleBranch* targetRole);

    /// Returns the living enemy whose pivot is nearest to the given node, or null if there is none. If two enemies are
    /// equally near, returns the enemy that entered the trigger first.
    CommonRoleBranch* FindNearTarget(const Node& from) const { return FindNearTarget(overlapRoleList, from); }
    static CommonRoleBranch* FindNearTarget(const Roles& roles, const Node& from);

    const Roles& GetOverlapRoles() const { return overlapRoleList; }

private:
    Roles overlapRoleList;
};

} // namespace Zorvan::Game
