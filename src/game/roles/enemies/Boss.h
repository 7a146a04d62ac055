#pragma once

#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

/// The top component of a boss.
class BossPawnChunk : public EnemyPawnChunk {
    ZORVAN_CLASS(BossPawnChunk, EnemyPawnChunk)
};

/// The root branch of a boss. A boss cannot be hit during its birth. After its death its remains stay in the room,
/// instead of returning to a pool.
class BossBranch : public EnemyBranch {
    ZORVAN_CLASS(BossBranch, EnemyBranch)
public:
    float GetDeltaTime() const override { return GetStagedDeltaTime(); }
    void Spawned(FProbe* probe = nullptr) override;
    void Started(FProbe* probe = nullptr) override;
    /// Called when the boss is dead. Ends its buffs and attacks, and disables its colliders, so that the remains block
    /// nothing.
    void DeadNative(FProbe* probe) override;
    /// Destroys the remains of a dead boss when its room is deactivated. Otherwise they would appear again when the
    /// room is reused.
    void OnDisable() override;

private:
    FloatAttributeLeaf* incollidableLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// The component for the visible body of a boss. It adds nothing to the base class.
class BossModelBranch : public FlipbookRoleModelBranch {
    ZORVAN_CLASS(BossModelBranch, FlipbookRoleModelBranch)
};

/// The leaf for the visible body of a boss. It adds nothing to the base class.
class BossModelLeaf : public FlipbookRoleModelLeaf {
    ZORVAN_CLASS(BossModelLeaf, FlipbookRoleModelLeaf)
};

} // namespace Zorvan::Game
