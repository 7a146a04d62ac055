#pragma once

#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

/// The object of a boss.
class BossPawnChunk : public EnemyPawnChunk {
    ZORVAN_CLASS(BossPawnChunk, EnemyPawnChunk)
};

/// The root of a boss. It cannot be hit while it is born, and is not parked when it dies: its remains stay in the room.
class BossBranch : public EnemyBranch {
    ZORVAN_CLASS(BossBranch, EnemyBranch)
public:
    float GetDeltaTime() const override { return GetStagedDeltaTime(); }
    void Spawned(FProbe* probe = nullptr) override;
    void Started(FProbe* probe = nullptr) override;
    /// Clears it. Its remains are in nobody's way.
    void DeadNative(FProbe* probe) override;
    /// The remains go when their room does, or they would rise again with it.
    void OnDisable() override;

private:
    FloatAttributeLeaf* incollidableLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// The boss that rises and collapses by the clips of its body's root, and changes its attack when it is furious.
class SixFireCoreBranch : public BossBranch {
    ZORVAN_CLASS(SixFireCoreBranch, BossBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

// The bodies of bosses, which add nothing but their kind.

class BossModelBranch : public FlipbookRoleModelBranch {
    ZORVAN_CLASS(BossModelBranch, FlipbookRoleModelBranch)
};

class SixFireCoreModelBranch : public BossModelBranch {
    ZORVAN_CLASS(SixFireCoreModelBranch, BossModelBranch)
};

class BossModelLeaf : public FlipbookRoleModelLeaf {
    ZORVAN_CLASS(BossModelLeaf, FlipbookRoleModelLeaf)
};

class SixFireCoreModelLeaf : public BossModelLeaf {
    ZORVAN_CLASS(SixFireCoreModelLeaf, BossModelLeaf)
};

} // namespace Zorvan::Game
