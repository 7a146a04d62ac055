/*
 * Builds emitters from fragments of JSON, fires them from a fixed point and checks where the
 * bullets appear, how long they last and how they are counted. MakeEmitter completes a fragment to
 * an item, Emit clears the scene and fires, and ExpectPlaces joins the two and compares the places
 * regardless of their order. As Emit destroys the bullets of earlier emissions, pointers it
 * returned before must not be used after the next call.
 */
#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/skills/SkillTest.h"

namespace Zorvan::Game::Earlier {

class EmitterTest : public SkillTest {
protected:
    /// Gives the hero an emitter of sparks with further fields, and with further members on its node.
    BulletEmitter& MakeEmitter(const std::string& fields, const std::string& members) {
        // Both fragments follow a comma that is written here, so they begin with a key. The first
        // lands inside BulletEmitter, the second beside it on the node.
        return *GiveMade(
                    R"("MainAttacker": {"attack": 5}, "BulletEmitter": {"procedure": "earlier/bullets/spark.json", )" +
                    fields + "}, " + members)
                    .Get<BulletEmitter>();
    }

    /// Lets it emit to the right from (1, 1), and returns the bullets, with those of earlier emissions gone.
    static std::vector<Bullet*> Emit(BulletEmitter& emitter, Skill* target = nullptr) {
        for (Bullet* old : Scenes::FindAll<Bullet>()) old->GetNode().DestroyNow();
        emitter.Affect(target, Vec3(1, 1, 0), Quat(1, 0, 0, 0), Vec3(1));
        return Scenes::FindAll<Bullet>();
    }

    std::vector<Vec2> GetPlaces(const std::string& shape, Skill* target = nullptr) {
        std::vector<Vec2> places;
        for (const Bullet* bullet : Emit(MakeEmitter(R"("emitSpeed": 1)", shape), target))
            places.push_back(GetPlace(*bullet));
        return places;
    }

    void ExpectPlaces(const std::string& shape, const std::vector<Vec2>& expected, Skill* target = nullptr) {
        const std::vector<Vec2> places = GetPlaces(shape, target);
        ASSERT_EQ(places.size(), expected.size()) << shape;
        for (const Vec2 wanted : expected)
            EXPECT_TRUE(std::ranges::any_of(places, [&](Vec2 place) { return Length(place - wanted) < 0.01f; }))
                << shape;
    }
};

TEST_F(EmitterTest, EachShapePutsItsBulletsInTheirPlaces) {
    ExpectPlaces(R"("MachineEmitterShape": {"muzzle": 3, "muzzleDistance": 0.5})", {{1, 0.5f}, {1, 1}, {1, 1.5f}});
    ExpectPlaces(R"("ScatterEmitterShape": {"muzzle": 3, "scatterAngle": 180, "muzzleDistance": 1})",
                 {{1, 0}, {2, 1}, {1, 2}});
    // The ellipse scale of 0.5 halves the height of the ring: its top goes from y = 1 + 1 to 1 +
    // 0.5, while its sides stay at x = 0 and x = 2.
    ExpectPlaces(
        R"("ScatterEmitterShape": {"muzzle": 4, "scatterAngle": 360, "muzzleDistance": 1, "ellipseScale": 0.5})",
        {{2, 1}, {1, 1.5f}, {0, 1}, {1, 0.5f}});
    // The centre is added to the point of emission, 1 + 2 = 3. With a target the bullet starts at
    // the target instead, however far that is from (1, 1).
    ExpectPlaces(R"("TargetEmitterShape": {"muzzleCenter": [2, 0]})", {{3, 1}});
    Skill* dummy = Spawn("monsters/dummy", {-4, 2}).proxySkill;
    ExpectPlaces(R"("TargetEmitterShape": {})", {GetPlace(*dummy)}, dummy);

    for (const char* shape : {R"("BoxEmitterShape": {"muzzle": 20, "boxSize": [1, 1]})",
                              R"("CircleEmitterShape": {"muzzle": 20, "circleSize": [1, 1]})"}) {
        const std::vector<Vec2> places = GetPlaces(shape);
        ASSERT_EQ(places.size(), 20u) << shape;
        // The exact places are not fixed here, so the test asks for some spread and for a bound.
        // An offset of 1 on both axes would be about 1.41 away, just within 1.5.
        EXPECT_NE(places.front(), places.back()) << shape;
        for (const Vec2 place : places) EXPECT_LT(Length(place - Vec2(1, 1)), 1.5f) << shape;
    }
}

TEST_F(EmitterTest, AnAffectorsDurationGoesBeforeTheEmittersForEverySecondBullet) {
    Emit(MakeEmitter(R"("emitSpeed": 1, "duration": 3)", R"("MachineEmitterShape": {"muzzle": 4},
        "DurationEmitAffector": {"affectType": "alternative", "duration": 0.5})"));
    // 1.5 lies between the two durations: the two bullets with 0.5 are gone, and the two with the
    // emitter's own 3 remain.
    Play(1.5f);
    EXPECT_EQ(Scenes::FindAll<Bullet>().size(), 2u);
}

TEST_F(EmitterTest, ABulletThatIsToldToFadeTwicePlaysItsFadeSpellOnce) {
    BulletEmitter& emitter = MakeEmitter(R"("emitSpeed": 1, "procedureSpells": ["#After"])", R"("children": {"After": {
        "BulletEmitter": {"affection": {"_type": "fade"}, "procedure": "earlier/bullets/spark.json", "duration": 9}}})");
    Bullet& bullet = *Emit(emitter).front();
    // A fade of 0.2 ends well within the second that is played, so the bullet itself is no longer
    // counted. What remains is the spark from After, whose duration of 9 outlasts the test; a
    // second playing would leave two.
    bullet.fadeDuration = 0.2f;
    bullet.Fade();
    bullet.Fade();
    Play(1);
    EXPECT_EQ(Scenes::FindAll<Bullet>().size(), 1u);
}

TEST_F(EmitterTest, BulletsThatAreGoneAreNotCounted) {
    BulletEmitter& emitter =
        MakeEmitter(R"("emitSpeed": 1, "duration": 0.5)", R"("MachineEmitterShape": {"muzzle": 100})");
    Emit(emitter);
    // One emission from 100 muzzles counts as 100, so the number is that of bullets and not of
    // calls.
    EXPECT_EQ(emitter.GetEmissionCount(), 100);
    Play(1.5f);
    EXPECT_EQ(emitter.GetEmissionCount(), 0);
}

} // namespace Zorvan::Game::Earlier
