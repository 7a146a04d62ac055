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

/// The rules for a combat: its duration, the score, how fast enemies appear, and the bullet that kills the remaining
/// enemies.
struct FCombatArenaMiscData {
    FBattleTimerData timer;
    FBattleScoreboardData scoreboard;
    CultureText excellentAchievedMessage;
    FEnemySpawnControlData enemySpawn;
    FClearEnemyData enemyClear;
    static void Describe(RecordBuilder<FCombatArenaMiscData>& record);
};

/// The possible prizes for excellent fights, for each range of dungeon levels.
struct FCombatRewardAffixData {
    using Affixes = std::vector<Ptr<RewardAffixSourceAsset>>;

    Affixes juniorMajorAffixes, juniorMinorAffixes, seniorMajorAffixes, seniorMinorAffixes, professorMajorAffixes,
        professorMinorAffixes;

    Affixes IterateAll() const;
    const Affixes& GetMajorAffixes(int dungeonLevel) const;
    const Affixes& GetMinorAffixes(int dungeonLevel) const;
    static void Describe(RecordBuilder<FCombatRewardAffixData>& record);
};

/// The runes from which an elite combat picks one. The rune makes the fight harder.
struct FCombatEliteAffixData {
    using Runes = std::vector<Ptr<LegionRuneChunk>>;

    Runes runes;
    /// AssignList divides `runes` into these two lists.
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

/// The rules for all elite combats. They are the same as for a plain combat, but with a rune and better prizes.
class EliteCombatArenaMiscAsset : public DungeonArenaMiscAsset {
    ZORVAN_CLASS(EliteCombatArenaMiscAsset, DungeonArenaMiscAsset)
public:
    Ptr<CombatArenaMiscAsset> combat;
    FCombatRewardAffixData rewardAffix;
    FCombatEliteAffixData eliteAffix;

    void DataLoaded() override;
};

/// Holds additional runes for elite combats. Only the arenas that refer to this component can have them.
class CombatEliteAffixSourceBranch : public MazeSourceBranch {
    ZORVAN_CLASS(CombatEliteAffixSourceBranch, MazeSourceBranch)
public:
    FCombatEliteAffixData eliteAffix;

    void DataLoaded() override;
};

/// The enemies of a combat.
struct FCombatArenaData {
    /// A factor for the number of enemies in the room. 1 is normal.
    float spawnFieldSize = 1;
    std::vector<Ptr<EnemyOrderSourceBranch>> enemyOrders;
    Ptr<CombatEliteAffixSourceBranch> eliteAffixSouce;
    StageOrderList<FEnemyOrderData> enemyLegionLevelList;

    void Load();
    /// Returns the runes that this arena can have in addition to those of all elite combats. Null if there are none.
    const FCombatEliteAffixData* GetEliteAffix() const {
        return eliteAffixSouce ? &eliteAffixSouce->eliteAffix : nullptr;
    }
    /// Returns the legions for a position in the run. Null if the arena has none for such an early position.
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
