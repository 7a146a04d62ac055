/*
 * Moves walkers, arrows and wheels through small scenes and compares where they end up with
 * positions worked out by hand. WalkTest supplies a box walker that looks for walls alone and
 * collects the normals of its hits. MoveDelta covers a given distance at once, while Move2D and
 * StepMove2D take theirs from the length of the last frame, so a Step has to come before them.
 */
#include "Authoring.h"
#include "SceneTest.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "framework/basics/ColliderFunction.h"
#include "framework/basics/TransformExtention.h"
#include "framework/movement/KinematicMovement.h"
#include "framework/movement/ProjectileMovement.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Runtime {

namespace {

constexpr int Wall = 1 << Layers::Wall;

/// A walker of one unit, and walls.
class WalkTest : public SceneTest {
protected:
    // Runs before normals is constructed, so MakeWalker may register the listener but must not
    // move the walker.
    KinematicMovement* walker = &MakeWalker("{}");
    std::vector<Vec2> normals;

    KinematicMovement& MakeWalker(const char* fields) {
        Node& node = Node::Make("walker");
        node.Add<Body>();
        node.Add<BoxCollider>();
        auto& made = Author<KinematicMovement>(node, fields);
        made.SetLayerMask(Wall);
        made.onHit.AddListener([this](const RaycastHit& hit) { normals.push_back(hit.normal); });
        return made;
    }
    static void AddWall(Vec2 center, Vec2 size) {
        Node& node = Node::Make("wall");
        node.layer = Layers::Wall;
        node.SetPosition(Vec3(center, 0));
        node.Add<BoxCollider>().SetSize(size);
    }
    void ExpectAt(float x, float y, float tolerance = 1e-3f) {
        EXPECT_NEAR(walker->GetPosition2D().x, x, tolerance);
        EXPECT_NEAR(walker->GetPosition2D().y, y, tolerance);
    }
};

} // namespace

TEST_F(WalkTest, StopsShortOfAWallAndSlidesAlongIt) {
    AddWall({2, 0}, {1, 100}); // 1 unit of free way
    const float root = std::sqrt(0.5f);
    EXPECT_EQ(walker->MoveDelta({1, 1}, 3), Vec2(1, 1));
    // Up to the wall but for the gap, then on with what is left, slower by the slide.
    const float way = 1 / root - 0.05f;
    // About 1.36 units along the diagonal bring x to 0.96; the other 1.64 go on along y at 0.71 of
    // their length, so y ends at 2.12 as if there were no wall.
    ExpectAt(way * root, way * root + (3 - way) * root);
    ASSERT_EQ(normals.size(), 1u);
    EXPECT_LT(Length(normals[0] - Vec2(-1, 0)), 1e-3f);

    const Vec2 there = walker->GetPosition2D();
    // No way is left, yet the contact is still reported.
    walker->MoveDelta({1, 0}, 3); // straight into it
    ExpectAt(there.x, there.y);
    EXPECT_EQ(normals.size(), 2u);
    walker->MoveDelta({-1, 0}, 3); // away from it
    ExpectAt(there.x - 3, there.y);
    EXPECT_EQ(normals.size(), 2u);
}

TEST_F(WalkTest, TheNumberOfPassesIsALimit) {
    AddWall({2, 0}, {1, 100});
    walker = &MakeWalker(R"({"maxIteration": 1, "contactOffset": 0.2})");
    walker->MoveDelta({1, 1}, 3);
    // One pass ends at the gap, with none left for the slide: 0.2 along the diagonal is 0.14 on
    // each axis, so both stop at 0.86.
    const float way = 1 - 0.2f * std::sqrt(0.5f);
    ExpectAt(way, way);
    walker = &MakeWalker(R"({"maxIteration": 0})");
    walker->MoveDelta({1, 0}, 3);
    ExpectAt(0, 0);
}

TEST_F(WalkTest, ShortMovesAndSteps) {
    // A direction this short counts as no move and gives back zero, while 0.04 is enough; its
    // length does not scale the distance.
    EXPECT_EQ(walker->MoveDelta({0.03f, 0}, 1), Vec2(0));
    ExpectAt(0, 0);
    EXPECT_EQ(walker->MoveDelta({0.04f, 0}, 1), Vec2(0.04f, 0));
    ExpectAt(1, 0);
    Step(1, 0.5f);
    walker->StepMove2D({1.1f, 0}, 1); // a whole step, past the target
    ExpectAt(1.5f, 0);
    // The base class stops at the target instead: half a unit from 1.5 would be 2.
    walker->TranslateMovement::StepMove2D({1.6f, 0}, 1);
    ExpectAt(1.6f, 0);
}

TEST_F(WalkTest, WithoutAMaskItPassesThroughWalls) {
    AddWall({2, 0}, {1, 100});
    walker->SetLayerMask(0);
    walker->MoveDelta({1, 0}, 5);
    ExpectAt(5, 0);
}

