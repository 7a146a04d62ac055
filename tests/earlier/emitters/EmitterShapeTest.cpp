/*
 * Puts one shape at a time on the emitter of a bolt, fires from a fixed point and compares the
 * places of the new bullets with places worked out by hand, in whatever order they come. It also
 * checks that the emitter's count falls back to zero once its bullets are gone.
 */
#include "earlier/emitters/EmitterShape.h"

#include "earlier/FightTest.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/BulletEmitter.h"

namespace Zorvan::Game::Earlier {

class EmitterShapeTest : public FightTest {
protected:
    BulletEmitter& emitter = *Give("items/spells/bolt").Get<BulletEmitter>();

    /// Lets the bolt's emitter emit to the right from (1, 1) with only this shape, and returns the new bullets.
    template<class Shape> std::vector<Bullet*> Emit(int muzzle, const std::function<void(Shape&)>& prepare) {
        // The old bullets must go at once, since FindAll below takes in the whole scene and not
        // just the new emission.
        for (Bullet* old : Scenes::FindAll<Bullet>()) old->GetNode().DestroyNow();
        Shape& shape = emitter.GetNode().Add<Shape>();
        prepare(shape);
        emitter.SetGuns({&shape});
        shape.muzzleNode->Set(muzzle);
        emitter.StartEmit(nullptr, Vec3(1, 1, 0), Quat(1, 0, 0, 0), Vec3(1));
        return Scenes::FindAll<Bullet>();
    }

    static void ExpectPlaces(const std::vector<Bullet*>& bullets, const std::vector<Vec2>& places) {
        ASSERT_EQ(bullets.size(), places.size());
        for (const Vec2 place : places) {
            const auto isThere = [&](const Bullet* bullet) { return Length(GetPlace(*bullet) - place) < 0.01f; };
            EXPECT_TRUE(std::ranges::any_of(bullets, isThere)) << place.x << ", " << place.y;
        }
    }
};

TEST_F(EmitterShapeTest, ARowAFanAndARingPutTheirBulletsInTheirPlaces) {
    ExpectPlaces(Emit<MachineEmitterShape>(3, [](auto& row) { row.muzzleDistance = RandFloat(0.5f); }),
                 {{1, 0.5f}, {1, 1}, {1, 1.5f}});
    auto spread = [](float degrees) {
        return [degrees](ScatterEmitterShape& shape) {
            shape.scatterAngle = RandFloat(degrees);
            shape.muzzleDistance = 1;
        };
    };
    // A fan has bullets on both its edges, so 3 of them over 180 degrees stand 180 / 2 = 90 apart.
    // In a full ring the edges coincide, so 4 of them stand 360 / 4 = 90 apart.
    ExpectPlaces(Emit<ScatterEmitterShape>(3, spread(180)), {{1, 0}, {2, 1}, {1, 2}});
    ExpectPlaces(Emit<ScatterEmitterShape>(4, spread(360)), {{2, 1}, {1, 2}, {0, 1}, {1, 0}});
}

TEST_F(EmitterShapeTest, BulletsThatAreGoneAreNotCounted) {
    for (int i = 0; i < 100; ++i) emitter.StartEmit(nullptr, Vec3(0), Quat(1, 0, 0, 0), Vec3(1));
    EXPECT_EQ(emitter.GetEmissionCount(), 100);
    Play(2);
    EXPECT_EQ(emitter.GetEmissionCount(), 0);
}

} // namespace Zorvan::Game::Earlier
