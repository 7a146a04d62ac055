#pragma once

#include "game/roles/enemies/EnemyIntellect.h"

namespace Zorvan::Game {

/// Base class for the artificial intelligence of bosses.
class BossIntellectLeaf : public EnemyIntellectLeaf {
    ZORVAN_CLASS(BossIntellectLeaf, EnemyIntellectLeaf)
};

/// Base class for components that create the artificial intelligence of bosses.
class BossIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(BossIntellectSourceBranch, EnemyIntellectSourceBranch)
};

} // namespace Zorvan::Game