TEST_F(WalkTest, ACornerIsReachedAlikeAtEveryFrameRate) {
    AddWall({4, 0}, {1, 100});
    AddWall({0, 3}, {100, 1});
    for (const Vec2 move : {Vec2(1, 1), Vec2(1, 0.3f), Vec2(0.2f, 1)}) {
        Vec2 first(0);
        for (const float rate : {30.0f, 60.0f, 144.0f}) {
            walker->SetPosition2D(Vec2(0));
            // Four seconds at speed 5 suffice for the slower axis too: along (0.2, 1) x could
            // cover 3.9 and has 3 free units.
            for (int i = 0; i < 4 * rate; ++i) {
                Step(1, 1 / rate);
                walker->Move2D(move, 5);
            }
            if (rate == 30) first = walker->GetPosition2D();
            ExpectAt(first.x, first.y, 0.002f);
            ExpectAt(3 - 0.025f, 2 - 0.025f, 0.03f);
        }
    }
}

TEST_F(WalkTest, AWallBesideItDoesNotHideTheOneAhead) {
    AddWall({2, 0}, {1, 100});
    // Leaves 0.0003 above the walker, far less than the contact gap, so this wall is in reach from
    // the start.
    AddWall({0, 1.0003f}, {100, 1}); // all but touched
    walker->MoveDelta({1, 0.005f}, 3);
    EXPECT_LT(walker->GetPosition2D().x, 1);
}

TEST_F(SceneTest, ABulletBouncesOffWhatItHits) {
    Node& node = Node::Make("wall");
    node.SetPosition({5, 0, 0});
    auto& wall = node.Add<BoxCollider>();
    Node::Make("nearer").Add<CircleCollider>().SetOffset({2, 2});
    // The path reaches the left face at x 4.5 and y 0.4, so x turns round; a path that misses
    // gives zero.
    EXPECT_LT(Length(ColliderFunction::ReflectDirection({0, 4}, {1, -0.8f}, wall) - Vec2(-1, -0.8f)), 1e-4f);
    EXPECT_EQ(ColliderFunction::ReflectDirection({0, 4}, {1, 0}, wall), Vec2(0));
}

TEST_F(SceneTest, ProjectilesSpeedUpAndTellWhenTheyAreFar) {
    struct Arrow : ProjectileMovement {
        ZORVAN_CLASS(Arrow, ProjectileMovement)
    public:
        int ends = 0;
        void OnMovementEnd() override { ++ends; }
    };
    Node& node = Node::Make("arrow");
    node.SetRotation(RotationZ(90));
    auto& arrow = node.Add<Arrow>();
    arrow.acceleration = 10;
    arrow.maxSpeed = 5;
    arrow.maxMovement = 1;
    Step(5, 0.1f);
    EXPECT_EQ(node.GetPosition(), Vec3(0)); // until its owner enables it
    arrow.SetEnabled(true);
    Step(3, 0.1f);
    // From a starting speed of 1 the three frames run at 2, 3 and 4, covering 0.2 + 0.3 + 0.4.
    EXPECT_FLOAT_EQ(arrow.GetSpeed(), 4);
    EXPECT_NEAR(node.GetPosition().y, 0.9f, 1e-5f);
    EXPECT_EQ(arrow.ends, 0);
    Step(3, 0.1f);
    EXPECT_FLOAT_EQ(arrow.GetSpeed(), 5);
    // Called in each of the three frames beyond maxMovement, so an override has to bear repeats.
    EXPECT_EQ(arrow.ends, 3);
}

TEST_F(SceneTest, RotationsSpinOrSwing) {
    Node& node = Node::Make("wheel");
    auto& wheel = node.Add<RotationMovement>();
    wheel.speedScale = 2;
    // SetSpeed names the final rate: in one second the wheel turns 90 degrees, not 180, despite
    // the scale of 2.
    wheel.SetSpeed(90);
    Step(2, 0.5f);
    EXPECT_NEAR(TransformExtention::Angle2D(node.GetRight()), 90, 1e-3f);
    wheel.Reverse();
    Step(4, 0.5f);
    EXPECT_NEAR(TransformExtention::Angle2D(node.GetRight()), -90, 1e-3f);

    wheel.speedScale = 0;
    wheel.SetSpeed(90);
    Step(1, 0.5f);
    EXPECT_NEAR(TransformExtention::Angle2D(node.GetRight()), -90, 1e-3f) << "it stands still";

    wheel.sinSpeed = 30;
    wheel.sinDuration = 3.1415927f;
    wheel.Reset();
    // The heading is 30 times the sine of pi times the seconds since Reset, and the first frame
    // counts as time 0.
    for (const float angle : {0, 30, 0, -30, 0, 30}) {
        Step(1, 0.5f);
        EXPECT_NEAR(TransformExtention::Angle2D(node.GetRight()), angle, 1e-3f);
    }
}

} // namespace Zorvan::Runtime
