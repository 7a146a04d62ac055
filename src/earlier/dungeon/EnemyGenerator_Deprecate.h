#pragma once

#include <vector>

#include "earlier/dungeon/EnemyGenerateData_Deprecate.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class PickupGenerator;

/// An older enemy generator that a room may have. It can spawn bosses, endless waves, or a sequence of enemy groups.
/// The game initialises this component, but never starts it.
class EnemyGenerator_Deprecate : public ActorComponent {
    ZORVAN_CLASS(EnemyGenerator_Deprecate, ActorComponent)
public:
    std::vector<EnemyRoomSelector> levelRooms; ///< One entry for each stage. Later stages use the last entry.
    Ptr<AnimationInstanceEffectPlayer> enemySummoner;
    int maxSummon = 15;
    float enemySpawnTimeSpan = 60; ///< Each time this many seconds have passed, more enemies may be alive at once.
    int clearBonus = 5000;

    Ptr<Room> room;
    float waveTime = 0;     ///< Seconds since the last wave ended.
    float generateTime = 0; ///< Seconds since the limit of living enemies last grew.
    int enemyKillBonus = 0;
    int currentMaxLiving = 0;

    BattleGameMode* GetGameMode() const;
    PickupGenerator* GetPickupGenerator() const;
    std::vector<Enemy*> GetLivingEnemies() const;
    int GetLivingEnemyCount() const { return static_cast<int>(enemyList.size()); }
    int GetSummonedCount() const;
    bool CanSummon() const { return GetSummonedCount() < maxSummon; }

    void Init() { generateTask.Stop(); }
    /// Spawns the bosses or starts the waves. Does nothing if the component is disabled.
    void Generate();
    void StartGenerate();
    void GenerateBoss();
    void StopGenerate() { generateTask.Stop(); }

    /// Picks a random fight for the stage and prepares its first enemy groups.
    void LoadStage(int stage);
    void InitGroup(int order);
    /// Spawns more enemies of the current groups, which have the index `order`. If these groups are used up and all
    /// their enemies are dead, continues with the next groups. After the last groups, clears the room.
    void Generate(int order);

    /// Spawns a copy of the enemy. The copy appears when the spawn effect ends, or at once if spawnEffect is null.
    Enemy& Spawn(Enemy& source, Vec3 point, AnimationInstanceEffectPlayer* spawnEffect);
    Enemy& SummonSpawn(Enemy& source, Vec3 point);
    void RegisterSummonEnemy(Enemy& enemy, bool masterIsBoss);

    void NotifyEnemyDead(Damage* damage);
    void NotifyBossDead(Damage* damage);
    void TryGenerateWhenEnemyDead(Damage* damage) { Generate(); }

    void StunAll();
    void KillAll();
    void StageClear();

private:
    Ptr<EnemyGenerateList_Deprecate> _enemyGenerateList;
    std::vector<Ptr<Enemy>> _bossList;
    std::vector<Ptr<EnemySpawnArea_Deprecate>> _enemySpawnAreas;
    /// At first, _maxLivingEnemy enemies may be alive at once. Every enemySpawnTimeSpan seconds, this limit grows by
    /// _maxLivingGrowUp. It grows at most four times.
    int _maxLivingEnemy = 20, _maxLivingGrowUp = 5;
    /// The limit of living enemies normally grows with time. If more enemies than this are alive after three waves, the
    /// limit grows at once.
    int _skipNextMinLiving = 10;

    std::vector<EnemyRoomSource> currentRoomList;
    std::vector<Ptr<Enemy>> enemyList, summonEnemyList;
    int groupCount = 0, currentGroupOrder = 0;
    int finalMaxLiving = 0;
    CoroutineTask generateTask{*this};

    Routine RunGenerate();
    Routine RunWave(std::vector<Ptr<Enemy>>& batch, int count);
    void TickMaxLiving();
    bool FillGroup(EnemyGenerateGroup& group, const EnemySpawnArea_Deprecate* area, int livingCount);
    Vec3 GetSpawnPoint() const;
    void Enlist(Enemy& enemy, bool isBoss);
    void ClearSummonEffects();
};

} // namespace Zorvan::Game::Earlier
