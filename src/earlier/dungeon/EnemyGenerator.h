#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class EnemySummoner;
class RoomEnemyGroup;
class RoomEnemySpawnArea;
class SoundPlayer;

/// Fills the current room with its bosses or with a stream of enemies, and ends the fight.
class EnemyGenerator : public ActorComponent {
    ZORVAN_CLASS(EnemyGenerator, ActorComponent)
public:
    Ptr<EnemySummoner> summoner; ///< A template. Each stream of enemies gets a copy.
    Ptr<SoundPlayer> summonSoundPlayer;
    /// A monster's base health at a level L is C + D / (B + A * L).
    float healthCoeffA = -1, healthCoeffB = 350, healthCoeffC = -14200, healthCoeffD = 5000000;
    float roomHealthGrowth = 0.1f;     ///< The share of the base health that every second room adds.
    Ptr<RoomEnemySpawnArea> spawnArea; ///< The area of the current room, or null.

    void Init(BattleGameMode& mode) {}

    void StartGenerate();
    void ClearSummoners();
    void ParseEnemyTable();
    void SpawnBoss();
    void SpawnEnemies(RoomEnemyGroup& enemyGroup);
    /// Adds an enemy to the fight at once.
    Enemy& SummonSpawn(Enemy& source, Vec3 position);
    void PlaySummonSound(Vec3 position);

    void PauseGenerate();
    void ResumeGenerate();
    void StopGenerate();
    void StunAll();
    void KillAll();
    /// Kills who is left, places the rewards and ends the fight. When that has happened already, as after the death of
    /// another boss, it does nothing and returns false.
    bool StageClear();
    /// Returns true from the end of a fight until the next one begins.
    bool IsStageCleared() const { return isCleared; }

private:
    std::vector<Ptr<EnemySummoner>> summonerList;
    bool isCleared = false;
};

} // namespace Zorvan::Game::Earlier
