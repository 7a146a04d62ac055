#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// Returns the role for which a leaf acts: the hero who swings the wand, or the enemy that carries the buff. Returns
/// null if the leaf has no object yet, or if this role is not a `Role`.
template<class Role> Role* GetServedRole(const Leaf& leaf) {
    const SkillBranch* object = leaf.GetSkillObject();
    return object ? Cast<Role>(object->GetRoleObject()) : nullptr;
}

} // namespace Zorvan::Game
