/*
 * Shoots real spells, lets real monsters shoot, and checks whom the bullets hurt, how they move
 * and when they are gone. ShootAmong serves the tests that ask who was hit; the others wait until
 * a bullet is in the air and then measure it. Where a test changes a loaded asset, it does so
 * before the item is given, since the bullets shot afterwards must carry the change.
 */
#include "earlier/bullets/Bullet.h"

#include "earlier/Authored.h"
#include "earlier/FightTest.h"
#include "earlier/bullets/BulletBody.h"
#include "earlier/bullets/BulletTrail.h"
#include "earlier/emitters/BulletEmitter.h"
#include "engine/animation/Animator.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"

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
        // The answers come in the order of the places, so a test can compare them with a plain
        // list.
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
    // The wall stands across the line of fire, in front of the dummy at x = 4, and is 6 high, so
    // the bolt cannot pass beside it.
    AddWall({2, 0}, {0.5f, 6});
    EXPECT_EQ(ShootAmong({{4, 0}}), std::vector{false});
}

TEST_F(BulletTest, ATrailWithoutADistanceBetweenItsPointsIsAnErrorAndItsBulletFlies) {
    auto& trail = *Load<Bullet>("bullets/bolt").GetNode().GetBelow<BulletTrail>();
    Authored<float>(trail, "_pathRecordDistance") = 0;
    Authored<float>(trail, "_emitLength") = 1;
    Give("items/spells/bolt");
    EXPECT_EQ(ShootAmong({{2, 0}}), std::vector{true});
    // The bad value must be reported by its name, and yet the shot above has hit: the trail's
    // error may not stop the bullet.
    EXPECT_NE(TakeErrors().find("pathRecordDistance must be above 0"), std::string::npos);
}

TEST_F(BulletTest, ATrailFollowsTheClipOfItsSpriteAndFlipsWithIt) {
    auto& source = *Load<Bullet>("bullets/bolt").GetNode().GetBelow<BulletTrail>();
    Authored<float>(source, "_flipSpeed") = 20;
    source.GetNode().Add<Animator>();
    Give("items/spells/bolt");
    Driver::Hold("Fire0");
    PlayUntil("a shot", IsAnyFlying);
    Driver::Release("Fire0");
    const BulletTrail& trail = *Scenes::Find<Bullet>()->trail;
    const Material& material = trail.GetNode().Get<LineRenderer>()->GetMaterial();
    Sprite& next = *Assets::Load<Sprite>("projectiles/fireball-n-1.png");
    // The sprite is swapped by hand, as a clip would do it. One step later the trail's material
    // must show the new texture.
    trail.model.renderer->sprite = &next;
    Driver::Step();
    EXPECT_EQ(material.GetTexture(), &next.GetTexture());
    const float height = material.GetTextureScale().y;
    // At a flip speed of 20 a flip is due after 1 / 20 = 0.05 s, so the height changes its sign
    // once. After twice that time it could have turned back.
    Play(0.05f);
    EXPECT_EQ(material.GetTextureScale().y, -height);
}

TEST_F(BulletTest, AShotThatHangsInTheAirHitsOnlyWhoTouchesItWhenItFlies) {
    for (const bool leaves : {false, true}) {
        SCOPED_TRACE(leaves);
        Begin();
        Load("items/spells/bolt").GetBelow<BulletEmitter>()->emitDelay = 0.5f;
        Give("items/spells/bolt");
        const Enemy& dummy = Spawn("monsters/dummy", {1, 0});
        Driver::Hold("Fire0");
        PlayUntil("a shot", IsAnyFlying);
        Driver::Release("Fire0");
        // The shot hangs for 0.5 s. After 0.2 s it has hurt nobody, though the dummy is close, and
        // there is still time to move the dummy out of the way before it flies.
        Play(0.2f);
        EXPECT_EQ(GetLoss(dummy), 0);
        if (leaves) Place(dummy, {0, 3});
        Play(1);
        EXPECT_EQ(GetLoss(dummy) > 0, !leaves);
    }
}

