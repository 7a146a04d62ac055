#pragma once

#include <vector>

#include "game/items/wands/EnemyWand.h"
#include "game/roles/RoleSource.h"

namespace Zorvan::Game {

class EnemyIntellectSourceBranch;
class FEnemyStatisticDefine;

/// The field of view of an enemy. _range is in units. `angle` is the full width of the field of view in degrees.
struct EnemySightDefine {
    float _range = 8, angle = 240;

    /// Returns true if the enemy sees a point at the given offset from itself. If `aim` is zero, the enemy sees in all
    /// directions.
    bool Sees(Vec2 aim, Vec2 offset) const;

    static void Describe(RecordBuilder<EnemySightDefine>& record);
};

/// Settings that only enemies have. There are none at present.
struct FEnemyData {
    static void Describe(RecordBuilder<FEnemyData>& record) {}
};

/// The part of an enemy's source that holds its FEnemyData.
class EnemySourceBranch : public RoleSourceBranch {
    ZORVAN_CLASS(EnemySourceBranch, RoleSourceBranch)
public:
    FEnemyData enemy;
};

/// The settings of one variant of an enemy: its strength, its artificial intelligence and its attacks.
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
    /// Returns the settings for the enemy's strength, or null if _statistic is null or is not made for enemies.
    virtual const FEnemyStatisticDefine* GetStatistic() const;
};

/// The settings of one variant of a boss.
class BossSourceChunk : public EnemySourceChunk {
    ZORVAN_CLASS(BossSourceChunk, EnemySourceChunk)
};

/// The settings of one variant of a boss that rises at its birth and collapses at its death.
class SixFireCoreSourceChunk : public BossSourceChunk {
    ZORVAN_CLASS(SixFireCoreSourceChunk, BossSourceChunk)
};

} // namespace Zorvan::Game
