/*
 * Switches between the state of a boss and the progress towards the kill bonus. Announcing an
 * enemy chooses the panel and remembers a boss, and the regular refresh then updates the bars and
 * swaps a fallen boss for one that still stands. Init hides both panels, so neither shows before
 * the first enemy is announced. The room number is refreshed separately.
 */
#include "earlier/screens/battle/EnemyStatePanel.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/EnemyGenerator_Deprecate.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/groups/MonsterSkill.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/screens/battle/EarlierBuffBagView.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EnemyStatePanel) {
    ZORVAN_REQUIRED(_enemyPanel, _bossPanel, _enemyKillBonusBar, _bossHpBar, _bossCastBar, _stageInfoText);
    ZORVAN_OPTIONAL(_enemyNextGenerateTimeBar, _bossBuffBar);
}

namespace {

/// Returns whether an enemy has died. `alive` is also false while a boss enters the room, but then the boss has health.
bool HasFallen(const Enemy& enemy) { return !enemy.alive && enemy.proxySkill->health.value < 1; }

// Returns the first boss in the area's list that hasn't fallen, or null if there is none. A boss
// that is still entering the room counts as standing.
Enemy* FindStandingBoss(const BattleGameMode* gameMode) {
    const EnemyGenerator* generator = gameMode ? gameMode->enemyGenerator.Get() : nullptr;
    if (!generator || !generator->spawnArea) return nullptr;
    for (Enemy* enemy : generator->spawnArea->enemyList)
        if (enemy && enemy->IsBoss() && !HasFallen(*enemy)) return enemy;
    return nullptr;
}

} // namespace

void EnemyStatePanel::Init() { Widgets::Hide(_bossPanel, _enemyPanel, _enemyNextGenerateTimeBar); }

void EnemyStatePanel::ListenEnemy(Enemy* enemy) {
    // Other enemies leave the boss unchanged, so those born during a boss fight don't switch the
    // panel. A second boss takes the place of the first at once.
    if (enemy && enemy->IsBoss()) boss = enemy;
    Widgets::SetShown(_enemyPanel, !boss);
    Widgets::SetShown(_bossPanel, static_cast<bool>(boss));
    if (boss) RefreshBossState(*boss);
}

void EnemyStatePanel::RefreshState(const BattleGameMode* gameMode) {
    // Searches only when the shown boss has fallen, so the display doesn't jump between two living
    // bosses. The result may be null, which is why the boss is tested again below.
    if (boss && HasFallen(*boss)) boss = FindStandingBoss(gameMode);
    if (boss)
        RefreshBossState(*boss);
    else
        Widgets::Hide(_bossPanel);
    // Runs during a boss fight too, so the bonus bar is kept current behind the scenes.
    if (gameMode && gameMode->GetRoom() && gameMode->enemyGenerator) RefreshEnemyState(*gameMode->enemyGenerator);
}

void EnemyStatePanel::RefreshBossState(Enemy& shown) {
    _bossHpBar->SetValue(shown.proxySkill->health);
    const Magic* magic = shown.currentSkill ? shown.currentSkill->GetMagic() : nullptr;
    const bool isPreparing = magic && magic->IsPreparing();
    Widgets::SetShown(_bossCastBar, isPreparing);
    if (isPreparing) _bossCastBar->SetProgress(magic->GetPrepareProgress());
    if (!_bossBuffBar) return;
    // Set at each refresh, because the shown boss can change between calls.
    _bossBuffBar->owner = &shown;
    _bossBuffBar->Refresh();
}

void EnemyStatePanel::RefreshEnemyState(const EnemyGenerator& generator) {
    // Both bonus values come from the spawn area, so without one the whole panel is hidden.
    if (const RoomEnemySpawnArea* area = generator.spawnArea)
        _enemyKillBonusBar->SetValue({area->killBonus, area->clearBonus});
    else
        Widgets::Hide(_enemyPanel);
}

void EnemyStatePanel::RefreshEnemyState(const EnemyGenerator_Deprecate& generator) {
    _enemyKillBonusBar->SetValue({generator.enemyKillBonus, generator.clearBonus});
    // A time span of 0 or less leaves the bar untouched, which also avoids a division by zero.
    if (_enemyNextGenerateTimeBar && generator.enemySpawnTimeSpan > 0)
        _enemyNextGenerateTimeBar->SetProgress(generator.generateTime / generator.enemySpawnTimeSpan);
}

void EnemyStatePanel::RefreshStageInfo(const BattleGameMode* gameMode) {
    // The stage counts from 0 but is shown from 1, while the room id is shown unchanged: stage 0
    // and room 3 give 1-3.
    if (const RoomGenerator* rooms = gameMode ? gameMode->roomGenerator.Get() : nullptr)
        _stageInfoText->SetText(std::to_string(rooms->stageId + 1) + "-" + std::to_string(rooms->roomId));
}

} // namespace Zorvan::Game::Earlier
