/*
 * Spawns a room's enemies in one of two ways and tells the game mode when the fight is won.
 * StartGenerate places bosses or runs endless waves under a limit that grows over time. LoadStage
 * picks sequences of groups instead, and Generate(order) fills a group of each up to its own
 * limit. Both ways share Spawn for births, and Enlist for the death listeners and enemyList.
 * LoadStage has to come before Generate(order), since it rolls the stock and the limits.
 */
#include "earlier/dungeon/EnemyGenerator_Deprecate.h"

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/buildings/PickupGenerator.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyList.h"
#include "earlier/dungeon/Room.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/monsters/Enemy.h"
#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EnemyGenerator_Deprecate, levelRooms, enemySummoner, maxSummon, _enemyGenerateList, _bossList,
              _enemySpawnAreas, enemySpawnTimeSpan, _maxLivingEnemy, _maxLivingGrowUp, _skipNextMinLiving, clearBonus);

BattleGameMode* EnemyGenerator_Deprecate::GetGameMode() const { return room ? room->gameMode.Get() : nullptr; }

PickupGenerator* EnemyGenerator_Deprecate::GetPickupGenerator() const {
    return room ? room->GetPickupGenerator() : nullptr;
}

std::vector<Enemy*> EnemyGenerator_Deprecate::GetLivingEnemies() const { return EnemyList::GetLiving(enemyList); }

int EnemyGenerator_Deprecate::GetSummonedCount() const {
    return static_cast<int>(EnemyList::GetLiving(summonEnemyList).size());
}

// Bosses and waves.

void EnemyGenerator_Deprecate::Generate() {
    if (IsEnabled()) StartGenerate();
}

void EnemyGenerator_Deprecate::StartGenerate() {
    constexpr int GrowthSteps = 4;
    generateTime = 0;
    enemyKillBonus = 0;
    currentMaxLiving = _maxLivingEnemy;
    // The limit can grow by four steps: a start of 5 with a growth of 2 ends at 5 + 4 * 2 = 13.
    finalMaxLiving = _maxLivingEnemy + GrowthSteps * _maxLivingGrowUp;
    if (!_bossList.empty())
        GenerateBoss();
    else if (_enemyGenerateList)
        generateTask.Start(RunGenerate());
}

void EnemyGenerator_Deprecate::GenerateBoss() {
    for (Enemy* boss : _bossList)
        if (boss) Enlist(Spawn(*boss, GetSpawnPoint(), nullptr), true);
}

Routine EnemyGenerator_Deprecate::RunGenerate() {
    constexpr int WaveCount = 3;
    for (;; co_await NextFrame()) {
        const EnemyGenerateStockGroup group = CollectionExtention::RandomElement(
            _enemyGenerateList->groups, std::mem_fn(&EnemyGenerateStockGroup::prior));
        const int total = group.total.Get();
        std::vector<Ptr<Enemy>> batch = BuildEnemyBatch(group.enemies, total);
        // The division drops the remainder: a total of 10 gives waves of 3, so at most 9 enemies
        // spawn. The batch lives in this routine's frame, which stays suspended during RunWave, so
        // the reference remains valid.
        for (int wave = 0; wave < WaveCount; ++wave) co_await RunWave(batch, total / WaveCount);

        // If more than _skipNextMinLiving enemies are alive after the waves, the timer is put
        // right at its threshold. TickMaxLiving then adds the frame's time, passes the threshold
        // and raises the limit at once.
        if (GetLivingEnemyCount() > _skipNextMinLiving) generateTime = enemySpawnTimeSpan;
        TickMaxLiving();
    }
}

/// Spawns `count` enemies from the end of the batch, or fewer if the batch is smaller. Waits while too many enemies are
/// alive. Ends with a pause of three seconds.
Routine EnemyGenerator_Deprecate::RunWave(std::vector<Ptr<Enemy>>& batch, int count) {
    constexpr float RestSeconds = 3;
    for (int left = std::min(count, static_cast<int>(batch.size())); left > 0; co_await NextFrame()) {
        // With a limit of 4 and 3 alive, one enemy spawns now and the rest wait until others die
        // or the limit rises.
        for (; left > 0 && GetLivingEnemyCount() < currentMaxLiving; --left)
            Enlist(SummonSpawn(*CollectionExtention::Pop(batch), GetSpawnPoint()), false);
        TickMaxLiving();
    }
    for (waveTime = 0; waveTime < RestSeconds; co_await NextFrame()) {
        waveTime += Time::GetDelta();
        TickMaxLiving();
    }
}

