#pragma once

#include <vector>

#include "tree/model/CollisionNotify.h"

namespace Zorvan::Game {

class CommonRoleBranch;

/// A trigger around a role that knows which enemies are inside it.
class RadarBranch : public Collision2DNotify {
    ZORVAN_CLASS(RadarBranch, Collision2DNotify)
public:
    using Roles = std::vector<Ptr<CommonRoleBranch>>;

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    using Collision2DNotify::Enter;
    using Collision2DNotify::Exit;
    /// Admits enemies, each once, and never the radar's own role.
    void Enter(CommonRoleBranch* targetRole);
    void Exit(CommonRoleBranch* targetRole);

    /// The living role whose pivot is nearest; the first of equals.
    CommonRoleBranch* FindNearTarget(const Node& from) const { return FindNearTarget(overlapRoleList, from); }
    static CommonRoleBranch* FindNearTarget(const Roles& roles, const Node& from);

    const Roles& GetOverlapRoles() const { return overlapRoleList; }
    Ptr<CommonRoleBranch> roleBranch;

private:
    Roles overlapRoleList;
};

} // namespace Zorvan::Game
