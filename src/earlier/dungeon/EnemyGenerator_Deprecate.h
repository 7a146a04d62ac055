#pragma once

#include <vector>

#include "earlier/dungeon/EnemyGenerateData_Deprecate.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class PickupGenerator;

/// The first way to fill a room, which the room carries itself. It spawns bosses, endless waves under a limit that
/// grows with time, or a sequence of groups of which each begins when the one before it is wiped out.
class EnemyGenerator_Deprecate : public ActorComponent {
    ZORVAN_CLASS(EnemyGenerator_Deprecate, ActorComponent)
public:
    std::vector<EnemyRoomSelector> levelRooms; ///< Has one for each stage; the last serves all further ones.
    Ptr<AnimationInstanceEffectPlayer> enemySummoner;
    int maxSummon = 15;
    float enemySpawnTimeSpan = 60; ///< Seconds after which the limit of the waves grows.
    int clearBonus = 5000;

    Ptr<Room> room;
    float waveTime = 0;     ///< Seconds of the rest after a wave.
    float generateTime = 0; ///< Seconds since the limit has last grown.
    int enemyKillBonus = 0;
    int currentMaxLiving = 0;

    BattleGameMode* GetGameMode() const;
    PickupGenerator* GetPickupGenerator() const;
    std::vector<Enemy*> GetLivingEnemies() const;
    int GetLivingEnemyCount() const { return static_cast<int>(enemyList.size()); }
    int GetSummonedCount() const;
    bool CanSummon() const { return GetSummonedCount() < maxSummon; }

    void Init() { generateTask.Stop(); }
    /// Starts the bosses or the waves, if the generator is enabled.
    void Generate();
    void StartGenerate();
    void GenerateBoss();
    void StopGenerate() { generateTask.Stop(); }

    /// Picks the sequence of groups for a stage.
    void LoadStage(int stage);
    void InitGroup(int order);
    /// Fills the groups of one place in the sequence up to their limits, or moves on when they are wiped out.
    void Generate(int order);

    /// With a spawn effect the enemy is born when that ends, else at once.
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
    int _maxLivingEnemy = 20, _maxLivingGrowUp = 5; ///< The first limit of the waves, and each of its four steps.
    int _skipNextMinLiving = 10; ///< With more enemies left after three waves, the limit grows at once.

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
