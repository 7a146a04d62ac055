/*
 * Shoots a spell or an amulet's shot at dummies in a dungeon battle and checks which of them the
 * leaping or splitting bullets reach. The constructor sets up the battle with an area made by
 * hand, Give mounts an item, and ShootAmong enters its dummies in that area before it fires.
 */
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"

namespace Zorvan::Game::Earlier {

/// Bullets that look for their next enemy do so in the spawn area of a real dungeon.
class SeekTest : public DungeonTest {
protected:
    SeekTest() {
        Begin();
        // The area is put in place before the battle starts.
        GetBattle().enemyGenerator->spawnArea = &Node::Make("Area").Add<RoomEnemySpawnArea>();
        GetHero().GetNode().SetPosition(Vec3(-3, 0, 0));
        GetHero().GetProxy()->StartBattle();
    }

    static void Give(const std::string& path) {
        ItemSource& source = Load<ItemSource>("items/" + path + ".json");
        source.Init();
        source.Spawn(&GetHero())->Mount();
    }

    /// Shoots the main spell once among dummies, and returns which of them it has hurt.
    static std::vector<bool> ShootAmong(const std::vector<Vec2>& places) {
        std::vector<const ProxySkill*> bodies;
        for (const Vec2 place : places) {
            Enemy& dummy = Instantiate(Load<Enemy>("monsters/dummy.json"), Vec3(place, 0), Quat(1, 0, 0, 0));
            dummy.Init();
            dummy.Born();
            // Spawning is not enough: the dummy must also stand in the area's list, where the
            // bullets look for their next enemy.
            GetArea().enemyList.emplace_back(&dummy);
            bodies.push_back(dummy.proxySkill);
        }
        Play(0.3f);
        Driver::Hold("Fire0");
        Play(0.1f);
        Driver::Release("Fire0");
        Play(2.5f);
        std::vector<bool> hurt;
        for (const ProxySkill* body : bodies) hurt.push_back(body->health.value < body->health.max);
        return hurt;
    }
};

TEST_F(SeekTest, AShardLeapsOnTwiceAndNeverBack) {
    Give("spells/frost_bolt");
    // From the second dummy the way back to the first is 2 and the way on to the third 2.5, so a
    // shard that took the nearest without remembering its hits would turn back. Two leaps make
    // three victims, and the fourth goes unhurt.
    EXPECT_EQ(ShootAmong({{-1, 0}, {-1, 2}, {1.5f, 2}, {3.5f, -1}}), (std::vector{true, true, true, false}));
}

TEST_F(SeekTest, ThePuffballsSparksFindAnEnemyOutOfTheLineOfFire) {
    Give("amulets/split");
    EXPECT_EQ(ShootAmong({{-1, 0}, {-1, 2.5f}}), (std::vector{true, true}));
}

} // namespace Zorvan::Game::Earlier