void EnemyGenerator_Deprecate::TickMaxLiving() {
    // Each call adds a whole frame's time, so a second call in the same frame would make the limit
    // grow too fast.
    generateTime += Time::GetDelta();
    if (generateTime <= enemySpawnTimeSpan) return;
    generateTime = 0;
    currentMaxLiving = std::min(currentMaxLiving + _maxLivingGrowUp, finalMaxLiving);
}

Vec3 EnemyGenerator_Deprecate::GetSpawnPoint() const {
    if (_enemySpawnAreas.empty()) return GetNode().GetPosition();
    return CollectionExtention::RandomElement(_enemySpawnAreas)->GetSpawnPoint();
}

// The sequence of groups.

void EnemyGenerator_Deprecate::LoadStage(int stage) {
    // Stages past the end reuse the last entry: with 3 entries, stage 7 reads index 2.
    const EnemyRoomSelector selector =
        CollectionExtention::Get(levelRooms, std::min(stage, static_cast<int>(levelRooms.size()) - 1));
    currentRoomList =
        CollectionExtention::RandomElement(selector.roomRandList, std::mem_fn(&EnemyRoomAreaSelection::areaPrior))
            .data.roomList;
    // The longest sequence sets the count. With sequences of 2 and 4 groups it is 4, and GetGroup
    // returns null for the shorter one's missing groups.
    groupCount = 0;
    for (const EnemyRoomSource& source : currentRoomList)
        if (source.room) groupCount = std::max(groupCount, static_cast<int>(source.room->groups.size()));
    currentGroupOrder = 0;
    InitGroup(0);
}

void EnemyGenerator_Deprecate::InitGroup(int order) {
    for (const EnemyRoomSource& source : currentRoomList) {
        EnemyGenerateGroup* group = source.GetGroup(order);
        if (!group) continue;
        group->maxLivingCount = CollectionExtention::RandomElement(group->maxLivingRandList,
                                                                   std::mem_fn(&EnemyGroupMaxLiving::maxLivingPrior))
                                    .maxLiving;
        for (EnemyGenerateSource& kind : group->enemies) {
            // The group belongs to the room data and may still list enemies from an earlier use.
            // HasStock would count those against the new stock.
            kind.spawnedEnemies.clear();
            kind.stockCount = kind.stock.Get();
        }
    }
}

void EnemyGenerator_Deprecate::Generate(int order) {
    bool hasSpawned = false, isAnyAlive = false;
    for (const EnemyRoomSource& source : currentRoomList) {
        EnemyGenerateGroup* group = source.GetGroup(order);
        if (!group) continue;
        int livingCount = 0;
        for (const EnemyGenerateSource& kind : group->enemies)
            livingCount += static_cast<int>(EnemyList::GetLiving(kind.spawnedEnemies).size());
        isAnyAlive |= livingCount > 0;
        // The |= evaluates FillGroup for each sequence that has a group, whereas || would skip the
        // others after the first spawn.
        hasSpawned |= FillGroup(*group, source.area, livingCount);
    }
    if (hasSpawned) return;

    if (currentGroupOrder >= groupCount) {
        // Past the last group, summoned enemies that are still alive hold back the end of the
        // stage.
        if (GetSummonedCount() == 0) StageClear();
    } else if (!isAnyAlive) {
        InitGroup(++currentGroupOrder);
        Generate();
    }
}

/// Spawns enemies of the group up to its limit. Returns whether any enemy was spawned.
bool EnemyGenerator_Deprecate::FillGroup(EnemyGenerateGroup& group, const EnemySpawnArea_Deprecate* area,
                                         int livingCount) {
    // Counting starts at those alive: a limit of 4 with 2 living leaves room for two. The valid
    // kinds are gathered anew for each spawn, because every addition to spawnedEnemies uses up
    // stock, and a death does not give it back.
    int count = livingCount;
    for (; count < group.maxLivingCount; ++count) {
        EnemyGenerateSource* kind =
            CollectionExtention::RandomElement(group.GetValidEnemies(), std::mem_fn(&EnemyGenerateSource::enemyPrior));
        if (!kind) break;
        Enemy& enemy = SummonSpawn(*kind->source, area ? area->GetSpawnPoint() : GetSpawnPoint());
        enemy.proxySkill->onDead.AddListener(this, &EnemyGenerator_Deprecate::TryGenerateWhenEnemyDead);
        kind->spawnedEnemies.emplace_back(&enemy);
        Enlist(enemy, false);
    }
    return count > livingCount;
}

// Births and deaths.

