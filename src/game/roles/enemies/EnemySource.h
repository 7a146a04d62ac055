#pragma once

#include <vector>

#include "game/items/wands/EnemyWand.h"
#include "game/roles/RoleSource.h"

namespace Zorvan::Game {

class EnemyIntellectSourceBranch;
class FEnemyStatisticDefine;

/// How an enemy sees: how far in units, and the angle of its cone of sight in degrees, from edge to edge.
struct EnemySightDefine {
    float _range = 8, angle = 240;

    /// Tells whether the enemy sees what lies at the given offset from it. Without an aim it looks in all directions.
    bool Sees(Vec2 aim, Vec2 offset) const;

    static void Describe(RecordBuilder<EnemySightDefine>& record);
};

/// The data that only enemies have. There is none so far.
struct FEnemyData {
    static void Describe(RecordBuilder<FEnemyData>& record) {}
};

/// The part of an enemy's source that holds its FEnemyData.
class EnemySourceBranch : public RoleSourceBranch {
    ZORVAN_CLASS(EnemySourceBranch, RoleSourceBranch)
public:
    FEnemyData enemy;
};

/// The source of one variant of an enemy: its statistic, its mind and its attacks.
class EnemySourceChunk : public BattleRoleSourceChunk {
    ZORVAN_CLASS(EnemySourceChunk, BattleRoleSourceChunk)
public:
    Ptr<EnemySourceBranch> enemySource;
    Ptr<EnemyIntellectSourceBranch> _intellect;
    EnemySightDefine _sight;
    /// The basic attack.
    FEnemyWandData* attacker = New<FEnemyWandData>();
    std::vector<Ptr<EnemyWandSourceBranch>> skills;

    void OnFieldsRead() override { FillRoleName("Enemy"); }
    void DataLoaded() override;
    /// Returns the statistic, and null when it isn't one for enemies.
    virtual const FEnemyStatisticDefine* GetStatistic() const;
};

/// The source of one variant of a boss.
class BossSourceChunk : public EnemySourceChunk {
    ZORVAN_CLASS(BossSourceChunk, EnemySourceChunk)
};

/// The source of one variant of a boss that rises at its birth and collapses at its death.
class SixFireCoreSourceChunk : public BossSourceChunk {
    ZORVAN_CLASS(SixFireCoreSourceChunk, BossSourceChunk)
};

} // namespace Zorvan::Game
