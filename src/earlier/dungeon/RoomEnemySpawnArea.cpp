/*
 * Keeps the list of enemies in a room's fight and turns their deaths into progress towards
 * clearing the room. Adding an enemy subscribes to its death, and that event later removes it from
 * the list. For an ordinary enemy it also raises the kill bonus, which triggers the clear effect
 * once it is high enough. The summed supply of the living enemies tells spawners how full the room
 * is.
 */
#include "earlier/dungeon/RoomEnemySpawnArea.h"

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyList.h"
#include "earlier/dungeon/RoomEnemyTable.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/effects/EnemySummonEffect.h"
#include "earlier/heroes/Hero.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/player/Role.h"
#include "earlier/spells/SpawnField.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(BossGenerateNode, boss, spawnNode);
ZORVAN_FIELDS(RoomEnemySpawnArea, _dungeonMainLevelEnemyTables, bosses, maxLivingSupply, mediumLivingSupply,
              lowLivingSupply, clearBonus);

void RoomEnemySpawnArea::GetSpawnFields() {
    CollectionExtention::Init(spawnFieldList, GetNode().GetAllBelow<SpawnField>());
    for (SpawnField* field : spawnFieldList) field->Init();
}

SpawnField* RoomEnemySpawnArea::GetRandField() const {
    return spawnFieldList.empty() ? nullptr : CollectionExtention::RandomElement(spawnFieldList).Get();
}

// Level 7 gives 7 / 3 = 2, the third table. If there are just two tables, index 2 isn't valid and
// the first table is used. The first table also serves when there is no hero or role.
RoomEnemyTable* RoomEnemySpawnArea::GetEnemyTable() const {
    constexpr int LevelsPerTable = 3;
    const BattleGameMode* mode = BattleGameMode::GetMain();
    const Role* role = mode && mode->hero ? mode->hero->role.Get() : nullptr;
    const int band = role ? role->dungeonMainLevel / LevelsPerTable : 0;
    return CollectionExtention::Get(_dungeonMainLevelEnemyTables,
                                    NumberExtention::IsValidIndex(band, _dungeonMainLevelEnemyTables) ? band : 0);
}

std::vector<Enemy*> RoomEnemySpawnArea::GetLivingEnemies() const { return EnemyList::GetLiving(enemyList); }

int RoomEnemySpawnArea::CountLivingSupply() const {
    int supply = 0;
    // Enemies that aren't alive yet add nothing, so they don't count towards the limit.
    for (const Enemy* enemy : enemyList)
        if (enemy && enemy->alive) supply += enemy->supply;
    return supply;
}

void RoomEnemySpawnArea::AddEnemy(Enemy& enemy) {
    if (!enemy.GetProxy()) {
        Log::Error(enemy.GetNode().GetPath(), ": an enemy needs a MonsterProxySkill, or nobody could slay it");
        enemy.GetNode().Destroy();
        return;
    }
    // Subscribes just when the enemy is new to the list. A second listener would count its bonus
    // twice.
    if (CollectionExtention::AddUnique(enemyList, &enemy))
        enemy.proxySkill->onDead.AddListener(this, &RoomEnemySpawnArea::NotifyEnemyDead);
}

void RoomEnemySpawnArea::NotifyEnemyDead(Damage* damage) {
    Enemy* enemy = EnemyList::GetVictim(damage);
    if (!enemy) return;
    // A boss leaves the list without adding to the kill bonus, so its death doesn't clear the room
    // from here.
    if (enemy->IsBoss())
        OnBossDead(*enemy);
    else
        OnEnemyDead(*enemy);
}

void RoomEnemySpawnArea::OnEnemyDead(Enemy& enemy) {
    std::erase(enemyList, &enemy);
    killBonus += enemy.GetProxy()->deadBonus;
    // With a clearBonus of 5000, a bonus of 4900 and an enemy worth 150 give 5050, which is
    // enough. The test stays true for later deaths, so ShowClearEffect can be called again.
    if (const BattleGameMode* mode = BattleGameMode::GetMain(); mode && killBonus >= clearBonus)
        mode->roomGenerator->ShowClearEffect();
}

void RoomEnemySpawnArea::OnBossDead(Enemy& boss) { std::erase(enemyList, &boss); }

void RoomEnemySpawnArea::StunEnemies() { EnemyList::Stun(enemyList); }

void RoomEnemySpawnArea::KillEnemies() {
    // One death may cause others, so all listeners are removed before the first enemy dies.
    for (const Enemy* enemy : enemyList)
        if (enemy) enemy->proxySkill->onDead.RemoveListener(this, &RoomEnemySpawnArea::NotifyEnemyDead);
    // The member list is emptied before the first death, so code that runs during the killing sees
    // a room without enemies.
    EnemyList::Kill(std::exchange(enemyList, {}));
}

void RoomEnemySpawnArea::ClearSummonEffect() {
    // Searches the scene, not this room's children, so circles of other spawners go too.
    for (EnemySummonEffect* effect : Scenes::FindAll<EnemySummonEffect>()) effect->GetNode().Destroy();
}

} // namespace Zorvan::Game::Earlier
