/*
 * Takes the current arena from the stage director at each refresh and hands it to one function for
 * each part of the panel. The boss's health bar has two writers: RefreshBoss shows the real
 * health, and the coroutine FillBossBar animates the bar while the boss appears. The running state
 * of bossBornHealthBarTask decides which of them may write. Two annotation labels show messages
 * independently of the refresh.
 */
#include "game/screens/battle/BattleStatePanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/roles/enemies/Enemy.h"
#include "game/screens/BuffBagView.h"
#include "game/screens/PercentBar.h"
#include "game/screens/battle/BattleAnnotationLabel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BattleStatePanel) {
    ZORVAN_REQUIRED(scoreBar, timerLayout, timerLabel, arenaTitleLabel, bossPanel, bossHpBar, bossBuffBar,
                    excellentAchievedAnnotation, excellentRewardAnnotation);
    ZORVAN_OPTIONAL(bossCastBar);
    ZORVAN_METHODS(CloseSelectBonusChestAnnotation);
}

void BattleStatePanel::Construct() {
    Widget::Construct();
    excellentAchievedAnnotation->Construct();
    excellentRewardAnnotation->Construct();
}

void BattleStatePanel::Refresh() {
    Widget::Refresh();
    const StageDirectorLeaf* director = StageDirectorLeaf::Get();
    DungeonArenaLeaf* arena = director ? director->GetCurrentArena() : nullptr;
    // An arena of another class becomes null in these casts, so the parts that do not belong to it
    // are hidden.
    RefreshCombat(Cast<CombatArenaLeaf>(arena));
    RefreshBoss(Cast<BossArenaLeaf>(arena));
    RefreshTimer(arena ? arena->GetBattleTimer() : nullptr);
    RefreshArenaId(arena);
}

void BattleStatePanel::RefreshCombat(CombatArenaLeaf* arena) {
    Widgets::SetShown(scoreBar, arena != nullptr);
    if (!arena) return;
    const BattleScoreboardLeaf& board = *arena->GetBattleScoreboard();
    // An excellent score of 0 gives an empty bar instead of a division by zero.
    scoreBar->SetProgress(board.GetArenaExcellentScore() > 0 ? board.GetScore() / board.GetArenaExcellentScore() : 0);
}

void BattleStatePanel::RefreshBoss(BossArenaLeaf* arena) {
    // Without this return, the next refresh would overwrite the partly filled bar with the boss's
    // real health.
    if (bossBornHealthBarTask.IsRunning()) return;
    const EnemyPawnChunk* pawn = arena ? arena->GetBossPawn() : nullptr;
    EnemyBranch* boss = IsLive(pawn) ? pawn->GetEnemyObject() : nullptr;
    const bool isAlive = boss && boss->IsAlive();
    bossPanel->SetActive(isAlive);
    if (!isAlive) return;
    bossHpBar->SetHealth(boss->GetEnemyState()->GetHealth(), boss->GetEnemyState()->GetHealthMax());
    bossBuffBar->roleObject = boss;
    bossBuffBar->Refresh();
}

void BattleStatePanel::RefreshTimer(BattleTimerLeaf* timer) {
    const float remaining = timer ? timer->GetRemainTime() : 0;
    timerLayout->SetActive(remaining > 0);
    // The number is rounded: 12.4 shows 12. In the last half second the label can show 0 while the
    // layout is still visible.
    if (remaining > 0) timerLabel->SetText(std::to_string(RoundToInt(remaining)));
}

void BattleStatePanel::RefreshArenaId(DungeonArenaLeaf* arena) {
    if (arena && arena->stagePtr) arenaTitleLabel->SetText(arena->stagePtr->GetArenaTitle());
}

// RefreshBoss returns early while the task runs, so the panel and the buff bar have to be set up
// here.
void BattleStatePanel::PlayBossBornEffect(EnemyBranch* bossObject) {
    bossPanel->SetActive(true);
    bossBuffBar->roleObject = bossObject;
    bossBuffBar->RefreshRootList();
    bossBornHealthBarTask.Start(FillBossBar(bossObject));
}

// Adds the boss's own delta time in each frame. After 0.75 of the 1.5 seconds, a boss with 200
// health shows 100 of 200. The minimum keeps the last step at exactly full. The loop checks `boss`
// after each wait and ends early if it is gone.
Routine BattleStatePanel::FillBossBar(Ptr<EnemyBranch> boss) {
    constexpr float Duration = 1.5f;
    for (float elapsed = 0; elapsed < Duration && boss;) {
        elapsed += boss->GetDeltaTime();
        const float healthMax = boss->GetEnemyState()->GetHealthMax();
        bossHpBar->SetValue(std::min(elapsed / Duration, 1.0f) * healthMax, healthMax);
        co_await NextFrame();
    }
}

void BattleStatePanel::StopBossBornEffect(EnemyBranch* bossObject) {
    const float healthMax = bossObject->GetEnemyState()->GetHealthMax();
    bossHpBar->SetValue(healthMax, healthMax);
    // Once the task has stopped, RefreshBoss writes the bar again.
    bossBornHealthBarTask.Stop();
}

void BattleStatePanel::AnnotateArenaClear(const std::string& message, FProbe* probe) {
    Widgets::SetShown(excellentAchievedAnnotation, true);
    excellentAchievedAnnotation->PlayMessage(message, probe);
}

void BattleStatePanel::AnnotateArenaLoot(const std::string& message, FProbe* probe) {
    Widgets::SetShown(excellentRewardAnnotation, true);
    excellentRewardAnnotation->PlayMessage(message, probe);
}

// Ends the message of AnnotateArenaLoot, which has no timer of its own if the label's duration is
// 0.
void BattleStatePanel::CloseSelectBonusChestAnnotation(FProbe* probe) { excellentRewardAnnotation->Finish(probe); }

} // namespace Zorvan::Game
