/*
 * Moves nodes step by step and checks what follows them: the ribbon of a TrailRenderer by its
 * pixels, a PositionConstraint by the place of its node.
 */
#include "engine/render/TrailRenderer.h"

#include "RenderTest.h"
#include "engine/render/PositionConstraint.h"

namespace Zorvan {

TEST_F(RenderTest, ATrailFollowsItsNodeAndLastsAsLongAsItsPoints) {
    Node& node = Node::Make("bullet");
    auto& trail = node.Add<TrailRenderer>();
    trail.time = 0.4f;
    trail.startWidth = 1;
    trail.endWidth = 1;
    trail.endColor = Color();
    for (int i = 0; i < 10; ++i) {
        // The way runs from -4 to 0.5, so -2 lies on the trail and 2 lies ahead of it.
        node.SetPosition(Vec3(i * 0.5f - 4, 0, 0));
        Step();
    }
    Draw();
    EXPECT_THAT(At(-2, 0), LooksLike(White));
    EXPECT_THAT(At(2, 0), LooksLike(Black));

    trail.isEmitting = false;
    Step(25);
    EXPECT_EQ(trail.GetPointCount(), 0);

    // A thing that is used again begins a new way.
    trail.isEmitting = true;
    Step();
    node.SetActive(false);
    node.SetPosition(Vec3(4, 4, 0));
    node.SetActive(true);
    Draw();
    // A trail joined from (0.5, 0) to (4, 4) would pass 0.19 from this point, within its half
    // width of 0.5.
    EXPECT_THAT(At(2, 2), LooksLike(Black));
}

TEST_F(RenderTest, AConstraintHoldsItsNodeAtItsSources) {
    Node &follower = Node::Make("follower"), &a = Node::Make("a"), &b = Node::Make("b");
    a.SetPosition(Vec3(4, 0, 0));
    auto& constraint = follower.Add<PositionConstraint>();
    constraint.RemoveSource(0);
    constraint.SetSource(0, {&a, 1});
    Step();
    EXPECT_EQ(follower.GetPosition(), Vec3(4, 0, 0));
    constraint.SetSource(1, {&b, 3});
    Step();
    // The weights are shared out: (4 * 1 + 0 * 3) / (1 + 3) = 1.
    EXPECT_EQ(follower.GetPosition(), Vec3(1, 0, 0));
    constraint.isActive = false;
    b.SetPosition(Vec3(9, 9, 0));
    Step();
    EXPECT_EQ(follower.GetPosition(), Vec3(1, 0, 0));
}

} // namespace Zorvan
