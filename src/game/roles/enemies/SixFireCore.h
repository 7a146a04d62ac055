#pragma once

#include "game/roles/enemies/Boss.h"

namespace Zorvan::Game {

/// The root branch of a boss that rises at its birth and collapses at its death. When its health is low, it becomes
/// furious and uses another animation for its basic attack.
class SixFireCoreBranch : public BossBranch {
    ZORVAN_CLASS(SixFireCoreBranch, BossBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

/// The component for the visible body of a SixFireCoreBranch. It adds nothing to the base class.
class SixFireCoreModelBranch : public BossModelBranch {
    ZORVAN_CLASS(SixFireCoreModelBranch, BossModelBranch)
};

/// The leaf for the visible body of a SixFireCoreBranch. It adds nothing to the base class.
class SixFireCoreModelLeaf : public BossModelLeaf {
    ZORVAN_CLASS(SixFireCoreModelLeaf, BossModelLeaf)
};

} // namespace Zorvan::Game
