#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// The base of the branches that hold the authored numbers of roles and wands.
class StatisticSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(StatisticSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
