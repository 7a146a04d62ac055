#pragma once

#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

/// The object of a boss.
class BossPawnChunk : public EnemyPawnChunk {
    ZORVAN_CLASS(BossPawnChunk, EnemyPawnChunk)
};

/// The root of a boss. A boss can't be hit during its birth. When it dies, its remains stay in the room instead of
/// going back to a pool.
class BossBranch : public EnemyBranch {
    ZORVAN_CLASS(BossBranch, EnemyBranch)
public:
    float GetDeltaTime() const override { return GetStagedDeltaTime(); }
    void Spawned(FProbe* probe = nullptr) override;
    void Started(FProbe* probe = nullptr) override;
    /// Clears the boss, so that its remains are in nobody's way.
    void DeadNative(FProbe* probe) override;
    /// Destroys the remains together with their room. Otherwise they would rise again when the room is used anew.
    void OnDisable() override;

private:
    FloatAttributeLeaf* incollidableLeaf = New<FloatAttributeLeaf>(1.0f);
};

/// The body of a boss, which has nothing of its own.
class BossModelBranch : public FlipbookRoleModelBranch {
    ZORVAN_CLASS(BossModelBranch, FlipbookRoleModelBranch)
};

/// The body of a boss at run time, which has nothing of its own.
class BossModelLeaf : public FlipbookRoleModelLeaf {
    ZORVAN_CLASS(BossModelLeaf, FlipbookRoleModelLeaf)
};

} // namespace Zorvan::Game
