/*
 * Runs a coroutine that works through a batch of enemies drawn from the group and spawns them one
 * at a time into the room's spawn area. The living supply of that area decides whether the next
 * enemy must wait and how long the pause after it lasts. When the batch is used up, a new one is
 * built, so spawning goes on until it is stopped or the room is gone. The static spawn function
 * doesn't depend on this loop and needs no summoner object.
 */
#include "earlier/dungeon/EnemySummoner.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomEnemyTable.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/EnemySummonEffect.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/spells/SpawnField.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EnemySummoner, _lowSpawnSpeed, _highSpawnSpeed);

namespace {

// The circle is looked up right after Play, so the effect must create it within that call.
void RaiseFromCircle(Enemy& enemy, AnimationInstanceEffectPlayer& effect, Vec3 position) {
    effect.Play(position, RotationZ(0));
    if (auto* circle = Cast<EnemySummonEffect>(CollectionExtention::First(effect.currentSpawnedInstances).Get())) {
        circle->BindEnemy(enemy);
        return;
    }
    // With no circle to raise the enemy, it would stay unborn and idle, so both steps are done
    // here at once.
    Log::Error(effect.GetNode().GetPath(), ": a summon effect must spawn an EnemySummonEffect without delay");
    enemy.Born();
    enemy.StartControl();
}

} // namespace

Enemy& EnemySummoner::Spawn(Enemy& source, Vec3 position, Node* parent, AnimationInstanceEffectPlayer* spawnEffect) {
    BattleGameMode* mode = BattleGameMode::GetMain();
    Enemy& enemy = Instantiate(source, position, RotationZ(0), parent);
    enemy.Init();
    if (spawnEffect) {
        RaiseFromCircle(enemy, *spawnEffect, position);
        if (mode && mode->enemyGenerator) mode->enemyGenerator->PlaySummonSound(position);
    } else {
        enemy.Born();
    }
    // With a spawn effect, listeners may receive the enemy before it has appeared.
    if (mode) mode->InvokeEnemyBorn(&enemy);
    return enemy;
}

void EnemySummoner::Init() {
    SkillComponent::Init();
    // Room::Init hands the area to the generator, so it must run before this.
    spawnArea = enemyGenerator->spawnArea;
}

void EnemySummoner::Play() {
    if (IsEnabled()) spawnTask.Start(RunGenerate());
}

void EnemySummoner::Stop() {
    // The coroutine counts from the start of the list, so a leftover batch would be spawned again
    // by the next Play. An empty list makes it build a new one.
    currentEnemySourceList.clear();
    spawnTask.Stop();
}

void EnemySummoner::Dead() {
    Stop();
    GetNode().Destroy();
}

Routine EnemySummoner::RunGenerate() {
    constexpr float FirstDelay = 0.5f;
    co_await Seconds(FirstDelay);
    // The spawn area and its field become null when their room is destroyed.
    for (std::size_t next = 0; spawnArea && field; co_await NextFrame()) {
        // Even here the loop waits for the next frame, so a pause keeps the place in the batch.
        if (paused) continue;
        if (next >= currentEnemySourceList.size()) {
            BuildEnemySourceList();
            next = 0;
        }
        const int supply = spawnArea->CountLivingSupply();
        if (currentEnemySourceList.empty() || supply >= spawnArea->maxLivingSupply) continue;

        // With the default values, a supply of 150 is below 200, so the wait is 1 / 5 = 0.2
        // seconds. At 200 or more it is 1 / 0.5 = 2 seconds.
        const float speed = supply < spawnArea->lowLivingSupply ? _highSpawnSpeed : _lowSpawnSpeed;
        Enemy& source = *currentEnemySourceList[next++];
        spawnArea->AddEnemy(Spawn(source, field->GetSpawnPosition(), &spawnArea->GetNode(), source.summonEffect));
        co_await Seconds(1 / speed);
    }
}

void EnemySummoner::BuildEnemySourceList() {
    currentEnemySourceList = BuildEnemyBatch(enemyGroup->enemies, enemyGroup->total.Get());
}

} // namespace Zorvan::Game::Earlier
