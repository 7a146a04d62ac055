#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class RoomEnemyTable;
class SpawnField;

/// Names a boss, and the node at which it appears in its room.
struct BossGenerateNode {
    Ptr<Enemy> boss;
    Ptr<Node> spawnNode;

    static void Describe(RecordBuilder<BossGenerateNode>& record);
};

/// Says who fights in a room, where they appear and how crowded it may get, and keeps the list of those who are there.
/// Each enemy takes up its supply while it lives, and pays its bonus when it dies.
class RoomEnemySpawnArea : public ActorComponent {
    ZORVAN_CLASS(RoomEnemySpawnArea, ActorComponent)
public:
    std::vector<BossGenerateNode> bosses; ///< With any, the room is a boss fight.
    int maxLivingSupply = 600;            ///< Nobody is summoned at or above it.
    int mediumLivingSupply = 400;
    int lowLivingSupply = 200; ///< Below it, enemies are summoned quickly.
    int clearBonus = 5000;     ///< The kill bonus that clears the room.
    int killBonus = 0;
    /// Holds the enemies in the order of their arrival. Some may be gone, or not yet alive.
    std::vector<Ptr<Enemy>> enemyList;

    void Init() { GetSpawnFields(); }
    /// Gathers the fields on the node and below it.
    void GetSpawnFields();
    int GetFieldCount() const { return static_cast<int>(spawnFieldList.size()); }
    /// Returns null when there is no field.
    SpawnField* GetRandField() const;
    /// Returns the table for the dungeon level that the player has chosen, or null when there are no tables.
    RoomEnemyTable* GetEnemyTable() const;

    std::vector<Enemy*> GetLivingEnemies() const;
    int CountLivingSupply() const;
    bool CanSummon() const { return CountLivingSupply() < maxLivingSupply; }

    /// Adds an enemy to the fight. One without a body is a mistake of content, and is taken away.
    void AddEnemy(Enemy& enemy);
    void NotifyEnemyDead(Damage* damage);
    void OnEnemyDead(Enemy& enemy);
    void OnBossDead(Enemy& boss);
    void StunEnemies();
    /// Kills them without any bonus.
    void KillEnemies();
    /// Destroys all summoning circles of the scene.
    void ClearSummonEffect();

private:
    std::vector<Ptr<RoomEnemyTable>> _dungeonMainLevelEnemyTables; ///< Has one for every three main levels.
    std::vector<Ptr<SpawnField>> spawnFieldList;
};

} // namespace Zorvan::Game::Earlier
