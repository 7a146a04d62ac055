#include "earlier/bullets/Bullet.h"

#include "earlier/FightTest.h"

namespace Zorvan::Game::Earlier {

class BulletTest : public FightTest {
protected:
    /// Shoots the main spell once at whoever stands nearest, and returns which of the dummies at these places it hurt.
    std::vector<bool> ShootAmong(const std::vector<Vec2>& places) {
        std::vector<const Enemy*> dummies;
        for (const Vec2 place : places) dummies.push_back(&Spawn("monsters/dummy", place));
        Play(0.2f);
        Fire(MainSpell, 0.05f);
        Play(2.5f);
        std::vector<bool> hurt;
        for (const Enemy* dummy : dummies) hurt.push_back(GetLoss(*dummy) > 0);
        return hurt;
    }

    static bool IsAnyFlying() { return !Scenes::FindAll<Bullet>().empty(); }
};

TEST_F(BulletTest, ABoltPassesThroughOneEnemyAndEndsInTheSecond) {
    Give("items/spells/bolt");
    EXPECT_EQ(ShootAmong({{2, 0}, {4, 0}, {6, 0}}), (std::vector{true, true, false}));
    EXPECT_FALSE(IsAnyFlying());
}

TEST_F(BulletTest, AWallEndsABolt) {
    Give("items/spells/bolt");
    AddWall({2, 0}, {0.5f, 6});
    EXPECT_EQ(ShootAmong({{4, 0}}), std::vector{false});
}

TEST_F(BulletTest, BulletsInFlightOutlastTheirItemTheirMonsterAndTheScene) {
    Item& bolt = Give("items/spells/frost_bolt");
    Spawn("monsters/dummy", {5, 0});
    Spawn("monsters/dummy", {6, 2});
    Driver::Hold("Fire0");
    PlayUntil("a shard", IsAnyFlying);
    Driver::Release("Fire0");
    bolt.Unload();
    PlayUntil(
        "the shard's end", [] { return !IsAnyFlying(); }, 4);

    Enemy& archer = SpawnFighting("monsters/archer", {-5, 0});
    PlayUntil("an arrow", IsAnyFlying);
    archer.GetNode().Destroy();
    PlayUntil(
        "the arrow's end", [] { return !IsAnyFlying(); }, 6);

    SpawnFighting("monsters/adept", {-5, 0});
    PlayUntil("an orb", IsAnyFlying);
    Begin();
    EXPECT_FALSE(IsAnyFlying());
}

} // namespace Zorvan::Game::Earlier
