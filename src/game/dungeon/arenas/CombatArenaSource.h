#pragma once

#include <array>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/arenas/ArenaSource.h"
#include "game/dungeon/arenas/BattleScoreboard.h"
#include "game/dungeon/arenas/BattleTimer.h"
#include "game/dungeon/arenas/CombatClearSpell.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/legions/EnemyLegion.h"

namespace Zorvan::Game {

class LegionRuneChunk;
class RewardAffixSourceAsset;

/// The rules of a combat: its time, its score, the pace of its waves, and the sweep at its end.
struct FCombatArenaMiscData {
    FBattleTimerData timer;
    FBattleScoreboardData scoreboard;
    CultureText excellentAchievedMessage;
    FEnemySpawnControlData enemySpawn;
    FClearEnemyData enemyClear;
    static void Describe(RecordBuilder<FCombatArenaMiscData>& record);
};

/// The prizes that combats can promise, by the dungeon level that the player has chosen.
struct FCombatRewardAffixData {
    using Affixes = std::vector<Ptr<RewardAffixSourceAsset>>;

    Affixes juniorMajorAffixes, juniorMinorAffixes, seniorMajorAffixes, seniorMinorAffixes, professorMajorAffixes,
        professorMinorAffixes;

    Affixes IterateAll() const;
    const Affixes& GetMajorAffixes(int dungeonLevel) const;
    const Affixes& GetMinorAffixes(int dungeonLevel) const;
    static void Describe(RecordBuilder<FCombatRewardAffixData>& record);
};

/// The runes that elite combats can have.
struct FCombatEliteAffixData {
    using Runes = std::vector<Ptr<LegionRuneChunk>>;

    Runes runes;
    /// AssignList sorts the runes into these two lists.
    Runes easyRuneList, hardRuneList;

    void AssignList();
    const Runes& IterateAll() const { return runes; }
    const Runes& GetRunes(int dungeonLevel, bool hard) const { return hard ? hardRuneList : easyRuneList; }
    static void Describe(RecordBuilder<FCombatEliteAffixData>& record);
};

/// The rules of all plain combats, and their prizes.
class CombatArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(CombatArenaMiscAsset, DungeonArenaMiscAsset)
public:
    FCombatArenaMiscData combat;
    FCombatRewardAffixData rewardAffix;

    void DataLoaded() override;
};

/// The rules of all elite combats. They are those of a plain combat, with a rune and better prizes.
class EliteCombatArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(EliteCombatArenaMiscAsset, DungeonArenaMiscAsset)
public:
    Ptr<CombatArenaMiscAsset> combat;
    FCombatRewardAffixData rewardAffix;
    FCombatEliteAffixData eliteAffix;

    void DataLoaded() override;
};

/// Holds runes that only some arenas can have.
class CombatEliteAffixSourceBranch : public MazeSourceBranch {
    ZORVAN_CLASS(CombatEliteAffixSourceBranch, MazeSourceBranch)
public:
    FCombatEliteAffixData eliteAffix;

    void DataLoaded() override;
};

/// The enemies of a combat.
struct FCombatArenaData {
    /// The factor of the supply budget. A larger one fills the room with more enemies.
    float spawnFieldSize = 1;
    std::vector<Ptr<EnemyOrderSourceBranch>> enemyOrders;
    Ptr<CombatEliteAffixSourceBranch> eliteAffixSouce;
    StageOrderList<FEnemyOrderData> enemyLegionLevelList;

    void Load();
    /// Returns the runes that only this arena can have, or null.
    const FCombatEliteAffixData* GetEliteAffix() const {
        return eliteAffixSouce ? &eliteAffixSouce->eliteAffix : nullptr;
    }
    /// Returns null before the first position for which the arena has legions.
    const FEnemyOrderData* GetEnemyLegion(const IStageOrder& stage) const { return enemyLegionLevelList.Find(stage); }
    static void Describe(RecordBuilder<FCombatArenaData>& record);
};

/// Describes the room of a combat, and the legions that attack in it.
class CombatArenaSourceBranch : public FightArenaSourceBranch {
    ZORVAN_CLASS(CombatArenaSourceBranch, FightArenaSourceBranch)
public:
    FCombatArenaData combat;

    void DataLoaded() override;
    DungeonArenaLeaf* NewArena() override;
    void Assign(DungeonArenaLeaf& leaf) override;
    DungeonArenaMiscAsset* GetMisc() const override;
};

} // namespace Zorvan::Game
