/*
 * Finds a card wand's role through its skill object, or returns null.
 */
#include "game/items/wands/CardWand.h"

#include "tree/pawn/Role.h"

namespace Zorvan::Game {

RoleBranch* CardWandLeaf::GetRoleObject() const {
    return GetSkillObject() ? GetSkillObject()->GetRoleObject() : nullptr;
}

} // namespace Zorvan::Game
