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
    /// The template of the component that spawns enemies one by one. Each fight without bosses uses a new copy.
    Ptr<EnemySummoner> summoner;
    Ptr<SoundPlayer> summonSoundPlayer;
    /// A monster's base health at a level L is C + D / (B + A * L).
    float healthCoeffA = -1, healthCoeffB = 350, healthCoeffC = -14200, healthCoeffD = 5000000;
    /// How much the base health of monsters grows after every two rooms. 0.1 means 10 percent. Each finished stage
    /// counts as 20 rooms.
    float roomHealthGrowth = 0.1f;
    Ptr<RoomEnemySpawnArea> spawnArea; ///< Where the current room spawns its enemies, or null.

    /// Does nothing, and nothing calls it.
    void Init(BattleGameMode& mode) {}

    void StartGenerate();
    void ClearSummoners();
    /// Starts the fight. Spawns the room's bosses, or if the room has none, a random group from the room's table of
    /// enemies.
    void ParseEnemyTable();
    void SpawnBoss();
    void SpawnEnemies(RoomEnemyGroup& enemyGroup);
    /// Spawns a copy of the given enemy at once and adds it to the fight.
    Enemy& SummonSpawn(Enemy& source, Vec3 position);
    void PlaySummonSound(Vec3 position);

    void PauseGenerate();
    void ResumeGenerate();
    void StopGenerate();
    void StunAll();
    void KillAll();
    /// Kills the remaining enemies, places the rewards and ends the fight. If the fight has already ended, returns
    /// false and does nothing.
    bool StageClear();
    /// Returns true from the end of a fight until the next one begins.
    bool IsStageCleared() const { return isCleared; }

private:
    std::vector<Ptr<EnemySummoner>> summonerList;
    bool isCleared = false;
};

} // namespace Zorvan::Game::Earlier
