#pragma once

#include <vector>

#include "game/items/wands/EnemyWand.h"
#include "game/roles/RoleSource.h"

namespace Zorvan::Game {

class EnemyIntellectSourceBranch;
class FEnemyStatisticDefine;

/// How far an enemy sees, and the whole opening of its cone of sight in degrees.
struct EnemySightDefine {
    float _range = 8, angle = 240;

    /// Whether something so far off lies inside the cone around an aim. Without an aim it looks all around.
    bool Sees(Vec2 aim, Vec2 offset) const;

    static void Describe(RecordBuilder<EnemySightDefine>& record);
};

/// What only enemies have among the data of a role: nothing so far.
struct FEnemyData {
    static void Describe(RecordBuilder<FEnemyData>& record) {}
};

/// The part of an enemy's source that holds it.
class EnemySourceBranch : public RoleSourceBranch {
    ZORVAN_CLASS(EnemySourceBranch, RoleSourceBranch)
public:
    FEnemyData enemy;
};

/// The data of one variant of an enemy: its numbers, its mind and its attacks.
class EnemySourceChunk : public BattleRoleSourceChunk {
    ZORVAN_CLASS(EnemySourceChunk, BattleRoleSourceChunk)
public:
    Ptr<EnemySourceBranch> enemySource;
    Ptr<EnemyIntellectSourceBranch> _intellect;
    EnemySightDefine _sight;
    FEnemyWandData* attacker = New<FEnemyWandData>();
    std::vector<Ptr<EnemyWandSourceBranch>> skills;

    void OnFieldsRead() override { FillRoleName("Enemy"); }
    void DataLoaded() override;
    /// None when the statistic is not that of an enemy.
    virtual const FEnemyStatisticDefine* GetStatistic() const;

    const EnemySightDefine* GetSight() const { return &_sight; }
};

/// The data of one variant of a boss.
class BossSourceChunk : public EnemySourceChunk {
    ZORVAN_CLASS(BossSourceChunk, EnemySourceChunk)
};

/// The same for a boss that rises and collapses.
class SixFireCoreSourceChunk : public BossSourceChunk {
    ZORVAN_CLASS(SixFireCoreSourceChunk, BossSourceChunk)
};

} // namespace Zorvan::Game
