/*
 * Checks how a camera follows a hero: when it starts, how fast it goes, where bounds stop it, and
 * what it remembers of its zoom. StepFrom puts both back in place and runs one step of 0.1 s, so
 * each result is the path of a single step.
 */
#include "engine/render/Camera.h"
#include "SceneTest.h"
#include "engine/physics/Collider.h"
#include "framework/movement/CameraMovement.h"

namespace Zorvan::Runtime {

namespace {

class CameraTest : public SceneTest {
protected:
    Node& hero = Node::Make("hero");
    Node& node = Node::Make("camera");
    Camera& camera = node.Add<Camera>();
    BoxCollider& box = node.Add<BoxCollider>();
    CameraMovement& follow = node.Add<CameraMovement>();

    CameraTest() {
        follow.target = &hero;
        // A margin of 2 is the full width of the middle, so the hero may stray 1 to each side,
        // which is why 0.9 leaves the camera at rest and 1.1 moves it.
        follow.margin = Vec2(2);
        follow.SetLayerMask(1 << Layers::CameraBounds);
    }
    Vec2 StepFrom(Vec2 offset) {
        node.SetPosition(Vec3(0, 0, -10));
        hero.SetPosition(Vec3(offset, 0));
        Step(1, 0.1f);
        EXPECT_EQ(node.GetPosition().z, -10);
        return node.GetPosition();
    }
};

} // namespace

TEST_F(CameraTest, FollowsWhoLeavesTheMiddle) {
    EXPECT_EQ(StepFrom({0.9f, 0}), Vec2(0));
    EXPECT_LT(Length(StepFrom({1.1f, 0}) - Vec2(0.11f, 0)), 1e-5f);
    EXPECT_LT(Length(StepFrom({-1.1f, 0}) + Vec2(0.11f, 0)), 1e-5f);
    // The speed follows the whole distance, about 1.21, but only x has left the middle, so the
    // step of 0.121 goes along x alone.
    EXPECT_LT(Length(StepFrom({1.1f, 0.5f}) - Vec2(0.1f * Length(Vec2(1.1f, 0.5f)), 0)), 1e-5f);
    follow.SetSpeed(0);
    EXPECT_EQ(StepFrom({5, 5}), Vec2(0));
}

TEST_F(CameraTest, StaysInsideItsBounds) {
    Node& bounds = Node::Make("bounds");
    bounds.layer = Layers::CameraBounds;
    bounds.SetPosition({3, 0, 0});
    bounds.Add<BoxCollider>().SetSize({1, 100});
    hero.SetPosition({9, 0, 0});
    Step(100);
    // The near edge of the bounds is at 3 - 0.5 = 2.5. The camera's own box keeps its centre 0.55
    // short of that, although the hero is at 9.
    EXPECT_NEAR(node.GetPosition().x, 1.95f, 1e-3f);
}

TEST_F(CameraTest, SaysOnceWhenItHasArrived) {
    int arrivals = 0;
    follow.finishMoveEvent.AddListener([&] { ++arrivals; });
    follow.SetFreeMode(true);
    EXPECT_LT(Length(StepFrom({1, 0}) - Vec2(0.5f, 0)), 1e-5f); // five times as fast
    EXPECT_TRUE(follow.IsMovingTowardsTarget());
    Step(10, 0.1f);
    EXPECT_EQ(arrivals, 1);
    // Putting the hero elsewhere starts a new journey, which is told once more at its end.
    StepFrom({0, 1});
    Step(10, 0.1f);
    EXPECT_EQ(arrivals, 2);
}

TEST_F(CameraTest, RemembersItsAuthoredZoom) {
    camera.orthographicSize = 4;
    follow.SetZoom(2);
    follow.ResetZoom(); // nothing is known yet
    EXPECT_EQ(camera.orthographicSize, 2);
    camera.orthographicSize = 4;
    // Rendering is the moment at which the authored size is learned. The second call, made while
    // zoomed to 2, must not replace the 4 that is already known.
    follow.OnCameraRendered();
    follow.SetZoom(2);
    follow.OnCameraRendered();
    follow.ResetZoom();
    EXPECT_EQ(camera.orthographicSize, 4);
    EXPECT_EQ(follow.GetZoom(), 4);
}

} // namespace Zorvan::Runtime