Enemy& EnemyGenerator_Deprecate::Spawn(Enemy& source, Vec3 point, AnimationInstanceEffectPlayer* spawnEffect) {
    Enemy& enemy = Instantiate(source, point, RotationZ(0), &GetNode());
    enemy.Init();
    // With a circle, the enemy is initialised now but born when the animation finishes. Without
    // one the birth happens at once, since no event would trigger it later.
    AnimationEffect* circle = nullptr;
    if (spawnEffect) {
        spawnEffect->Play(point, RotationZ(0));
        circle = CollectionExtention::First(spawnEffect->currentSpawnedInstances);
    }
    if (circle) {
        // The circles of all enemies share this event, so this circle gets an event of its own.
        circle->localAnimationFinish = {};
        circle->OnAnimationFinish().AddListener([rising = Ptr<Enemy>(&enemy)] {
            // The enemy may be gone by then, or already active, in which case a second Born is
            // avoided.
            if (rising && !rising->GetNode().IsActive()) rising->Born();
        });
    } else {
        enemy.Born();
    }
    if (BattleGameMode* mode = GetGameMode()) mode->InvokeEnemyBorn(&enemy);
    return enemy;
}

Enemy& EnemyGenerator_Deprecate::SummonSpawn(Enemy& source, Vec3 point) { return Spawn(source, point, enemySummoner); }

void EnemyGenerator_Deprecate::Enlist(Enemy& enemy, bool isBoss) {
    enemy.proxySkill->onDead.AddListener(this, isBoss ? &EnemyGenerator_Deprecate::NotifyBossDead
                                                      : &EnemyGenerator_Deprecate::NotifyEnemyDead);
    enemyList.emplace_back(&enemy);
}

void EnemyGenerator_Deprecate::RegisterSummonEnemy(Enemy& enemy, bool masterIsBoss) {
    // Summons of a boss share the boss listener. If one of them dies last, NotifyBossDead can
    // still clear the stage, which NotifyEnemyDead does not do.
    Enlist(enemy, masterIsBoss);
    summonEnemyList.emplace_back(&enemy);
}

void EnemyGenerator_Deprecate::NotifyEnemyDead(Damage* damage) {
    Enemy* enemy = EnemyList::GetVictim(damage);
    if (!enemy) return;
    std::erase(enemyList, enemy);
    enemyKillBonus += enemy->GetProxy()->deadBonus;
}

void EnemyGenerator_Deprecate::NotifyBossDead(Damage* damage) {
    std::erase(enemyList, EnemyList::GetVictim(damage));
    // With two bosses, the first death returns here and the second ends the fight. enemyList is
    // empty by then, so KillAll just stops the spawning and removes the circles.
    if (!enemyList.empty()) return;
    KillAll();
    StageClear();
}

void EnemyGenerator_Deprecate::StunAll() {
    StopGenerate();
    ClearSummonEffects();
    EnemyList::Stun(enemyList);
}

void EnemyGenerator_Deprecate::KillAll() {
    StopGenerate();
    ClearSummonEffects();
    for (const Enemy* enemy : enemyList) {
        if (!enemy) continue;
        // Without this, the deaths below would add kill bonuses, erase entries from enemyList
        // during the killing, and could clear the stage through NotifyBossDead. Both listeners are
        // removed, as the list does not record which one an enemy has.
        enemy->proxySkill->onDead.RemoveListener(this, &EnemyGenerator_Deprecate::NotifyEnemyDead);
        enemy->proxySkill->onDead.RemoveListener(this, &EnemyGenerator_Deprecate::NotifyBossDead);
    }
    EnemyList::Kill(enemyList);
}

void EnemyGenerator_Deprecate::ClearSummonEffects() {
    if (!enemySummoner || enemySummoner->animations.empty() || !enemySummoner->animations.front().effect) return;
    const AnimationEffectSource& source = enemySummoner->animations.front();
    // The clip identifies the circles: the entry's own, or the effect's if the entry has none. The
    // search covers the scene, so another effect with the same clip is destroyed as well.
    const AnimationClip* clip = source.animation ? source.animation.Get() : source.effect->GetAnimation();
    for (AnimationEffect* effect : Scenes::FindAll<AnimationEffect>())
        if (effect->GetAnimation() == clip) effect->GetNode().Destroy();
}

void EnemyGenerator_Deprecate::StageClear() {
    // The lists are emptied before WinBattle, which may start the next fight; clearing them
    // afterwards could drop enemies enlisted by then.
    enemyList.clear();
    summonEnemyList.clear();
    if (BattleGameMode* mode = GetGameMode()) mode->WinBattle();
}

} // namespace Zorvan::Game::Earlier
