#pragma once

#include <vector>

#include "tree/model/CollisionNotify.h"

namespace Zorvan::Game {

class CommonRoleBranch;

/// A trigger around a role, which knows the enemies that are inside it.
class RadarBranch : public Collision2DNotify {
    ZORVAN_CLASS(RadarBranch, Collision2DNotify)
public:
    using Roles = std::vector<Ptr<CommonRoleBranch>>;

    Ptr<CommonRoleBranch> roleBranch;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    using Collision2DNotify::Enter;
    using Collision2DNotify::Exit;
    /// Adds an enemy that has come inside. Any other role is ignored.
    void Enter(CommonRoleBranch* targetRole);
    void Exit(CommonRoleBranch* targetRole);

    /// Returns the nearest living role, or null. Distances are measured to the pivots. Of two equally near roles it is
    /// the one that came first.
    CommonRoleBranch* FindNearTarget(const Node& from) const { return FindNearTarget(overlapRoleList, from); }
    static CommonRoleBranch* FindNearTarget(const Roles& roles, const Node& from);

    const Roles& GetOverlapRoles() const { return overlapRoleList; }

private:
    Roles overlapRoleList;
};

} // namespace Zorvan::Game
