#pragma once

#include "game/roles/enemies/Boss.h"

namespace Zorvan::Game {

/// The root of a boss that rises at its birth and collapses at its death. It plays another basic attack while it is
/// furious.
class SixFireCoreBranch : public BossBranch {
    ZORVAN_CLASS(SixFireCoreBranch, BossBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

/// The body of such a boss, which has nothing of its own.
class SixFireCoreModelBranch : public BossModelBranch {
    ZORVAN_CLASS(SixFireCoreModelBranch, BossModelBranch)
};

/// The body of such a boss at run time, which has nothing of its own.
class SixFireCoreModelLeaf : public BossModelLeaf {
    ZORVAN_CLASS(SixFireCoreModelLeaf, BossModelLeaf)
};

} // namespace Zorvan::Game
