#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// Base class for components that hold the stats of roles and wands, as content sets them.
class StatisticSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(StatisticSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
