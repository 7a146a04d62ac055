/*
 * Runs the countdown of a combat, which stands still without a living hero and reports its end to
 * the arena through Finished.
 */
#include "game/dungeon/arenas/BattleTimer.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/EnemyGeneration.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleTimerData, duration);

void BattleTimerLeaf::SetArena(DungeonArenaLeaf* value) {
    thisArena = value;
    SetObject(value->GetObject());
}

FProcedure* BattleTimerLeaf::NewProcedure() { return NewOwned<FFlipbookProcedure>(this); }

void BattleTimerLeaf::Play(FProbe* probe) {
    const FEnemyGenerationData& generation = DungeonStageTableAsset::Get()->GetEnemyGeneration(*thisArena->stagePtr);
    // The duration is settled once per start: with a base of 30 and a scale of 1.5, the combat
    // lasts 45 seconds.
    durationValue = generation.combatDurationScale * thisData->duration;
    DelaySpellNativeLeaf::Play(probe);
}

void BattleTimerLeaf::Stopped(FProbe* probe) {
    DelaySpellNativeLeaf::Stopped(probe);
    thisArena->Finished(probe);
}

float BattleTimerLeaf::GetDeltaTime() const {
    const HeroBranch* hero = HeroBranch::Get();
    // A delta of zero adds no time, so the countdown resumes where it was. A missing hero counts
    // as a dead one.
    return hero && hero->IsAlive() ? DelaySpellNativeLeaf::GetDeltaTime() : 0;
}

} // namespace Zorvan::Game
