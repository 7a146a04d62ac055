/*
 * Runs the enemy side of a fight in the current spawnArea. StartGenerate clears the previous
 * summoners and then either places the bosses or starts a summoner for a group, after which the
 * game mode enters battle. Pause, resume and stop act on the running summoners, while stun and
 * kill also reach the enemies in the area. StageClear closes the fight and reports the win.
 */
#include "earlier/dungeon/EnemyGenerator.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemySummoner.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomEnemyTable.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/spells/SpawnField.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EnemyGenerator) {
    ZORVAN_REQUIRED(summoner);
    ZORVAN_OPTIONAL(summonSoundPlayer, healthCoeffA, healthCoeffB, healthCoeffC, healthCoeffD, roomHealthGrowth);
}

void EnemyGenerator::StartGenerate() {
    isCleared = false;
    ClearSummoners();
    if (!spawnArea) return;
    spawnArea->killBonus = 0;
    ParseEnemyTable();
}

void EnemyGenerator::ClearSummoners() {
    // The list is emptied before the first Dead call, so code that Dead sets off cannot change the
    // vector being walked.
    for (EnemySummoner* running : std::exchange(summonerList, {})) running->Dead();
}

void EnemyGenerator::ParseEnemyTable() {
    if (!spawnArea->bosses.empty()) {
        SpawnBoss();
    } else if (const RoomEnemyTable* table = spawnArea->GetEnemyTable()) {
        if (RoomEnemyGroup* group = table->GetEnemyGroup()) SpawnEnemies(*group);
    } else {
        // A room with neither bosses nor a table has no fight, so BattleStart is skipped.
        return;
    }
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->BattleStart();
}

void EnemyGenerator::SpawnBoss() {
    Node& area = spawnArea->GetNode();
    for (const auto& [boss, spawnNode] : spawnArea->bosses)
        if (boss && spawnNode)
            spawnArea->AddEnemy(EnemySummoner::Spawn(*boss, spawnNode->GetPosition(), &area, nullptr));
}

void EnemyGenerator::SpawnEnemies(RoomEnemyGroup& enemyGroup) {
    SpawnField* field = spawnArea->GetRandField();
    if (!field) return;
    EnemySummoner& started = Instantiate(*summoner, &GetNode());
    // The field, the generator and the group are set before Init and Play, so both can use them.
    // The summoner receives the group's address, so the group has to outlive it.
    started.field = field;
    started.enemyGenerator = this;
    started.enemyGroup = &enemyGroup;
    started.Init();
    started.Play();
    summonerList.emplace_back(&started);
}

Enemy& EnemyGenerator::SummonSpawn(Enemy& source, Vec3 position) {
    Enemy& enemy = EnemySummoner::Spawn(source, position, &GetNode(), nullptr);
    enemy.StartControl();
    if (spawnArea) spawnArea->AddEnemy(enemy);
    return enemy;
}

void EnemyGenerator::PlaySummonSound(Vec3 position) {
    constexpr float GuardSeconds = 0.25f;
    if (!summonSoundPlayer) return;
    summonSoundPlayer->GetNode().SetPosition(position);
    summonSoundPlayer->Play(0, GuardSeconds);
}

// Pausing goes to the summoners alone; enemies that are already alive are not touched here.
void EnemyGenerator::PauseGenerate() { std::ranges::for_each(summonerList, &EnemySummoner::Pause); }

void EnemyGenerator::ResumeGenerate() { std::ranges::for_each(summonerList, &EnemySummoner::Resume); }

void EnemyGenerator::StopGenerate() { std::ranges::for_each(summonerList, &EnemySummoner::Stop); }

void EnemyGenerator::StunAll() {
    StopGenerate();
    if (!spawnArea) return;
    spawnArea->ClearSummonEffect();
    spawnArea->StunEnemies();
}

void EnemyGenerator::KillAll() {
    ClearSummoners();
    if (!spawnArea) return;
    spawnArea->ClearSummonEffect();
    spawnArea->KillEnemies();
}

bool EnemyGenerator::StageClear() {
    // The flag is set before KillAll, so a StageClear triggered by one of those deaths returns
    // false instead of winning twice.
    if (std::exchange(isCleared, true)) return false;
    KillAll();
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->WinBattle();
    return true;
}

} // namespace Zorvan::Game::Earlier
