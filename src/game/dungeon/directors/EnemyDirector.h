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

/// How fast enemies come: seconds between two of them, fewer while the room is empty and more while it is full. The
/// counts are percent of the supply budget.
struct FEnemySpawnControlData {
    float period = 0.2f;
    int lowCount = 40;
    float lowCountPeriod = 0.05f;
    int highCount = 80;
    float highCountPeriod = 0.5f;
    static void Describe(RecordBuilder<FEnemySpawnControlData>& record);
};

/// Runs the waves of a fight. Each enemy weighs its supply; a ticker spawns one after the other, and pauses while those
/// alive weigh as much as the budget allows. Which enemy comes is the legion's choice.
class EnemyDirectorLeaf : public RoleDirectorLeaf {
    ZORVAN_CLASS(EnemyDirectorLeaf, RoleDirectorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    /// Starts the waves, with the legion, the control data and the field slot that were set.
    void Play(FProbe* probe);
    /// No more enemies come, and the hero stops fighting.
    void Finish(FProbe* probe);
    /// Those that are left fall.
    void Stopped(FProbe* probe);

    /// One tick of the waves.
    void SpawnEnemy(FProbe* probe);
    EnemyPawnChunk* SpawnEnemy(DungeonArenaLeaf* arena, const FEnemyGradeData* gradeData, int grade, float rank,
                               FProbe* probe);
    EnemyPawnChunk* SpawnEnemyInternal(DungeonArenaLeaf* arena, EnemyPawnChunk* pawnClass, FProbe* probe);
    /// An enemy has been killed; its body has gone.
    void EnemyFinished(EnemyPawnChunk* enemyPawn, FProbe* probe);
    void RemoveEnemy(EnemyPawnChunk* enemyPawn, FProbe* probe);
    /// Those that went with their room before they were dead.
    void ForgetRuinedEnemies();
    /// A supply, scaled to the current arena and to how far the run has come.
    int CalculateEnemyCountMax(float defaultSupply) const;

    const std::vector<Ptr<EnemyPawnChunk>>& GetEnemyPawns() const { return enemyPawnList; }
    float GetEnemySupply() const { return enemySupplyValue; }
    float GetEnemySupplyMax() const { return enemySupplyMax; }
    EnemyLegionLeaf* legionPointer = nullptr;
    FEnemySpawnControlData spawnControlData;
    Node* GetFieldSlot() const;
    void SetFieldSlot(Node* value);
    /// All enemies share these, so that a crowd sounds no louder than a few.
    FFlipbookEffectPlayerLeaf* GetSkillEffectPlayer() const { return skillEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const { return bornEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const { return deadEffectPlayerLeaf; }

    /// What an enemy weighs, in the budget and in the score.
    static float GetSupply(const EnemyPawnChunk& enemyPawn);
    /// None outside the dungeon.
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