TEST_F(BulletTest, BulletsInFlightOutlastTheirItemTheirMonsterAndTheScene) {
    Item& bolt = Give("items/spells/frost_bolt");
    Spawn("monsters/dummy", {5, 0});
    Spawn("monsters/dummy", {6, 2});
    Driver::Hold("Fire0");
    PlayUntil("a shard", IsAnyFlying);
    Driver::Release("Fire0");
    // The item goes while the shard is in the air, so from here on the shard must manage without
    // it. The archer below is destroyed in the same way, after its arrow has left.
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
    // A new fight begins with the orb still flying, and nothing of the old one may be left over.
    Begin();
    EXPECT_FALSE(IsAnyFlying());
}

TEST_F(BulletTest, AThrustStretchesFromTheHandWhileItsPictureSlidesAndEndsAfterAStep) {
    SpawnFighting("monsters/goblin", {1, 1});
    PlayUntil("a thrust", IsAnyFlying);
    Place(*hero, {-7, -4});
    // This pointer turns false once the spear is destroyed, which the last line relies on.
    const Ptr<Bullet> spear = Scenes::FindAll<Bullet>().front();
    const CapsuleCollider& shaft = *spear->GetNode().GetBelow<CapsuleCollider>();
    const Vec2 ahead = spear->GetNode().GetRight();
    Driver::Step();
    const Vec2 point = GetPlace(*spear), picture = GetPlace(*spear->body), middle = GetPlace(shaft);
    const float length = shaft.GetSize().x;

    Play(0.1f);
    ASSERT_TRUE(spear);
    const Vec2 flown = GetPlace(*spear) - point;
    EXPECT_NEAR(Dot(flown, ahead), 1, 0.2f);
    // Picture and shaft move half as far as the point, while the shaft grows by the whole way. If
    // the point flies 1, the middle moves 0.5 and each half grows by 0.5, so the rear end stays at
    // the hand.
    EXPECT_LT(Length(GetPlace(*spear->body) - picture - flown / 2.0f), 0.01f);
    EXPECT_LT(Length(GetPlace(shaft) - middle - flown / 2.0f), 0.01f);
    EXPECT_NEAR(shaft.GetSize().x - length, Length(flown), 0.01f);
    Play(0.1f);
    EXPECT_FALSE(spear);
}

TEST_F(BulletTest, ATurretsRingSpreadsFlatAndKeepsItsCourseWhenTheTurretAimsAnew) {
    SpawnFighting("bosses/ghost/turret", {3, 0});
    PlayUntil("a ring", IsAnyFlying);
    const std::vector<Bullet*> orbs = Scenes::FindAll<Bullet>();
    ASSERT_EQ(orbs.size(), 6u);
    ASSERT_LT(Length(GetPlace(*orbs[0]) - Vec2(3, 0.35f)), 0.6f);
    Driver::Step(2);
    std::vector<Vec2> starts, headings;
    for (const Bullet* orb : orbs) {
        starts.push_back(GetPlace(*orb->body));
        headings.push_back(orb->GetNode().GetRight());
    }

    // The turret now has another direction to aim in, which must not bend the orbs that are
    // already flying.
    Place(*hero, {7, 4});
    Play(0.5f);
    // The same bullets in the same order mean that none has ended and no second ring has begun.
    ASSERT_EQ(Scenes::FindAll<Bullet>(), orbs);
    // In 0.5 s an orb covers 1.2 times its heading across but 0.96 times upwards. That is 0.8 of
    // the width, which makes the ring flat.
    for (std::size_t i = 0; i < orbs.size(); ++i)
        EXPECT_LT(Length(GetPlace(*orbs[i]->body) - starts[i] - headings[i] * Vec2(1.2f, 0.96f)), 0.05f) << i;
    // The middle of his body, not his feet, is put on the orb, so the offset between the two is
    // taken off.
    Place(*hero, GetPlace(*orbs[0]->body) - Vec2(GetBody().GetCenter()) + GetPlace(*hero));
    Play(0.1f);
    EXPECT_GT(GetLoss(*hero), 0);
}

} // namespace Zorvan::Game::Earlier
