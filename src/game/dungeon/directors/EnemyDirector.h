#pragma once

#include <vector>

#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class EnemyLegionLeaf;
class EnemyPawnChunk;
class EnemySummonerLeaf;
class FFlipbookEffectPlayerLeaf;
class FPeriodTickerData;
class PeriodTickerLeaf;
class SpawnFieldMuzzleLeaf;
struct FEnemyGradeData;

/// Settings for how fast enemies appear. A period is the time between two enemies in seconds. lowCountPeriod is used
/// while the living enemies take up less than lowCount percent of the budget, and highCountPeriod while they take up
/// more than highCount percent. Otherwise `period` is used.
struct FEnemySpawnControlData {
    float period = 0.2f;
    int lowCount = 40;
    float lowCountPeriod = 0.05f;
    int highCount = 80;
    float highCountPeriod = 0.5f;
    static void Describe(RecordBuilder<FEnemySpawnControlData>& record);
};

/// Creates the waves of enemies in a fight. Each enemy has a supply, which is a measure of its strength. New enemies
/// appear one after another while the supply of all living enemies is below the budget. The legion picks the next
/// enemy.
class EnemyDirectorLeaf : public RoleDirectorLeaf {
    ZORVAN_CLASS(EnemyDirectorLeaf, RoleDirectorLeaf)
public:
    /// Picks the next enemy of a wave. Must be set before Play.
    EnemyLegionLeaf* legionPointer = nullptr;
    FEnemySpawnControlData spawnControlData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    /// Starts the waves. The caller must first set legionPointer and spawnControlData, and call SetFieldSlot.
    void Play(FProbe* probe);
    /// Ends the waves. The hero stops fighting.
    void Finish(FProbe* probe);
    /// Kills the enemies that are left.
    void Stopped(FProbe* probe);

    /// Spawns the next enemy of the wave.
    void SpawnEnemy(FProbe* probe);
    EnemyPawnChunk* SpawnEnemy(DungeonArenaLeaf* arena, const FEnemyGradeData* gradeData, int grade, float rank,
                               FProbe* probe);
    EnemyPawnChunk* SpawnEnemyInternal(DungeonArenaLeaf* arena, EnemyPawnChunk* pawnClass, FProbe* probe);
    /// Called when an enemy has been killed.
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe);
    /// Called when the body of an enemy has vanished.
    void RemoveEnemy(EnemyPawnChunk* enemyPawn, FProbe* probe);
    /// Removes enemies from the list if they were destroyed together with their room.
    void ForgetRuinedEnemies();
    /// Multiplies `defaultSupply` by the factors for the current arena and for the position in the run. Returns the
    /// rounded result.
    int CalculateEnemyCountMax(float defaultSupply) const;

    const std::vector<Ptr<EnemyPawnChunk>>& GetEnemyPawns() const { return enemyPawnList; }
    float GetEnemySupply() const { return enemySupplyValue; }
    float GetEnemySupplyMax() const { return enemySupplyMax; }
    Node* GetFieldSlot() const;
    void SetFieldSlot(Node* value);
    // All enemies share these effect players, so that many enemies are not louder than a few.
    FFlipbookEffectPlayerLeaf* GetSkillEffectPlayer() const { return skillEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const { return bornEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const { return deadEffectPlayerLeaf; }

    /// Returns the supply of an enemy, which is a measure of its strength.
    static float GetSupply(const EnemyPawnChunk& enemyPawn);
    /// Returns the director of the current run, or null outside the dungeon.
    static EnemyDirectorLeaf* Get();

private:
    EnemySummonerLeaf* summonerLeaf = nullptr;
    SpawnFieldMuzzleLeaf* spawnFieldMuzzleLeaf = nullptr;
    PeriodTickerLeaf* spawnMachineLeaf = nullptr;
    std::vector<Ptr<EnemyPawnChunk>> enemyPawnList;
    float enemySupplyValue = 0;
    FFlipbookEffectPlayerLeaf *skillEffectPlayerLeaf = nullptr, *bornEffectPlayerLeaf = nullptr,
                              *deadEffectPlayerLeaf = nullptr;
    FPeriodTickerData* tickerLocalData = nullptr;
    float enemySupplyMax = 100, enemyLowSupplyMax = 100, enemyHighSupplyMax = 100;

    float ChoosePeriod() const;
};

} // namespace Zorvan::Game
