/*
 * Adds up the supply values of the enemies passed to it, and plays a hook once when the sum
 * reaches the arena's threshold. Play fixes that threshold, so scales added later do not change it
 * until the next Play.
 */
#include "game/dungeon/arenas/BattleScoreboard.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/EnemyGeneration.h"
#include "game/dungeon/stages/StageTable.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleScoreboardData, excellentScore);

void BattleScoreboardLeaf::SetUp() {
    SpellLeaf::SetUp();
    excellentProcedureLeaf = NewHook<FFlipbookProcedure>();
}

void BattleScoreboardLeaf::SetArena(DungeonArenaLeaf* value) {
    thisArena = value;
    SetObject(value->GetObject());
}

void BattleScoreboardLeaf::Clear(FProbe* probe) {
    Reset(probe);
    SpellLeaf::Clear(probe);
}

void BattleScoreboardLeaf::Reset(FProbe*) {
    scoreValue = 0;
    hasExcellentAchieved = false;
    // Play resets the score but keeps this list, so scales added before it count towards the
    // threshold.
    excellentScaleAttributeLeaf->attributeList.clear();
}

void BattleScoreboardLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    scoreValue = 0;
    hasExcellentAchieved = false;
    const FEnemyGenerationData& generation = DungeonStageTableAsset::Get()->GetEnemyGeneration(*thisArena->stagePtr);
    const float score = thisData->excellentScore * excellentScaleAttributeLeaf->GetValue(probe);
    // With an excellentScore of 100, an attribute value of 1.5, a spawn scale of 2 and a duration
    // scale of 0.5, the threshold is 150.
    arenaExcellentScore = generation.combatDurationScale * (generation.spawnCountScale * score);
}

void BattleScoreboardLeaf::AddEnemyScore(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    scoreValue += EnemyDirectorLeaf::GetSupply(*enemyPawn);
    // Reaching the threshold exactly is enough. The score keeps growing afterwards, but the flag
    // stops the hook from playing again.
    if (hasExcellentAchieved || scoreValue < arenaExcellentScore) return;
    hasExcellentAchieved = true;
    excellentProcedureLeaf->Perform(probe);
}

void BattleScoreboardLeaf::AddExcellentScale(AttributeLeaf* attribute, FProbe* probe) {
    excellentScaleAttributeLeaf->AddAttribute(attribute, probe);
}

} // namespace Zorvan::Game
