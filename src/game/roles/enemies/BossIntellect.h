#pragma once

#include "game/roles/enemies/EnemyIntellect.h"

namespace Zorvan::Game {

/// The base of the minds of bosses.
class BossIntellectLeaf : public EnemyIntellectLeaf {
    ZORVAN_CLASS(BossIntellectLeaf, EnemyIntellectLeaf)
};

/// The base of the sources of the minds of bosses.
class BossIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(BossIntellectSourceBranch, EnemyIntellectSourceBranch)
};

} // namespace Zorvan::Game
