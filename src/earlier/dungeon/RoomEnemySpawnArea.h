#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class RoomEnemyTable;
class SpawnField;

/// A boss of a room, and the node at which it spawns.
struct BossGenerateNode {
    Ptr<Enemy> boss;
    Ptr<Node> spawnNode;

    static void Describe(RecordBuilder<BossGenerateNode>& record);
};

/// Says which enemies fight in a room, where they spawn and how many may be alive at once. Also lists the enemies of
/// the present fight.
class RoomEnemySpawnArea : public ActorComponent {
    ZORVAN_CLASS(RoomEnemySpawnArea, ActorComponent)
public:
    /// The bosses of the room. If there are any, the fight is against them, and the enemy tables are not used.
    std::vector<BossGenerateNode> bosses;
    /// The limit for the sum of Enemy::supply over all living enemies. At this sum, no more enemies spawn.
    int maxLivingSupply = 600;
    int mediumLivingSupply = 400; ///< Content may set it, but nothing uses it.
    /// Enemies spawn faster while the sum of Enemy::supply over all living enemies is below this.
    int lowLivingSupply = 200;
    int clearBonus = 5000; ///< The room is cleared when killBonus reaches this.
    int killBonus = 0;     ///< The sum of the bonuses of all enemies killed in this fight.
    /// The enemies of the fight, in the order in which they were added. An entry may be null, or not yet alive.
    std::vector<Ptr<Enemy>> enemyList;

    void Init() { GetSpawnFields(); }
    /// Finds and initialises the SpawnFields on this node and its children.
    void GetSpawnFields();
    /// Returns how many SpawnFields the room has. Nothing calls this.
    int GetFieldCount() const { return static_cast<int>(spawnFieldList.size()); }
    /// Returns a random SpawnField of the room, or null if it has none.
    SpawnField* GetRandField() const;
    /// Returns the enemy table for the dungeon level that the player has chosen, or null if there are no tables.
    RoomEnemyTable* GetEnemyTable() const;

    /// Returns all enemies of the fight that are alive. The game never calls this.
    std::vector<Enemy*> GetLivingEnemies() const;
    /// Returns the sum of Enemy::supply over all living enemies.
    int CountLivingSupply() const;
    /// Returns whether another enemy may spawn. Nothing calls this.
    bool CanSummon() const { return CountLivingSupply() < maxLivingSupply; }

    /// Adds an enemy to the fight. If the enemy's body is not a MonsterProxySkill, destroys the enemy and logs an
    /// error.
    void AddEnemy(Enemy& enemy);
    void NotifyEnemyDead(Damage* damage);
    void OnEnemyDead(Enemy& enemy);
    void OnBossDead(Enemy& boss);
    void StunEnemies();
    /// Kills all enemies without adding to the kill bonus.
    void KillEnemies();
    /// Destroys all summoning circles of the scene.
    void ClearSummonEffect();

private:
    /// The first table is for the main levels 0 to 2 of the dungeon, the second for 3 to 5, and so on.
    std::vector<Ptr<RoomEnemyTable>> _dungeonMainLevelEnemyTables;
    std::vector<Ptr<SpawnField>> spawnFieldList;
};

} // namespace Zorvan::Game::Earlier
