/*
 * Registers the base component for legion affixes, whose default description lookup knows no
 * property names.
 */
#include "game/dungeon/legions/LegionAffix.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(LegionAffixSourceBranch);

std::string LegionAffixSourceBranch::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

} // namespace Zorvan::Game
